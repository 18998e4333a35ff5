import { GruaInfo } from '../../core/backend/grua.service';
import { ActiveReportRecord } from '../claim';
import { isGenericProvider, Scenario, UNTRACKED_KEY } from '../codes';
import { RoadsideClaim, roadsideState } from '../roadside';
import { Translate } from '../status-text';
import { toPoint } from './points';

/**
 * What a provider's status adds to the claim's record: the truck's position and colour, and what the record lacks
 * because the request was not made on this phone. A value that the status lacks changes nothing.
 */
export function providerFields(
  status: Partial<GruaInfo>,
  record: ActiveReportRecord | null,
): ActiveReportRecord {
  const { latAjus, longAjus, latSin, longSin, colorGrua, nombreProveedor, placasGrua } = status;
  const lacksPlace = !toPoint(record?.latitud, record?.longitud) && toPoint(latSin, longSin);
  return {
    ...(toPoint(latAjus, longAjus) && { latAjustador: latAjus, lngAjustador: longAjus }),
    ...(colorGrua && { vehiculoAjustador: colorGrua }),
    ...(lacksPlace && { latitud: latSin, longitud: longSin }),
    ...(!record?.nombreAjustador &&
      nombreProveedor && { nombreAjustador: nombreProveedor, placas: placasGrua }),
  };
}

/** The screen that follows a provider with this status and key. */
export function providerScreen(status: Partial<GruaInfo>, key: string | null | undefined) {
  if (status.ubicSin === false) return isGenericProvider(key) ? '/clave-grua' : '/sinmapa-grua';
  return toPoint(status.latAjus, status.longAjus) ? '/mapa-grua' : '/sinmapa-grua';
}

interface Step {
  /** A record at this `paso` or further keeps its own step, which knows more. */
  reached: number;
  fields(claim: RoadsideClaim, status: Partial<GruaInfo>): ActiveReportRecord;
}

/** Nobody is on the way: the follow page says what has become of the request. */
const NOBODY_COMES: Step = {
  reached: Infinity,
  fields: () => ({ paso: null, urlPage: '/seguir-asistencia' }),
};

/** Where a claim goes on whose messages did not reach the phone. */
const STEPS: Record<Scenario, Step> = {
  [Scenario.searchingProvider]: {
    reached: 1,
    fields: () => ({ paso: 3, urlPage: '/seguir-asistencia' }),
  },
  [Scenario.providerOnTheWay]: {
    reached: 4,
    // Despite its name, `nombreAjus` is the provider's key.
    fields: (_, status) => ({
      paso: 5,
      urlPage: providerScreen(status, status.nombreAjus),
      claveAjustador: status.nombreAjus,
    }),
  },
  [Scenario.providerTracked]: {
    reached: 4,
    fields: ({ asignado, claveAjustador }) => ({
      monitor: 'DEX',
      claveAjustador,
      nombreAjustador: asignado,
      ...(claveAjustador === UNTRACKED_KEY
        ? { paso: 4, urlPage: '/seguir-asistencia' }
        : { paso: 5, urlPage: '/mapa-ajustador' }),
    }),
  },
  [Scenario.adjusterArrived]: {
    reached: 6,
    fields: ({ asignado }) => ({
      paso: 6,
      urlPage: '/llegada-ajustador',
      nombreAjustador: asignado,
    }),
  },
  [Scenario.providerArrived]: {
    reached: 6,
    fields: () => ({ paso: 6, urlPage: '/llegada-grua' }),
  },
  [Scenario.appointment]: NOBODY_COMES,
  [Scenario.finished]: NOBODY_COMES,
  [Scenario.notAttended]: NOBODY_COMES,
  [Scenario.cancelled]: NOBODY_COMES,
};

/** What the server says of a roadside claim, for its record: where the help is, and the step that follows from it. */
export function roadsideFields(
  claim: RoadsideClaim,
  status: Partial<GruaInfo> | null | undefined,
  record: ActiveReportRecord | null,
  translate: Translate,
): ActiveReportRecord {
  const state = roadsideState(claim, status);
  const hasGivenUp =
    state?.escenario === Scenario.searchingProvider &&
    record?.escenario === Scenario.providerOnTheWay;
  // Without a status the claim's flags speak, and they know of no provider.
  if (hasGivenUp && !status?.status) return {};
  const step = state && STEPS[state.escenario];
  const takesStep = step && (hasGivenUp || (record?.paso ?? 0) < step.reached);
  return {
    ...(status && providerFields(status, record)),
    ...(state && {
      escenario: state.escenario,
      mensaje: translate(state.text),
      cita: state.escenario === Scenario.appointment,
    }),
    ...(takesStep && step.fields(claim, status ?? {})),
    ...(hasGivenUp && {
      claveAjustador: undefined,
      nombreAjustador: undefined,
      placas: undefined,
      vehiculoAjustador: undefined,
      fechaAsignacion: undefined,
    }),
  };
}
