import { TestBed } from '@angular/core/testing';
import { fakeInsurer } from '../../core/backend/fake-insurer.testing';
import { TIME_LIMIT } from '../../core/backend/token.interceptor';
import { PerdidaTotalService, ReviewRequest } from './perdida-total.service';

it('large documents have the time that a slow network takes', async () => {
  const { replies, sent } = await fakeInsurer();
  replies['solicitudrevision'] = { status: 1 };
  const minutesFor = async (size: number) => {
    const contenidosEnviar = [{ fileName: 'factura.pdf', file: 'x'.repeat(size) }];
    const body = { reporteCompleto: '', checkList: [{ contenidosEnviar }] };
    await TestBed.inject(PerdidaTotalService).postCheckRequestDoctos(
      body as unknown as ReviewRequest,
    );
    return sent('solicitudrevision').at(-1)!.context.get(TIME_LIMIT) / 60_000;
  };
  expect(await minutesFor(0)).toBe(5);
  expect(await minutesFor(12_000_000)).toBe(15);
});
