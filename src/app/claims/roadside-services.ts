import carBatteryDuotone from '@phosphor-icons/core/duotone/car-battery-duotone.svg';
import gasPumpDuotone from '@phosphor-icons/core/duotone/gas-pump-duotone.svg';
import keyDuotone from '@phosphor-icons/core/duotone/key-duotone.svg';
import tireDuotone from '@phosphor-icons/core/duotone/tire-duotone.svg';
import truckDuotone from '@phosphor-icons/core/duotone/truck-duotone.svg';
import type { Answers } from './flow/question.component';
import type { AssistanceRequest, RoadsideService } from '../core/backend/grua.service';
import type { TextKey } from '../core/common/language';

/** The form's answers by the names of their questions: "si", "no", a chosen value or a typed text. */
export type Given = Record<string, string>;

export interface Question<Name = string> {
  name: Name;
  text: TextKey;
  /** Yes or no, unless it has answers of its own or asks for a person's name. */
  answers?: Answers;
  /** Its two answers are too long to stand side by side. */
  stacked?: true;
  asksForName?: true;
  initial?: string;
  /** Asked only while another question has this answer. */
  when?: [name: NoInfer<Name>, answer: string];
  /** Stands below the answers. */
  hint?: TextKey;
}

export interface Service {
  /** In addresses: `asistencia`, `keyAssistance`. */
  key: string;
  /** Of its draft and its record; in addresses: `tipoAsistencia`. */
  type: RoadsideService;
  /** As the server describes it in an open claim. */
  descripcionTipoAV: string;
  /** Its name in analytics. */
  event: string;
  header: TextKey;
  /** Of the screen that waits for its provider. */
  waitingHeader: TextKey;
  /** In the menu, where it is not the header. */
  label?: TextKey;
  icon: Record<string, string>;
  tipoBeneficio: AssistanceRequest['tipoBeneficio'];
  /** The insurer takes `tipoLugar` only in this kind of request. */
  tipoLugar?: 'withPolicy' | 'withoutPolicy';
  /** For its record, in Spanish in every language. */
  titles: { tituloSeguir: string; tituloMapa: string };
  /** The labels of the driver's three names, where they are not the usual ones. */
  driverLabels?: readonly [TextKey, TextKey, TextKey];
  questions: Question[];
  /** The answers as the insurer takes them. */
  preguntas(given: Given): object;
}

const yes = (answer: string | undefined) => answer === 'si';

/** A row that reads the answers to its own questions only: a misspelt name does not compile. */
const service = <const Name extends string>(
  row: Omit<Service, 'questions' | 'preguntas'> & {
    questions: Question<Name>[];
    preguntas(given: Record<NoInfer<Name>, string>): object;
  },
): Service => row;

