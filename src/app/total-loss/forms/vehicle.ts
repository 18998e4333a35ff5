/*
 * Supplies the parts that forms about a vehicle share: empty starting values, the table of inputs
 * for `app-fields`, and the claim's facts as pairs of label and value. The table holds references
 * to the caller's form fields, so typing changes that form directly.
 */
import { FieldTree } from '@angular/forms/signals';
import { TotalLossRecord } from '../../claims/total-loss/total-loss-record';
import { Fact } from '../../core/ui/facts.component';
import { Field } from './fields.component';

/**
 * Its type is also the shape that `vehicleFields` demands of a form, so a property added or
 * renamed here affects each form passed to it.
 */
export const NO_VEHICLE = {
  owner: '',
  model: '',
  year: '',
  serie: '',
  motor: '',
  registration: '',
};

/** The vehicle's fields, the same for an own car and for a financed one. */
// prettier-ignore
export const vehicleFields = (form: FieldTree<typeof NO_VEHICLE>): Field[] => [
  [form.owner, 'words', 'INIT_PROCEDURE.OWNER_NAME_PLATES', { hint: 'INIT_PROCEDURE.OWNER_NAME_PLACEHOLDER', autocomplete: 'name' }],
  [form.model, 'words', 'INIT_PROCEDURE.VEHICLE_MODEL', { hint: 'INIT_PROCEDURE.VEHICLE_MODEL_PLACEHOLDER', help: 'INIT_PROCEDURE.HELP.MODEL' }],
  [form.year, 'digits', 'INIT_PROCEDURE.VEHICLE_YEAR', { help: 'INIT_PROCEDURE.HELP.MODEL' }],
  [form.serie, 'code', 'INIT_PROCEDURE.SERIAL_NUMBER', { help: 'INIT_PROCEDURE.HELP.SERIAL' }],
  [form.motor, 'code', 'INIT_PROCEDURE.ENGINE_NUMBER', { help: 'INIT_PROCEDURE.HELP.ENGINE' }],
  [form.registration, 'code', 'INIT_PROCEDURE.LICENSE_PLATES', { help: 'INIT_PROCEDURE.HELP.PLATES' }],
];

/**
 * Only the policy's label is chosen by the caller; the other labels are fixed.
 */
export const claimFacts = (file: TotalLossRecord, policyLabel: string): Fact[] => [
  [policyLabel, file.poliza],
  ['INIT_PROCEDURE.CLAIM_NUMBER', file.siniestro],
  ['INIT_PROCEDURE.REPORT_NUMBER', file.reporte],
  ['INIT_PROCEDURE.REPORT_DATE', file.fechaReporte],
];
