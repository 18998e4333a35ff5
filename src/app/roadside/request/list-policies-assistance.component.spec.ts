import { TestBed } from '@angular/core/testing';
import { accepted, fakeInsurer } from '../../core/backend/fake-insurer.testing';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { ListPoliciesAssistanceComponent } from './list-policies-assistance.component';

it('hands over the chosen policy, also one without an alias', async () => {
  const { replies } = await fakeInsurer();
  replies['polizas/telefono'] = accepted([{ poliza: '12345', inciso: '1' }]);
  replies['consulta-poliza'] = accepted({ poliza: '0000012345', descripcionAuto: 'RIO' });
  const list = TestBed.createComponent(ListPoliciesAssistanceComponent).nativeElement;
  await vi.waitFor(() => expect(list.textContent).toContain('RIO'));
  list.querySelector('article ion-button').click();
  expect(TestBed.inject(DataBeahaviorService).selectedPolicy()?.poliza).toBe('12345');
});
