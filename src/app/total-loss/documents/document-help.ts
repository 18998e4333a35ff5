import type { DocumentCode } from '../docs-perdida';

/** By the document's code: the text whose picture shows what the document looks like. */
const HELP: Record<DocumentCode, string> = {
  PT05: 'CHECK_DIGITAL.HELP.refacturacionXML',
  VE10: 'CHECK_DIGITAL.HELP.facturasConsecutivas',
  VE07: 'CHECK_DIGITAL.HELP.tenenciasRefrendos',
  GN19: 'CHECK_DIGITAL.HELP.identificacionOficial',
  GN58: 'CHECK_DIGITAL.HELP.comprobanteDomicilio',
  LE03: 'CHECK_DIGITAL.HELP.actaConstitutiva',
  GN98: 'CHECK_DIGITAL.HELP.actaConstitutiva',
  VE21: 'CHECK_DIGITAL.HELP.cuentaConLlaves',
  TA36: 'CHECK_DIGITAL.HELP.estadoCuenta',
  CRM1: 'CHECK_DIGITAL.HELP.bajaDePlacas',
  KS16: 'CHECK_DIGITAL.HELP.formatoFiniquito',
  ND02: 'CHECK_DIGITAL.HELP.situacionFiscal',
  GN74: 'CHECK_DIGITAL.HELP.tituloPropiedad',
  VE09: 'CHECK_DIGITAL.HELP.pedimentoImportacion',
  GN80: 'CHECK_DIGITAL.HELP.vehiculoRegularizado',
  LE21: 'CHECK_DIGITAL.HELP.averiguacionMP',
  LE02: 'CHECK_DIGITAL.HELP.acreditacionPropMP',
  LE08: 'CHECK_DIGITAL.HELP.oficioLiberacion',
  OT02: 'CHECK_DIGITAL.HELP.cartaConsentimientoCFDI',
  AJ15: 'CHECK_DIGITAL.HELP.curpOption',
  KS66: 'CHECK_DIGITAL.HELP.refacturacionBrevanta',
  GN79: 'CHECK_DIGITAL.HELP.none',
  PT03: 'CHECK_DIGITAL.HELP.none',
};

export const helpFor = (clave: string) => HELP[clave as DocumentCode] ?? HELP.KS66;
