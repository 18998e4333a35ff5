import { TestBed } from '@angular/core/testing';
import { accepted, fakeInsurer } from '../../core/backend/fake-insurer.testing';
import { AlertsService } from '../../core/common/alerts.service';
import { Navigation } from '../../core/common/navigation';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { ReportInProgress } from '../chosen-place';
import { ReportRegistration } from './report-registration';

const car = { poliza: '12345', inciso: '1' };

it.for([
  ['the same report', 'colision', car, ['opened 1']],
  ["another car's", 'colision', { ...car, inciso: '2' }, ['told', 'opened 2']],
  ['another service', 'grua', car, ['told', 'opened 2']],
] as const)('%s is sent before the reply to a report', async ([, type, nextCar, expected]) => {
  const seen: string[] = [];
  const replaceAll = (_: string, { report }: { report: string }) => seen.push(`opened ${report}`);
  const { replies, sent } = await fakeInsurer([
    { provide: Navigation, useValue: { replaceAll } },
    { provide: AlertsService, useValue: { toast: () => seen.push('told') } },
  ]);
  replies['guarda-imagenes'] = accepted(null);
  const cardOf = (report: string) => [
    { contenido: report, nombreArchivo: 'Tarjeta', tipoFoto: '', subTipoFoto: '' },
  ];
  const send = (report: string) => {
    TestBed.inject(DataBeahaviorService).bindingCirculationImage(cardOf(report));
    return TestBed.inject(ReportRegistration).sendOnce(async (sending) => {
      await Promise.resolve(); // the reply
      void sending.sendCardPhoto(report);
      await sending.follow('/seguir-ajustador', { report });
    });
  };

  TestBed.inject(ReportInProgress).begin('colision', car);
  const first = send('1');
  TestBed.inject(ReportInProgress).begin(type, nextCar);
  await Promise.all([first, send('2')]);
  expect(seen).toEqual(expected);
  expect(sent('reporte/1').map(({ body }) => body)).toEqual([cardOf('1')]);
});
