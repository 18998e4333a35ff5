import { KeyIn, TextKey } from '../../core/common/language';

type Help = Extract<KeyIn<'CHECK_DIGITAL'>, `HELP.${string}`>;

/** By the document's code: the text whose picture shows what the document looks like. */
const HELP: Record<string, Help> = {
  PT05: 'HELP.refacturacionXML',
  VE10: 'HELP.facturasConsecutivas',
  VE07: 'HELP.tenenciasRefrendos',
  GN19: 'HELP.identificacionOficial',
  GN58: 'HELP.comprobanteDomicilio',
  LE03: 'HELP.actaConstitutiva',
  GN98: 'HELP.actaConstitutiva',
  VE21: 'HELP.cuentaConLlaves',
  TA36: 'HELP.estadoCuenta',
  CRM1: 'HELP.bajaDePlacas',
  KS16: 'HELP.formatoFiniquito',
  ND02: 'HELP.situacionFiscal',
  GN74: 'HELP.tituloPropiedad',
  VE09: 'HELP.pedimentoImportacion',
  GN80: 'HELP.vehiculoRegularizado',
  LE21: 'HELP.averiguacionMP',
  LE02: 'HELP.acreditacionPropMP',
  LE08: 'HELP.oficioLiberacion',
  OT02: 'HELP.cartaConsentimientoCFDI',
  AJ15: 'HELP.curpOption',
  GN79: 'HELP.none',
  PT03: 'HELP.none',
};

export const helpFor = (clave: string) =>
  `CHECK_DIGITAL.${HELP[clave] ?? 'HELP.refacturacionBrevanta'}` satisfies TextKey;
