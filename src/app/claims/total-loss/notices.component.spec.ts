import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { PaidOutComponent, ReceivedDoctosComponent } from './notices.component';

it.each([
  ['El pago se realizó a tu financiera', PaidOutComponent],
  ['Notificaremos a tu financiera', ReceivedDoctosComponent],
])('the notice of a financed car says "%s", and its button closes it', async (text, component) => {
  const modals = { dismiss: vi.fn() };
  TestBed.configureTestingModule({
    providers: [{ provide: ModalController, useValue: modals }],
  });
  const fixture = TestBed.createComponent<unknown>(component);
  await fixture.whenStable();
  const notice = fixture.nativeElement as HTMLElement;
  expect(notice.textContent).toContain(text);
  notice.querySelector('ion-button')!.click();
  expect(modals.dismiss).toHaveBeenCalled();
});
