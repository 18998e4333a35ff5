/*
 * Answers the requests that register a customer by policy and sign them in by e-mail. Signing in
 * takes two requests: `asegurados/auth` hands out a state token, then `asegurados/enviar-otp`
 * checks the code and adds the address to `confirmed`. From then on `asegurados/auth` admits that
 * address at once. Registration only checks its data and stores nothing, so signing in doesn't
 * depend on it. The addresses handed out lead to the pages in `kybPages`.
 */
import * as v from 'valibot';
import { CODE } from './agentes.ts';
import { type Customer, findPolicy } from './customers.ts';
import { Answer, checked, done, filled, type Operations } from './replies.ts';

/** The e-mail addresses that each customer has confirmed with a code. */
const confirmed = new WeakMap<Customer, string[]>();

const Registration = v.object({
  correo: v.pipe(v.string(), v.includes('@')),
  nombre: filled,
  apellido: filled,
  fechaNacimiento: v.pipe(v.string(), v.regex(/^\d\d\/\d\d\/\d{4}$/)),
  poliza: filled,
  inciso: v.string(),
  vinUlt5: v.pipe(v.string(), v.length(5)),
  telefono: v.pipe(v.string(), v.regex(/^\d{10}$/)),
  terminosPrivacidad: v.literal(true),
});
const Code = v.object({ stateToken: filled, factorId: filled, codigoOtp: filled });

/** The platform gives its reason in `respuesta`. */
const declined = (respuesta: string) => ({ codigo: '3', mensaje: 'Error', respuesta });
const admitted = (origin: string) => done({ urlRedireccion: `${origin}/sandbox/kyb/cursos` });

export const kyb: Operations = {
  'POST asegurados': checked(Registration, ({ body, customer }) => {
    // An empty `inciso` becomes undefined, which lets `findPolicy` match on the policy number
    // alone; an empty string would be compared as a value.
    const policy = findPolicy(customer, body.poliza, body.inciso || undefined);
    // With no policy found the condition is undefined, so an unknown policy and a wrong serial
    // number get the same answer.
    return policy?.vin.endsWith(body.vinUlt5.toUpperCase())
      ? done('Asegurado registrado')
      : declined('No encontramos una póliza con esos datos.');
  }),
  'POST asegurados/auth': checked(
    v.object({ correo: filled }),
    ({ body: { correo }, customer, origin }) => {
      // This comes before the look into `confirmed`, so such an address is declined even after its
      // code was accepted.
      if (correo.startsWith('baja@')) return declined('Tu cuenta está dada de baja.');
      if (confirmed.get(customer)?.includes(correo)) return admitted(origin);
      console.log(`Code for ${correo}: ${CODE}`);
      // The token carries the address itself, which the next request cuts out again, so nothing is
      // kept between the two.
      return done({ stateToken: `state-${correo}`, factorId: 'email' });
    },
  ),
  'POST asegurados/enviar-otp': checked(Code, ({ body, customer, origin }) => {
    if (body.codigoOtp !== CODE) return declined('El código no es correcto.');
    // Earlier addresses stay confirmed. The key is the customer object, so after `reset`, which
    // makes a new one, none is.
    confirmed.set(customer, [
      ...(confirmed.get(customer) ?? []),
      body.stateToken.replace('state-', ''),
    ]);
    return admitted(origin);
  }),
  'GET asegurados/pmw/:correo': ({ origin }) => done(`${origin}/sandbox/kyb/descuentos`),
};

const page = (title: string, text: string) =>
  new Answer(
    `<!doctype html><html lang="es"><meta name="viewport" content="width=device-width"><title>${title}</title>
    <link rel="icon" href="data:,">
    <body style="margin: 20vh 24px; font: 17px system-ui; text-align: center"><h1>${title}</h1><p>${text}</p>`,
    'text/html; charset=utf-8',
  );

/** Where the platform's addresses lead. */
export const kybPages: Record<string, Answer> = {
  '/sandbox/kyb/cursos': page(
    'Universidad Brevanta',
    'Iniciaste sesión. Aquí estarían tus cursos.',
  ),
  '/sandbox/kyb/descuentos': page('PMW', 'Tu membresía está activa. Aquí estarían tus descuentos.'),
};
