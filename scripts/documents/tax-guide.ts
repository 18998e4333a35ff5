import { checklist, type Document, note, steps } from '../document-layout.ts';

export default [
  {
    file: 'GuiaConstanciaFiscal.pdf',
    json: 'base64.json',
    title: 'Tu constancia de situación fiscal',
    intro: 'Dice tu RFC, tu régimen y tu domicilio fiscal. Es gratuita y se obtiene en línea.',
    blocks: [
      checklist('Ten a la mano', [
        ['Tu RFC', 'Si no lo conoces, puedes consultarlo con tu CURP.'],
        ['Tu contraseña o tu e.firma', 'Las mismas con las que presentas tus declaraciones.'],
      ]),
      steps('Cómo obtenerla', [
        [
          'Entra al portal de la autoridad fiscal',
          'También puedes usar su app o ir a una oficina.',
        ],
        ['Busca «Constancia de situación fiscal»', 'Está entre los trámites del RFC.'],
        ['Inicia sesión', 'Con tu RFC y tu contraseña, o con tu e.firma.'],
        ['Genera la constancia y guarda el PDF', 'No debe tener más de 30 días al enviarla.'],
      ]),
      checklist('Busca tu personalidad fiscal en el apartado «Regímenes»', [
        ['Persona física', 'Sueldos y salarios, o sin obligaciones fiscales.'],
        ['Persona física con actividad empresarial', 'Tienes un negocio o cobras honorarios.'],
        ['Persona moral', 'La constancia está a nombre de una empresa.'],
      ]),
      note('En Zintra escribe tus datos tal como aparecen en la constancia.'),
    ],
  },
] satisfies Document[];
