import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { keptFor, ReportInProgress } from './chosen-place';

const car = { poliza: '12345', inciso: '1' };

it.for<[string, (report: ReportInProgress) => void, string]>([
  ['its own draft', (report) => report.resume('llanta', car), 'ANA'],
  ["another service's draft", (report) => report.resume('grua', car), ''],
  ["another car's draft", (report) => report.resume('llanta', { ...car, inciso: '2' }), ''],
  ['a new report for the same car', (report) => report.begin('llanta', car), ''],
  ['its end', (report) => report.end(), ''],
])('what was entered for a report, after %s', ([, step, expected]) => {
  const report = TestBed.inject(ReportInProgress);
  report.begin('llanta', car);
  report.entry('driver', '').set('ANA');
  step(report);
  expect(report.entry('driver', '')()).toBe(expected);
});

it("keeps each claim's entries apart, and for its next page", () => {
  const report = signal('1');
  const open = () => TestBed.runInInjectionContext(() => keptFor(report, 'age', ''));
  const age = open();
  age.set('34');
  report.set('2');
  expect(age()).toBe('');
  report.set('1');
  expect(open()()).toBe('34');
});
