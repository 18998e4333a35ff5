import { TestBed } from '@angular/core/testing';
import { accepted, fakeInsurer } from '../core/backend/fake-insurer.testing';
import { Navigation } from '../core/common/navigation';
import { Camera } from '../core/platform/camera';
import { FormExpresFotosComponent } from './form-expres-fotos.component';

it('sends the photos of both views together, then opens the follow page', async () => {
  const open = vi.fn();
  vi.spyOn(URL, 'createObjectURL').mockReturnValue('blob:photo');
  const insurer = await fakeInsurer([
    { provide: Navigation, useValue: { open } },
    { provide: Camera, useValue: { photo: () => Promise.resolve(new Blob(['jpg'])) } },
  ]);
  insurer.replies['guarda-imagenes'] = accepted(null);
  const fixture = TestBed.createComponent(FormExpresFotosComponent);
  fixture.componentRef.setInput('dataR', '7');
  const view = fixture.nativeElement as HTMLElement;

  for (let part = 0; part < 2; part++) {
    await fixture.whenStable();
    view.querySelector<HTMLElement>('.card button')!.click();
    await vi.waitUntil(() => view.querySelector('img'));
    view.querySelector<HTMLElement>('app-main-button')!.click();
  }

  await vi.waitFor(() => expect(open).toHaveBeenCalledWith('/seguir-grua', { report: '7' }));
  expect(insurer.sent('guarda-imagenes').map(({ body }) => body)).toMatchObject([
    [
      { nombreArchivo: 'Placas', contenido: btoa('jpg') },
      { nombreArchivo: 'Vehiculo', subTipoFoto: 'KSFD' },
    ],
  ]);
});
