import { TestBed } from '@angular/core/testing';
import { ChosenPlace } from '../claims/chosen-place';
import { ReportInProgress } from '../claims/report-in-progress';
import { ReportDraftService } from '../claims/report-draft.service';
import { fakeInsurer, PHONE } from '../core/backend/fake-insurer.testing';
import { DataBeahaviorService } from '../core/state/data-behavior.service';
import { FormRoturaCristalesComponent } from './form-rotura-cristales.component';

it("hands its request over, and leaves the glass flow's draft alone", async () => {
  await fakeInsurer();
  const state = TestBed.inject(DataBeahaviorService);
  const driver = { conductorNombre: 'ANA', conductorPaterno: 'RUIZ', conductorMaterno: 'PAZ' };
  const car = { poliza: '12345', inciso: '1', hasPolicy: true, ...driver };
  TestBed.inject(ReportInProgress)
    .begin('cristales', car)
    .origin.set(new ChosenPlace({ lat: 19.4, lng: -99.1 }));
  const fixture = TestBed.createComponent(FormRoturaCristalesComponent);

  for (let view = 0; view < 2; view++) {
    await fixture.whenStable();
    (fixture.nativeElement as HTMLElement)
      .querySelector('form')!
      .dispatchEvent(new Event('submit'));
  }

  const drafts = TestBed.inject(ReportDraftService);
  await vi.waitFor(async () =>
    expect(await drafts.get('cristales-formulario')).toMatchObject({ step: 3 }),
  );
  expect(await drafts.get('cristales')).toBeNull();
  expect(state.$getObjectSource.value).toMatchObject({
    cristales: [],
    datosReporte: {
      poliza: '12345',
      telefono: PHONE,
      nombreCond: 'ANA',
      tipoDispositivo: 'ANDROID',
    },
  });
});
