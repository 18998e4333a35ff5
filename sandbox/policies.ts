import { cars, chance, choose, colours, day, fullName, type Person, plates } from './invented.ts';

/** A policy as the insurer holds it; a list shows some of its fields, the detail others. */
export type Policy = ReturnType<typeof newPolicy>;

const coverages = [
  ['01', 'DAÑOS MATERIALES', 'VALOR COMERCIAL', '5%'],
  ['02', 'ROBO TOTAL', 'VALOR COMERCIAL', '10%'],
  ['04', 'RESPONSABILIDAD CIVIL', '3,000,000.00', '0%'],
  ['10', 'GASTOS MEDICOS OCUPANTES', '250,000.00', '0%'],
  ['21', 'Asistencia Vial', '', ''],
  ['33', 'NEUMATICO', '8,000.00', '15%'],
].map(([id, cobertura, sumaAseg, deducible]) => ({
  id,
  cobertura,
  sumaAseg,
  deducible,
  descripcion: `${cobertura} conforme a las condiciones generales`,
}));

/** The receipts of one endorsement: the first is due in `first` days, the others every `apart`. */
export const receipts = (states: string, first: number, apart = 91, endoso = '000000') =>
  states.split(' ').map((estado, n) => ({
    endoso,
    estado,
    fechaVencimiento: day(first + n * apart),
    importe: n ? '3,418.50' : '4,126.90',
  }));

const aliases = ['Mi $', 'El $', '$ del trabajo', '$ de la familia', '$ de mamá', 'Mi $ nuevo'];

/** The serial number ends in the last five digits of the policy's. */
export function newPolicy(phone: string, owner: Person, n: number) {
  const seed = `${phone} policy ${n}`;
  const car = choose(cars, seed);
  const name = `${car.marca} ${car.vehiculo} ${car.modelo}`;
  const poliza = phone.slice(-8) + String(n).padStart(2, '0');
  return {
    poliza,
    inciso: '0001',
    /** To the customer's phone; the others can be linked in the app. */
    linked: true,
    alias: choose(aliases, `${seed} alias`).replace('$', car.name),
    nombreConductor: owner.nombre,
    apePatConductor: owner.paterno,
    apeMatConductor: owner.materno,
    color: choose(colours, seed),
    placa: plates(seed),
    numeroTelefono: phone,
    ingresoCondicionesGenerales: false,
    vehiculo: name,

    endoso: '000000',
    tipoEndoso: '',
    estatus: 'PROCEDE',
    estado: 'PAGADO',
    contratacion: day(-120),
    vencimiento: day(245),
    renuevaPor: '',
    claveAgente: '0052318',
    recibos: receipts('PAGADO', -105),
    coberturas: coverages,
    conCendrix: 'NO',
    proveedorSatelital: '',
    /** How many a tracking device has reported. */
    positions: 4,
    descripcionAuto: name,
    nombreAsegurado: fullName(owner),
    vin: `${car.vin}${chance(seed, 10)}${poliza.slice(-5)}`,
    marca: car.marca,
    modelo: car.modelo,
    /** How the general conditions come. */
    conditions: 'whatsapp' as 'whatsapp' | 'agent' | 'web' | 'none',
  };
}
