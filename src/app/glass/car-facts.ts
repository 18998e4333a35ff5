import { SelectedPolicy } from '../core/backend/poliza.service';
import { Fact } from '../core/ui/facts.component';

/** What a glass report's form shows of the chosen car. */
export const carFacts = (car: SelectedPolicy, poliza: string): Fact[] => [
  ['CRISTALES.POLICY_NUM', poliza],
  ['CRISTALES.PHONE_NUM', car.numeroTelefono],
  ['CRISTALES.VEHICLE_DESC', car.descripcionAuto],
  // The colour of a car without a policy is a code of the insurer's catalogue.
  ['CRISTALES.COLOR', car.hasPolicy ? car.color : ''],
  ['CRISTALES.PLATE', car.placa],
  ['CRISTALES.INSURED', car.nombreAsegurado],
];
