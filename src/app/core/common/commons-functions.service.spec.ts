import { TestBed } from '@angular/core/testing';
import { Maps } from '../maps/maps';
import { CommonsFunctionsService } from './commons-functions.service';

describe('CommonsFunctionsService', () => {
  const address = vi.fn();
  let functions: CommonsFunctionsService;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [{ provide: Maps, useValue: { address } }] });
    functions = TestBed.inject(CommonsFunctionsService);
  });

  it.each([
    ['cerosPoliza', '12345', '0000012345'],
    ['cerosPoliza', '12345678901', '12345678901'],
    ['cerosPoliza', '', ''],
    ['cerosPoliza', null, ''],
    ['cerosInciso', '1', '0001'],
    ['cerosInciso', '12345', '12345'],
    ['formatDate', '05/03/2024', '05 de marzo'],
    ['formatDate', '31/02/2024', ''],
    ['formatDetaiLDate', '5/9/2024', '05/septiembre/2024'],
    ['formatDetaiLDate', null, ''],
    ['addBussinessDays', '05/06/2022', '08 de junio'], // Sunday
    ['addBussinessDays', '31/05/2022', '03 de junio'], // Tuesday
    ['addBussinessDays', '28/12/2022', '02 de enero'], // Wednesday
    ['addBussinessDays', '04/06/2022', '09 de junio'], // Saturday
    ['addBussinessDays', 'N/A', ''],
  ] as const)('%s(%j) is "%s"', (name, argument, result) => {
    expect(functions[name](argument!)).toBe(result);
  });

  it.each([
    ['27/02/2024', '28/02/2024', '29/02/2024'],
    ['27/02/2024', '29/02/2024', 'hoy'],
    ['27/02/2024', '01/03/2024', -1],
    ['', '01/03/2024', -1],
  ])('two days after %s, seen on %s, are %s', (report, today, result) => {
    expect(functions.addTwoDays(report, today)).toBe(result);
  });

  it('finds the city and the state of a place', async () => {
    const part = (short_name: string, ...types: string[]) => ({ short_name, types });
    address.mockResolvedValue({
      parts: [
        part('Centro', 'sublocality', 'political'),
        part('Tlalpan', 'locality', 'political'),
        part('CDMX', 'locality', 'political'),
      ],
    });
    expect(await functions.getCityAndState(19.4, -99.1)).toEqual({ city: 'CDMX', state: '' });
  });
});
