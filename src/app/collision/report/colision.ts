/*
 * Turns the form's text answers, the car and the chosen point into the body that registers a
 * collision. The car's part has two shapes, chosen by `hasPolicy`, and the rest is the same for
 * both.
 */
import { Driver } from '../../claims/flow/driver-fields.component';
import { CollisionRequest } from '../../core/backend/colision.service';
import { SelectedPolicy } from '../../core/backend/poliza.service';
import { cerosPoliza } from '../../core/common/commons-functions.service';
import { writeDate } from '../../core/common/dates';
import { decimalText } from '../../core/maps/coordinates';
import { Point } from '../../core/maps/maps';
import { settings } from '../../core/settings';

/** As the form holds them: "si" or "no", and "1" to "3" for how it happened. */
export interface CollisionAnswers {
  driver: Driver;
  fechaHora: string;
  comoOcurrio: string;
  tercero: string;
  lesionados: string;
  grua: string;
}

/** The body that registers a collision. */
export function colision(
  policy: SelectedPolicy,
  at: Point,
  referencia: string | undefined,
  answers: CollisionAnswers,
): CollisionRequest {
  // Any answer but 'si' counts as no. When false, the spread further down adds nothing, so
  // `colisionTercero` is left out entirely.
  const tercero = answers.tercero === 'si';
  // Later entries win over earlier ones: `telefono` comes from the policy even if the driver's
  // fields hold one. An answer of '2' for `comoOcurrio` is sent as the number 2.
  return {
    referencia,
    ...(policy.hasPolicy ? insuredCar(policy) : carWithoutPolicy(policy)),
    ...answers.driver,
    telefono: policy.numeroTelefono,
    usuCab: 'ZINTRA',
    latitud: decimalText(at.lat),
    longitud: decimalText(at.lng),
    tipoBeneficio: 'COLISION',
    preguntas: {
      fechaHora: writeDate(answers.fechaHora, 'dd/MM/yyyy HH:mm'),
      comoOcurrio: Number(answers.comoOcurrio),
      tercero,
      lesionados: answers.lesionados === 'si',
      grua: answers.grua === 'si',
      // The insurer demands the other car's data, which the form does not ask for.
      ...(tercero && {
        colisionTercero: { marca: 'CH', color: '04', placas: settings.PLACEHOLDER_PLATE },
      }),
    },
  };
}

/**
 * The policy number goes through `cerosPoliza` first, and the token is sent under the name
 * `pushToken`.
 */
const insuredCar = ({ poliza, inciso, token }: SelectedPolicy) => ({
  poliza: cerosPoliza(poliza),
  inciso,
  pushToken: token,
});

/**
 * Describes the car itself, as there is no policy to identify it. A fixed text fills `poliza`, and
 * neither `inciso` nor `pushToken` is sent.
 */
const carWithoutPolicy = ({ marca, color, tipo, placas }: SelectedPolicy) => ({
  poliza: 'SIN POLIZA',
  km: '',
  descripcion: '',
  marca,
  color,
  tipo,
  placas,
});
