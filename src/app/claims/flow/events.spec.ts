import { Policy } from '../../core/backend/poliza.service';
import { claimPolicyEvent } from './events';

it.each([
  ['0000000077', 'Coupé'],
  ['0000000078', undefined],
  ['SIN POLIZA', undefined],
])('the events of a claim on %s name the selected policy 77 as %s', (poliza, name) => {
  const selected = { poliza: '77', alias: 'Coupé' } as Policy;
  expect(claimPolicyEvent(selected, { poliza }).eventProduct).toBe(name);
});