/** In the menu's order. */
export const SERVICES = [
  service({
    key: '1',
    type: 'grua',
    descripcionTipoAV: 'GRUA',
    event: 'grua',
    header: 'ASSISTANCE_PAGES.REQUEST_CRANE',
    waitingHeader: 'ROADSIDE_ASSISTANCE.TOW_REQUEST',
    label: 'ASSISTANCE_PAGES.TOW_TRUCK',
    icon: { truckDuotone },
    tipoBeneficio: 'GRUA',
    titles: { tituloSeguir: 'Grúa', tituloMapa: 'Sigue tu grúa' },
    questions: [
      { name: 'acompanaGrua', text: 'GRUA_ASISTENCIA.ACCOMPANY_QUESTION', initial: 'si' },
      {
        name: 'quienEntrega',
        text: 'GRUA_ASISTENCIA.RESPONSIBLE_PERSON',
        asksForName: true,
        when: ['acompanaGrua', 'no'],
      },
      {
        name: 'quienRecibe',
        text: 'GRUA_ASISTENCIA.WHO_RECEIVES_VEHICLE',
        asksForName: true,
        when: ['acompanaGrua', 'no'],
      },
      {
        name: 'numPasajeros',
        text: 'GRUA_ASISTENCIA.HOW_MANY_PASSENGERS',
        answers: [
          ['1', 'GRUA_ASISTENCIA.ONLY_DRIVER'],
          ['2', 'GRUA_ASISTENCIA.DRIVER_PLUS_1'],
          ['3', 'GRUA_ASISTENCIA.DRIVER_PLUS_2'],
        ],
        when: ['acompanaGrua', 'si'],
      },
      { name: 'estacionamiento', text: 'GRUA_ASISTENCIA.IN_PARKING' },
      { name: 'neutral', text: 'GRUA_ASISTENCIA.CAN_PUT_NEUTRAL' },
    ],
    preguntas: ({
      acompanaGrua,
      numPasajeros,
      quienEntrega,
      quienRecibe,
      estacionamiento,
      neutral,
    }) => ({
      acompanaGrua: yes(acompanaGrua),
      estacionamiento: yes(estacionamiento),
      neutral: yes(neutral),
      numPasajeros: Number(numPasajeros) || null,
      quienEntrega: quienEntrega || 'N/A',
      quienRecibe: quienRecibe || 'N/A',
      // The insurer demands these too, which the form does not ask for.
      blindada: false,
      fallaMecanica: 'No prende',
      llantaGira: true,
      tipoVehiculo: 'AUTO_MOTO',
      unidadCargada: false,
      transmision: 'ESTANDAR',
    }),
  }),
  service({
    key: '3',
    type: 'cerrajero',
    descripcionTipoAV: 'CERRAJERO',
    event: 'cerrajero',
    header: 'ASSISTANCE_PAGES.LOCKSMITH',
    waitingHeader: 'ROADSIDE_ASSISTANCE.LOCKSMITH_REQUEST',
    icon: { keyDuotone },
    tipoBeneficio: 'LLAVES',
    tipoLugar: 'withPolicy',
    titles: { tituloSeguir: 'Cerrajero', tituloMapa: 'Cerrajero' },
    driverLabels: ['LOCKSMITH.DRIVER_NAME', 'LOCKSMITH.LAST_NAME', 'LOCKSMITH.SECOND_LAST_NAME'],
    questions: [{ name: 'llavesDentro', text: 'LOCKSMITH.KEYS_IN_CAR_QUESTION' }],
    preguntas: ({ llavesDentro }) => ({ llavesDentro: yes(llavesDentro), roboLlaves: false }),
  }),
  service({
    key: '4',
    type: 'gasolina',
    descripcionTipoAV: 'ENVIO DE GASOLINA',
    event: 'gasolina',
    header: 'ASSISTANCE_PAGES.GASOLINE',
    waitingHeader: 'ROADSIDE_ASSISTANCE.GAS_REQUEST',
    icon: { gasPumpDuotone },
    tipoBeneficio: 'GASOLINA',
    titles: { tituloSeguir: 'Gasolina', tituloMapa: 'Gasolina' },
    driverLabels: [
      'GASOLINA_ASISTENCIA.DRIVER_NAME',
      'GASOLINA_ASISTENCIA.FIRST_LASTNAME',
      'GASOLINA_ASISTENCIA.SECOND_LASTNAME',
    ],
    questions: [
      {
        name: 'tipoGasolina',
        text: 'GASOLINA_ASISTENCIA.FUEL_TYPE_QUESTION',
        answers: [
          ['MAGNA', 'GASOLINA_ASISTENCIA.MAGNA'],
          ['PREMIUM', 'GASOLINA_ASISTENCIA.PREMIUM'],
          ['DIESEL', 'GASOLINA_ASISTENCIA.DIESEL'],
        ],
        initial: 'MAGNA',
        hint: 'GASOLINA_ASISTENCIA.IMPORTANT',
      },
      {
        name: 'quiereLitros',
        text: 'GASOLINA_ASISTENCIA.EXTRA_LITERS_QUESTION',
        answers: [
          ['si', 'GASOLINA_ASISTENCIA.YES_HOW_MANY'],
          ['no', 'GASOLINA_ASISTENCIA.NO'],
        ],
        stacked: true,
        initial: 'no',
      },
      {
        name: 'litrosAdicionales',
        text: 'GASOLINA_ASISTENCIA.SELECT',
        answers: [
          ['5', '5L'],
          ['10', '10L'],
        ],
        when: ['quiereLitros', 'si'],
      },
    ],
    preguntas: ({ litrosAdicionales, tipoGasolina }) => ({
      litrosAdicionales: Number(litrosAdicionales) || 0,
      tipoGasolina,
    }),
  }),
  service({
    key: '2',
    type: 'llanta',
    descripcionTipoAV: 'CAMBIO DE LLANTA',
    event: 'cambio_de_llanta',
    header: 'ASSISTANCE_PAGES.TIRE_CHANGE',
    waitingHeader: 'ROADSIDE_ASSISTANCE.TIRE_CHANGE',
    icon: { tireDuotone },
    tipoBeneficio: 'LLANTAS',
    tipoLugar: 'withPolicy',
    titles: { tituloSeguir: 'Cambio de llanta', tituloMapa: 'Cambio de llanta' },
    questions: [
      { name: 'birloSeguridad', text: 'LLANTA_ASISTENCIA.HAVE_SECURITY_LUG' },
      {
        name: 'birloSeguridadMano',
        text: 'LLANTA_ASISTENCIA.HAVE_LUG_WRENCH',
        when: ['birloSeguridad', 'si'],
      },
      { name: 'refaccionBuenEstado', text: 'LLANTA_ASISTENCIA.SPARE_TIRE_GOOD_CONDITION' },
    ],
    preguntas: ({ birloSeguridad, birloSeguridadMano, refaccionBuenEstado }) => ({
      birloSeguridad: yes(birloSeguridad),
      birloSeguridadMano: yes(birloSeguridadMano),
      refaccionBuenEstado: yes(refaccionBuenEstado),
    }),
  }),
  service({
    key: '5',
    type: 'corriente',
    descripcionTipoAV: 'PASO DE CORRIENTE',
    event: 'paso_de_corriente',
    header: 'ASSISTANCE_PAGES.JUMPSTART',
    waitingHeader: 'ROADSIDE_ASSISTANCE.JUMP_START',
    icon: { carBatteryDuotone },
    tipoBeneficio: 'PASO_CORRIENTE',
    tipoLugar: 'withoutPolicy',
    titles: { tituloSeguir: 'Corriente', tituloMapa: 'Paso de corriente' },
    questions: [{ name: 'intentoPasar', text: 'CURRENT_ASSISTANCE.ATTEMPTED_JUMPSTART' }],
    preguntas: ({ intentoPasar }) => ({ intentoPasar: yes(intentoPasar) }),
  }),
];

/** The header of a page that was opened without a service. */
export const ANY_SERVICE: TextKey = 'MODAL_ASSISTANCE_ROAD.TITLE';

/** The service with this key or type. */
export const findService = (name: string | undefined) =>
  SERVICES.find(({ key, type }) => name === key || name === type);

/** The type of the service that the server describes. */
export const serviceOf = (description: string | null | undefined) =>
  SERVICES.find(({ descripcionTipoAV }) => descripcionTipoAV === description)?.type;

/** The questions that these answers lead to. */
export const askedQuestions = ({ questions }: Service, given: Given) =>
  questions.filter(({ when }) => !when || given[when[0]] === when[1]);

/** The tow truck has pages of its own; the other services share theirs. */
export const pagesOf = ({ type }: Service) =>
  type === 'grua'
    ? ({ start: '/reporte-grua', map: '/grua-ubicacion', photos: '/grua-fotos' } as const)
    : ({
        start: '/reporte-asistencia',
        map: '/asistencia-ubicacion',
        photos: '/asistencia-fotos',
      } as const);
