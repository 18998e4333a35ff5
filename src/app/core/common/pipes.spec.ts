import { TestBed } from '@angular/core/testing';
import { FilterPoliciesPipe, FilterReportsPipe, FilterStatesPipe, SanitizePipe } from './pipes';
import { SanitizerService } from './sanitizer.service';

describe('SanitizerService', () => {
  it.each([
    ['soloLetras', 'Cañón del Río 3º', 'Cañón del Río '],
    ['soloLetras', 'ARGÜELLO-PEÑA', 'ARGÜELLO PEÑA'],
    ['soloLetras', 'Jose\u0301 🚗', 'Jose '],
    ['soloNumeros', '+52 55-1234 5678', '525512345678'],
    ['soloNumeros', 35, '35'],
    ['soloNumeros', null, ''],
    ['alfanumerico', 'Año 24!', 'Año 24'],
    ['sinCaracteresEspeciales', 'Año_24!', 'Ao_24'],
    ['correo', ' Ana.Núñez+1@mi-casa.mx', 'Ana.Nez1@mi-casa.mx'],
    [undefined, 0, '0'],
  ] as const)('%s makes of %j "%s"', (tipo, value, result) => {
    expect(new SanitizerService().sanitize(value, tipo)).toBe(result);
  });

  it('shows nothing for 0 in a template', () => {
    const pipe = TestBed.runInInjectionContext(() => new SanitizePipe());
    expect([0, 'a1'].map((value) => pipe.transform(value, 'soloNumeros'))).toEqual(['', '1']);
  });
});

describe('list pipes', () => {
  const cards = [
    { causa: ' COLISION', alias: 'Mi auto', poliza: 'SIN POLIZA', reporte: '04260000001' },
    {
      causa: ' ASISTENCIA VIAL',
      causaParsed: 'Roadside assistance',
      poliza: '0000012345',
      reporte: '04260000002',
      vehiculo: 'SEAT LEÓN',
      pt: true,
      states: [{ text: 'Your provider arrived' }],
    },
    { causa: 'grua', alias: 'Colisión', poliza: '0000067890', reporte: '04260000003' },
  ];

  it.each([
    ['', [0, 1, 2]],
    [undefined, [0, 1, 2]],
    ['TODOS', [0, 1, 2]],
    ['todos', []],
    ['COLISIÓN', [0, 2]],
    ['colision', [0, 2]],
    ['Asistencia vial', [1]],
    ['roadside', [1]],
    ['leon', [1]],
    ['arrived', [1]],
    ['PERDIDA TOTAL', [1]],
    ['MI AUTO', [0]],
    ['12345', [1]],
    ['0000003', [2]],
    ['sin poliza', [0]],
  ])('filterReports finds for %j the cards %j', (text, found) => {
    expect(new FilterReportsPipe().transform(cards, text)).toEqual(found.map((n) => cards[n]));
  });

  it.each([
    ['', [0, 1, 2]],
    ['MI AUTO', [0]],
    [' auto', [0]],
    ['678', [2]],
    ['seat', [1]],
  ])('filterPolicies finds for %j the rows %j', (text, found) => {
    expect(new FilterPoliciesPipe().transform(cards, text)).toEqual(found.map((n) => cards[n]));
  });

  it('filterStates finds a state in any case of letters', () => {
    const states = [{ nombre: 'NUEVO LEÓN' }, { nombre: 'OAXACA' }];
    expect(new FilterStatesPipe().transform(states, 'león')).toEqual([states[0]]);
  });
});
