import { TestBed } from '@angular/core/testing';
import { accepted, fakeInsurer } from '../../core/backend/fake-insurer.testing';
import { AlertsService } from '../../core/common/alerts.service';
import { Navigation } from '../../core/common/navigation';
import { ReporteService } from '../reporte.service';
import { cancelClaim } from './cancel';

const down = new Error('no connection');
const open = accepted([{ reporte: '1', causa: '27 COLISION' }]);
const closed = accepted([{ reporte: '2', causa: '27 COLISION' }]);
const nothingToTell = { codigo: '9999', respuesta: null };
const provider = (cancelado: boolean) => accepted({ cancelado, status: 'ASIGNADO' });

// prettier-ignore
it.each<[string, tipoReporte: string, before: unknown, after: unknown, told: string]>([
  ['a tow truck that is cancelled', 'grua', null, provider(true), 'cancelled'],
  ['a tow truck that still comes', 'grua', null, provider(false), 'failed'],
  ['a tow truck of which nothing is known', 'grua', null, down, 'failed'],
  ['help by an adjuster that is no longer listed', 'llanta', open, accepted([]), 'cancelled'],
  ['a claim that is no longer listed', 'colision', open, closed, 'cancelled'],
  ['the last claim', 'colision', open, accepted(null), 'cancelled'],
  ['a claim that is still listed', 'colision', open, open, 'failed'],
  ['a claim that was not listed yet', 'colision', closed, closed, 'failed'],
  ['a claim whose list did not come before', 'colision', down, closed, 'failed'],
  ['a claim whose list does not come', 'colision', open, down, 'failed'],
  ['a claim whose list tells nothing', 'colision', open, nothingToTell, 'failed'],
])('the reply to a cancellation is lost: %s', async (_, tipoReporte, before, after, expected) => {
  let answer!: (choice: string) => void;
  const told = vi.fn();
  const { replies, sent } = await fakeInsurer([
    { provide: Navigation, useValue: { home: vi.fn() } },
    {
      provide: AlertsService,
      useValue: {
        ask: () => new Promise((resolve) => (answer = resolve)),
        toast: () => told('cancelled'),
        alertServiceError: () => told('failed'),
      },
    },
  ]);
  await TestBed.inject(ReporteService).updatePartialReport({ numReport: '1', tipoReporte }, '1');
  const cancel = TestBed.runInInjectionContext(() => cancelClaim(() => '1'));

  replies['tronco-comun'] = before;
  replies['cancela-reporte'] = down;
  cancel();
  await vi.waitFor(() => expect(sent('tronco-comun')).toHaveLength(1));
  await new Promise((resolve) => setTimeout(resolve));
  replies['tronco-comun'] = replies['consultaAV'] = after;
  answer('COMMON.OK');
  await vi.waitFor(() => expect(told.mock.calls).toEqual([[expected]]));
});
