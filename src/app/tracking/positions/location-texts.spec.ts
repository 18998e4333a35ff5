import { coordinatesOf, placeOf, timeOf } from './location-texts';

const geocoder = {
  async getCityAndState(lat: number) {
    if (lat < 1) throw new Error('ZERO_RESULTS');
    return { city: lat > 20 ? '' : 'Ciudad de México', state: 'Cdmx' };
  },
};

it.each([
  ['19.43260', '-99.13320', '23:59:59', ['23:59', '19.4326,-99.1332', 'CIUDAD DE MÉXICO, CDMX']],
  ['21', '-99', '2:05:00', ['02:05', '21,-99', ', CDMX']],
  ['0.0000001', '-99', '02:30:00', ['02:30', '0.0000001,-99', ', ']],
  ['', 'oeste', 'ayer', ['', '', ', ']],
])('%s, %s at %s', async (latitud, longitud, hora, texts) => {
  const record = { latitud, longitud, hora, fecha: '2021-04-04' };
  expect([timeOf(record), coordinatesOf(record), await placeOf(record, geocoder)]).toEqual(texts);
});
