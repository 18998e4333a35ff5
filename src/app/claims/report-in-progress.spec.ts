import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { fakeInsurer } from '../core/backend/fake-insurer.testing';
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
      first.sending = never;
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
