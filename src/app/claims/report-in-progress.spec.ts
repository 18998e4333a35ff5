import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { fakeInsurer } from '../core/backend/fake-insurer.testing';
import { ChosenPlace } from './chosen-place';
import { keptFor } from './entries';
import { ReportDraftService } from './report-draft.service';
import { Report, ReportInProgress } from './report-in-progress';

const car = { poliza: '12345', inciso: '1', hasPolicy: true };
const never = new Promise<void>(() => undefined);

it.for<[string, (reports: ReportInProgress, first: Report) => unknown, string]>([
  ['a new report for the same car', (reports) => reports.begin('llanta', car), ''],
  [
    'the same report, begun again while it is sent',
    (reports, first) => {
      first.sending.set(never);
      reports.begin('llanta', { ...car, poliza: '0000012345' });
    },
    'ANA',
  ],
  [
    'another report, and a return to its draft',
    async (reports, first) => {
      await reports.saveProgress(first, '/asistencia-ubicacion', 1);
      reports.begin('grua', car);
      await reports.resume((await TestBed.inject(ReportDraftService).get('llanta'))!);
    },
    'ANA',
  ],
])('what was entered for a report, after %s', async ([, step, expected]) => {
  await fakeInsurer();
  const reports = TestBed.inject(ReportInProgress);
  const first = reports.begin('llanta', car);
  first.entry('driver', '').set('ANA');
  await step(reports, first);
  expect(reports.current.entry('driver', '')()).toBe(expected);
});

it('a report that is being sent keeps its place and its draft, whatever its map does meanwhile', async () => {
  await fakeInsurer();
  const reports = TestBed.inject(ReportInProgress);
  const report = reports.begin('colision', car);
  const place = new ChosenPlace({ lat: 19, lng: -99 }, true);
  report.moveTo(place);
  await reports.saveProgress(report, '/colision-confirmar', 2);
  report.sending.set(never);
  report.returnToMap();
  report.moveTo(new ChosenPlace({ lat: 20, lng: -100 }));
  await reports.saveProgress(report, '/colision-ubicacion', 1);
  expect(report.origin()).toBe(place);
  expect(await TestBed.inject(ReportDraftService).get('colision')).toMatchObject({ step: 2 });
});

it("keeps each claim's entries apart, for its next page and through another report", () => {
  const report = signal('1');
  const open = () => TestBed.runInInjectionContext(() => keptFor(report, 'age', ''));
  const age = open();
  age.set('34');
  report.set('2');
  expect(age()).toBe('');
  report.set('1');
  TestBed.inject(ReportInProgress).begin('grua', car);
  expect(open()()).toBe('34');
});
