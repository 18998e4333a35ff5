import { TestBed } from '@angular/core/testing';
import { fakeInsurer } from '../core/backend/fake-insurer.testing';
import { Refusal } from '../core/backend/refusal';
import { JuridicoService } from './juridico.service';
import { readSituation } from './legal-situation';
import { LegalTeamStore } from './legal-team.store';

/** Rows are written as "Tag=Value". */
const situation = (...rows: string[]) =>
  readSituation(rows.map((row) => row.split('=')).map(([Tag, Value]) => ({ Tag, Value })));

it.each<[string[], object]>([
  [
    [],
    { isVehicle: false, isDriver: false, stepViewVehicle: 1, stepViewDriver: 1, corralon: null },
  ],
  [['VEHÍCULO DETENIDO=Si', 'CONDUCTOR DETENIDO=Si'], { isVehicle: true, isDriver: true }],
  [['VEHÍCULO DETENIDO=Sí', 'CONDUCTOR DETENIDO=SI'], { isVehicle: false, isDriver: false }],
  [['CONDUCTOR DETENIDO=No', 'CONDUCTOR DETENIDO=Si'], { isDriver: false }],
  [['ESTATUS VEHÍCULO=Solicitud de documentación'], { stepViewVehicle: 2 }],
  [['ESTATUS VEHÍCULO=Liberación de vehículo'], { stepViewVehicle: 3 }],
  [['ESTATUS VEHÍCULO=Liberación de vehiculo'], { stepViewVehicle: 1 }],
  [['FECHA ARRIBO='], { stepViewDriver: 1, fecha: '' }],
  [
    ['FECHA ARRIBO=20260305', 'NOMBRE ABOGADO=Ana'],
    {
      stepViewDriver: 2,
      team: { abogado: { nombre: 'Ana', telefono: '', correo: '', fecha: '05/03/2026' } },
    },
  ],
  [
    ['TELEFONO GERENTE=55', 'DOMICILIO CORRALON=Norte 1'],
    { team: { gerente: null }, corralon: null },
  ],
])('%j', (rows, read) => expect(situation(...rows)).toMatchObject(read));

it('only "Consulta Exitosa" is a success, and the notes keep their whole row', async () => {
  const { replies, sent } = await fakeInsurer();
  const client = TestBed.inject(JuridicoService);
  const notas = { Tag: 'NOTAS AL ASEGURADO', Value: 'Hola', TyMsg: 'E', Reporte: '1' };
  replies['consultapenal'] = { message: 'Consulta exitosa', d: { results: [notas] } };
  await expect(client.getConsultaPenal('04260000001')).rejects.toBeInstanceOf(Refusal);
  replies['consultapenal'] = { message: 'Consulta Exitosa', d: { results: [notas] } };
  expect((await client.getConsultaPenal('04260000001')).team.notas).toEqual(notas);
  expect(sent('/crmapi/consultapenal?reporte=04260000001')).toHaveLength(2);
});

it('a team is kept and shown only for its own claim', async () => {
  await fakeInsurer();
  const teams = TestBed.inject(LegalTeamStore);
  teams.save('A', situation('NOMBRE ABOGADO=Ana', 'NOTAS AL ASEGURADO=Privado').team);
  teams.save('A', situation('NOMBRE GERENTE=Gil').team);
  expect(await teams.read('A')).toMatchObject({
    abogado: { nombre: 'Ana' },
    gerente: { nombre: 'Gil' },
  });
  expect([await teams.read('B'), await teams.read(undefined)]).toEqual([undefined, undefined]);

  teams.save('B', situation('NOMBRE COORDINADOR=Coral').team);
  const coordinador = { nombre: 'Coral', telefono: '', correo: '' };
  expect(await teams.read('B')).toEqual({ abogado: null, coordinador, gerente: null, notas: null });
  expect(await teams.read('A')).toBeUndefined();
});
