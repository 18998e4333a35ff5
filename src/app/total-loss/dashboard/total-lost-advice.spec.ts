import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { ReportsStore } from '../../claims/total-loss/reports.store';
import { TotalLossRecord } from '../../claims/total-loss/total-loss-record';
import { BackEnd } from '../../core/backend/back-end';
import { read } from '../../core/common/shapes';
import TotalLostAdvicePage from './total-lost-advice.page';

it.each([
  ['E0032', 'a collision', false, 'CALL_BREVANTA'],
  ['E0032', 'a theft', true, 'CALL_BREVANTA'],
  ['E0032', 'a theft, without a connection', true, 'CALL_BREVANTA'],
  ['E0007', 'a theft', true, 'TOTAL_LOST_GRID.TITLE'],
])('the page of a file in %s after %s', async (statusCrm, after, isRobo, text) => {
  const file = read(TotalLossRecord, { reporte: '04260000001', statusCrm, isRobo });
  const get = vi.fn(async () => {
    if (after.includes('without')) throw new TypeError();
    return { dataCRM: file };
  });
  TestBed.configureTestingModule({
    providers: [provideRouter([]), provideIonicAngular(), { provide: BackEnd, useValue: { get } }],
  });
  TestBed.inject(ReportsStore).setActive(file);
  const page = TestBed.createComponent(TotalLostAdvicePage);
  await page.whenStable();
  // A theft starts by itself, and reads its file again.
  await vi.waitUntil(() => get.mock.calls.length === (isRobo ? 1 : 0));
  await vi.waitUntil(() => localStorage['indexStep'] || !isRobo);
  await page.whenStable();
  expect(page.nativeElement.textContent).toContain(text);
});
