import { TestBed } from '@angular/core/testing';
import { accepted, fakeInsurer } from '../../core/backend/fake-insurer.testing';
import { ReporteService } from '../reporte.service';
import { ExpressTrack } from './express-track';

it('a late milestone does not undo the message that asks for a glass shop', async () => {
  const { replies } = await fakeInsurer();
  const claims = TestBed.inject(ReporteService);
  await claims.updatePartialReport({ numReport: '1', paso: 5, urlPage: '/cristales-fotos' }, '1');
  let answer!: (reply: unknown) => void;
  replies['status/8'] = new Promise((resolve) => (answer = resolve));

  const reached = TestBed.inject(ExpressTrack).reach('1', 'glassWithoutWindshield');
  await claims.change('1', { paso: 8, urlPage: '/cristaleras' });
  answer(accepted(null));
  await reached;
  expect(await claims.read('1')).toMatchObject({ paso: 8, urlPage: '/cristaleras' });
});
