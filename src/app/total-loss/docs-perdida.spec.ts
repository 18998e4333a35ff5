import { getDocsPerdida } from './docs-perdida';

it('each caller gets its own catalogue of the 23 documents, without pictures', () => {
  getDocsPerdida()[0].imagen = 'changed';
  const documents = getDocsPerdida();
  expect(new Set(documents.map(({ clave }) => clave)).size).toBe(23);
  expect(documents[0]).toEqual({ id: 1, clave: 'TA36', imagen: '', thumbnail: '', base64: '' });
});
