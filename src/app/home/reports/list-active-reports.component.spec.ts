import { TestBed } from '@angular/core/testing';
import { repairKey } from '../../claims/report-card';
import type { ActiveReportCard } from '../../core/backend/colision.service';
import { Navigation } from '../../core/common/navigation';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { ListActiveReportsComponent } from './list-active-reports.component';

it('each open claim tells its vehicle and repair, and a tap opens that repair', async () => {
  const open = vi.fn();
  TestBed.configureTestingModule({
    providers: [{ provide: Navigation, useValue: { open } }],
  });
  const state = TestBed.inject(DataBeahaviorService);
  const claim = { poliza: '12', inciso: '1', causa: ' COLISION' } as ActiveReportCard;
  state.savePolicyArray([{ poliza: '0000000012', inciso: '0001', alias: 'Coupé' }]);
  state.saveActiveReports([
    { ...claim, reporte: '1' },
    { ...claim, reporte: '2', poliza: '13' },
  ]);
  await TestBed.inject(SecureStorageService).setItem(repairKey('1'), {
    fechaIngreso: '',
    mensaje: 'En valuación',
  });

  const fixture = TestBed.createComponent(ListActiveReportsComponent);
  const page = fixture.nativeElement as HTMLElement;
  await vi.waitFor(async () => {
    await fixture.whenStable();
    expect(page.querySelectorAll('button')).toHaveLength(2);
  });
  const [first, second] = Array.from(page.querySelectorAll('button'));
  expect(first.textContent).toMatch(/: 1.*: Coupé.*: +Colision.*: En valuación/);
  expect(second.textContent).toContain('NO SE ENCONTRÓ ESTATUS');
  second.click();
  expect(state.$getItemReport.value).toMatchObject({ reporte: '2', causa: ' COLISION' });
  expect(open).toHaveBeenCalledWith('/reparacion-ingreso');
});
