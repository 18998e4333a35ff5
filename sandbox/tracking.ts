import { chance, isoDay, two } from './invented.ts';
import { type Ask, done, type Operations, refused } from './replies.ts';
import type { Row } from './table.ts';

/** The car's reports, the newest first, three a day. Undefined when it has no device. */
function positions({ customer, ids }: Ask) {
  const car = customer.policies.find(({ vin }) => vin === ids.vin);
  if (!car?.proveedorSatelital) return undefined;
  return Array.from({ length: car.positions }, (_, n) => {
    const near = (degrees: number) =>
      (degrees + chance(`${car.vin} ${degrees} ${n}`, 800) / 10_000).toFixed(6);
    return {
      latitud: near(19.36),
      longitud: near(-99.2),
      fecha: isoDay(-1 - Math.floor(n / 3)),
      hora: `${two(20 - (n % 3) * 6)}:${two(chance(`${car.vin} minute ${n}`, 60))}:45`,
    };
  });
}

const NO_DEVICE = refused('El vehículo no cuenta con dispositivo');

export const tracking: Operations = {
  'GET cendrix/geolocalizacion/poliza/:poliza/inciso/:inciso/vin/:vin': (ask) => {
    const all = positions(ask);
    return all ? done(all[0]) : NO_DEVICE;
  },
  'GET cendrix/deteccion-movimiento/poliza/:poliza/inciso/:inciso/vin/:vin': (ask) => {
    const all = positions(ask);
    return all ? done(all.slice(1)) : NO_DEVICE;
  },
};

export const trackingCustomers: Row[] = Object.entries({
  'a tracked car with fifty earlier positions': 51,
  'a tracked car that has not moved': 1,
  'a tracked car that has reported no position': 0,
}).map(([who, positions], n) => ({
  phone: `558000000${n}`,
  who,
  has: (c) => c.policy({ conCendrix: 'SI', proveedorSatelital: '100-CENDRIX', positions }),
}));
