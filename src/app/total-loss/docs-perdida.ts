/** A document that the CRM can ask for, with room for a stored picture of it. */
interface DocsPerdida {
  id: number;
  clave: string;
  imagen: string;
  thumbnail: string;
  base64: string;
}

const DOCUMENT_CODES = [
  'TA36', // head of the bank statement
  'GN79', // original invoice, endorsed to the insurer
  'VE10', // invoice of origin and those that followed
  'VE07', // receipts of the vehicle tax
  'GN19', // official identification
  'AJ15', // CURP
  'GN58', // proof of address
  'VE21', // the vehicle's keys
  'ND02', // tax status certificate
  'CRM1', // proof that the plates were cancelled
  'LE21', // the public prosecutor's investigation file
  'LE02', // proof of ownership
  'LE08', // release letter
  'OT02', // signed electronic invoice
  'PT03', // signed purchase and sale form
  'KS16', // settlement form
  'KS66', // consent letter for the electronic invoice
  'PT05', // rebilling to the insurer
  'GN74', // title of ownership
  'VE09', // import declaration
  'GN80', // certificate of a regularised vehicle
  'GN98', // articles of incorporation
  'LE03', // articles of incorporation
] as const;
export type DocumentCode = (typeof DOCUMENT_CODES)[number];

/** A fresh list each time. Which documents a file needs, and their order, is the CRM's to say. */
export const getDocsPerdida = (): DocsPerdida[] =>
  DOCUMENT_CODES.map((clave, n) => ({ id: n + 1, clave, imagen: '', thumbnail: '', base64: '' }));
