import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { PaidOutComponent } from '../claims/total-loss/notices.component';
import { Windows } from '../core/ui/windows.service';
import TapLandingPage, { PerdidaTotalBehavior } from './tap-landing.page';

const notice = vi.fn<(component: Type<unknown>, title: string, options: object) => void>();

beforeEach(() =>
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      provideIonicAngular(),
      { provide: Windows, useValue: { notice } },
    ],
  }),
);

async function textOf(component: Type<unknown>) {
  const view = TestBed.createComponent(component);
  await view.whenStable();
  return view.nativeElement.textContent;
}

it('the landing page tells of the originals, and of no other message', async () => {
  const page = TestBed.createComponent(TapLandingPage);
  for (const idNotificacion of [undefined, 'PAGOTRANS', 'ABACKORIG']) {
    TestBed.inject(PerdidaTotalBehavior).pushObjectTap.set({
      notification: { data: { idNotificacion } },
    });
    await page.whenStable();
  }
  expect(notice).toHaveBeenCalledOnce();
  const [component, , options] = notice.mock.calls[0];
  expect(options).toEqual({ id: 'receivedModal', backdropDismiss: false });
  expect(await textOf(component)).toContain('Notificaremos a tu financiera');
});

it("the notice of a financed car's payment names the lender", async () => {
  expect(await textOf(PaidOutComponent)).toContain('El pago se realizó a tu financiera');
});
