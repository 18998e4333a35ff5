/*
 * Checks the request that `paymentLink` builds for a receipt and for a deductible, on both
 * channels, and that it builds none when a needed value is missing.
 */
import { paymentLink } from './payment-link';

describe('paymentLink', () => {
  // The year comes from the third and fourth digits of `reporte`: "04261234567" gives "26", and
  // with `siniestro` "789" the reference becomes "0426789". The amount loses its "$", space and
  // comma.
  const claim = { poliza: '1', reporte: '04261234567', deducible: '$ 12,345.50', siniestro: '789' };
  const mail = { email: 'ana@correo.mx' };
  const phone = { tel: '5510000001' };
  const deducible = { referencia: '0426789', monto: '12345.50', deducible: '0' };

  // A short policy number is filled up to ten digits, a longer one stays whole. `siniestro` alone
  // does not make it a deductible.
  it.each([
    ['a receipt by WhatsApp', '10638', {}, phone, 'genWSPLink', { poliza: '0000010638' }],
    ['a receipt by mail', '123456789012', {}, mail, 'genlinkCaja', { poliza: '123456789012' }],
    [
      'a receipt, as only a claim number is there',
      '1',
      { siniestro: '7' },
      mail,
      'genlinkCaja',
      { poliza: '0000000001' },
    ],
    ['a deductible by WhatsApp', '1', claim, phone, 'genOpenWSPLink', deducible],
    ['a deductible by mail', undefined, claim, mail, 'genOpenlink', deducible],
  ])('asks for %s', (_, policy, address, to, m, fields) => {
    const request = paymentLink(policy, address, to)!;
    expect(request).toEqual({
      wptoken: expect.any(String),
      m,
      ...fields,
      ...to,
      id_branch: '666',
      user: expect.any(String),
    });
  });

  // With part of a claim there, policy "1" must not be used for a receipt instead.
  it.each([
    ['no policy', undefined, {}],
    ['no report', '1', { ...claim, reporte: undefined }],
    ['no claim number', '1', { ...claim, siniestro: undefined }],
    ['an empty amount', '1', { ...claim, deducible: '' }],
  ])('asks for nothing with %s', (_, policy, address) => {
    expect(paymentLink(policy, address, mail)).toBeUndefined();
  });
});
