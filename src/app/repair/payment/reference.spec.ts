import { TestBed } from '@angular/core/testing';
import { generarReferenciaDeducible } from './reference';
import { ReferencedPaymentComponent } from './referenced-payment.component';

const claim = { reporte: '04250000001', siniestro: '0001234', montoDeducible: '$ 1,000.00' };
const reference = (changes: object) =>
  generarReferenciaDeducible({ ...claim, ...changes }, new Date(2025, 2, 15, 23, 59));

it.each([
  [{}, '01250001234041681206'],
  [{ montoDeducible: '1000' }, '01250001234041681206'],
  [{ montoDeducible: '' }, '01250001234041680290'],
])('the reference of %o is %s', (changes, digits) => expect(reference(changes)).toBe(digits));

it.each([
  [{ reporte: '04A' }, 'al menos 4 dígitos'],
  [{ montoDeducible: 'N/A' }, 'Importe inválido: N/A'],
  [{ siniestro: '001234' }, 'exactamente 12 dígitos'],
])('%o gives no reference', (changes, error) => expect(() => reference(changes)).toThrow(error));

it('draws the reference as bars, or says that there is none', async () => {
  const fixture = TestBed.createComponent(ReferencedPaymentComponent);
  const panel = fixture.nativeElement as HTMLElement;
  fixture.componentRef.setInput('policyObject', claim);
  await fixture.whenStable();
  expect(panel.querySelector('figcaption')?.textContent).toMatch(/^012500012340\d{8}$/);
  // Three bars for the start, each pair of digits and the check; four for the stop.
  expect(panel.querySelectorAll('svg g rect')).toHaveLength(3 * 12 + 4);

  fixture.componentRef.setInput('policyObject', { ...claim, siniestro: '1' });
  await fixture.whenStable();
  expect(panel.querySelector('svg')).toBeNull();
  expect(panel.textContent).toContain('NO_REFERENCE');
});
