import { TestBed } from '@angular/core/testing';
import { accepted, fakeInsurer, PHONE } from '../../core/backend/fake-insurer.testing';
import { ReporteHistoricoService } from './reporte-historico.service';

it("reads a phone's past claims, and leaves out a row without a number", async () => {
  const past = { numeroReporte: '04250000001', poliza: '0000000012', causa: '27 COLISION' };
  const { replies } = await fakeInsurer();
  replies[`consulta-reportes-historico/${PHONE}`] = accepted([{ causa: 27 }, past]);
  expect(await TestBed.inject(ReporteHistoricoService).getHistorico(PHONE)).toEqual([past]);
});
