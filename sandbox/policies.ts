import { cars, chance, choose, colours, day, fullName, type Person, plates } from './invented.ts';

/** A policy as the insurer holds it; a list shows some of its fields, the detail others. */
export type Policy = ReturnType<typeof newPolicy>;

const coverages = [
  ['01', 'DAÑOS MATERIALES', 'VALOR COMERCIAL', '5%'],
  ['02', 'ROBO TOTAL', 'VALOR COMERCIAL', '10%'],
  ['04', 'RESPONSABILIDAD CIVIL', '3,000,000.00', '0%'],
  ['10', 'GASTOS MEDICOS OCUPANTES', '250,000.00', '0%'],
  ['21', 'Asistencia Vial', 'AMPARADA', '0%'],
].map(([id, cobertura, sumaAseg, deducible]) => ({
  id,
  cobertura,
  sumaAseg,
  deducible,
  descripcion: `${cobertura} DE ACUERDO CON LAS CONDICIONES GENERALES`,
}));

/** Receipts of one endorsement, so many days apart; the first falls due on day `first`. */
export const receipts = (states: string[], first = -60, apart = 90, endoso = '000000') =>
  states.map((estado, n) => ({
    endoso,
    estado,
    fechaVencimiento: day(first + n * apart),
    importe: `${3 + chance(`${first} ${n}`, 6)},${410 + n * 7}.50`,
  }));

export function newPolicy(phone: string, owner: Person, n: number) {
  const seed = `${phone} policy ${n}`;
  const car = choose(cars, seed);
  const [color, placa] = [choose(colours, seed), plates(seed)];
  const name = `${car.marca} ${car.vehiculo} ${car.modelo}`;
  return {
    poliza: phone.slice(-8) + String(n).padStart(2, '0'),
    inciso: '0001',
    /** Linked to the customer's phone; the others can be linked in the app. */
    linked: true,
    alias: `Mi ${car.vehiculo.split(' ')[0].toLowerCase()}`,
    nombreConductor: owner.nombre,
    apePatConductor: owner.paterno,
    apeMatConductor: owner.materno,
    color,
    placa,
    placas: placa,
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
    recibos: receipts(['PAGADO'], -105),
    coberturas: coverages,
    conCendrix: 'NO',
    proveedorSatelital: '',
    descripcionAuto: name,
    nombreAsegurado: fullName(owner),
    vin: car.vin + String(100000 + chance(seed, 900000)),
    marca: car.marca,
    modelo: car.modelo,
  };
}
