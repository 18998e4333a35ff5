import { createReadStream, existsSync, statSync } from 'node:fs';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import { extname, join, normalize } from 'node:path';
import { buffer } from 'node:stream/consumers';
import { setTimeout as wait } from 'node:timers/promises';
import settings from '../settings/sandbox.json' with { type: 'json' };
import { agentes } from './agentes.ts';
import { chat } from './chat.ts';
import { move } from './clock.ts';
import { control } from './control.ts';
import { customers, listen, ownerOf } from './customers.ts';
import { pay } from './pay.ts';
import { pdf } from './pdf.ts';
import { Answer, type Operations } from './replies.ts';
import { ptcrm } from './ptcrm.ts';
import { vosmera } from './vosmera.ts';

const basic = (user: string, password: string) => ({
  authorization: `Basic ${btoa(`${user}:${password}`)}`,
});

const backEnds: { path: string; headers: Record<string, string>; operations: Operations }[] = [
  {
    path: '/agentes/zintra-serv/rest/',
    headers: basic(settings.username, settings.password),
    operations: agentes,
  },
  {
    path: '/vosmera-api/rest/',
    headers: basic(settings.userVosmera, settings.passVosmera),
    operations: vosmera,
  },
  {
    path: '/ptcrm/rest/',
    headers: { user: settings.userPTCRM, key: settings.keyPTCRM },
    operations: ptcrm,
  },
  { path: '/kyb-api/', headers: basic(settings.kybUser, settings.kybPassword), operations: {} },
  { path: '/api.php', headers: {}, operations: pay },
  { path: '/apiChat/', headers: {}, operations: chat },
];

/** `GET polizas/telefono/:telefono` as a pattern for addresses, as they arrive. */
const patterns = new Map<string, RegExp>();
function match(operations: Operations, request: string) {
  for (const [name, run] of Object.entries(operations)) {
    if (!patterns.has(name)) {
      const source = name.replace(/[.]/g, '\\.').replace(/:(\w+)/g, '(?<$1>[^/]*)');
      patterns.set(name, new RegExp(`^${source}$`));
    }
    const found = patterns.get(name)!.exec(request);
    if (found) return { run, ids: found.groups ?? {} };
  }
  return undefined;
}

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.gif': 'image/gif',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.woff2': 'font/woff2',
  '.pdf': 'application/pdf',
  '.glb': 'model/gltf-binary',
  '.txt': 'text/plain; charset=utf-8',
};

/** The built app; an address of one of its screens gets the start page. */
function serveApp(folder: string, pathname: string, response: ServerResponse) {
  let file = join(folder, normalize(`/${decodeURIComponent(pathname)}`));
  if (!extname(file)) file = join(folder, 'index.html');
  if (!existsSync(file) || !statSync(file).isFile()) {
    response.writeHead(404).end();
    return;
  }
  const hashed = /-[A-Z0-9]{8}\.\w+$/.test(file);
  response.writeHead(200, {
    'content-type': types[extname(file)] ?? 'application/octet-stream',
    'cache-control': hashed ? 'public, max-age=31536000, immutable' : 'no-cache',
  });
  createReadStream(file).pipe(response);
}

async function readBody(request: IncomingMessage) {
  const bytes = await buffer(request);
  const type = request.headers['content-type'] ?? '';
  if (type.startsWith('multipart/form-data')) {
    const form = await new Response(bytes, { headers: { 'content-type': type } }).formData();
    return Object.fromEntries(
      [...form].map(([name, value]) => {
        if (typeof value === 'string') return [name, value];
        return [name, { name: value.name, type: value.type, size: value.size }];
      }),
    );
  }
  const text = bytes.toString();
  try {
    return JSON.parse(text);
  } catch {
    return text || undefined;
  }
}

async function handle(request: IncomingMessage, response: ServerResponse, app?: string) {
  const { pathname, searchParams } = new URL(request.url!, 'http://sandbox');
  const { method, headers } = request;
  response.setHeader('access-control-allow-origin', headers.origin ?? '*');
  response.setHeader('access-control-allow-credentials', 'true');
  if (method === 'OPTIONS') {
    response.writeHead(204, {
      'access-control-allow-methods': 'GET, POST, PUT, DELETE',
      'access-control-allow-headers': headers['access-control-request-headers'] ?? '*',
    });
    response.end();
    return;
  }
  const send = ({ status, type, body }: Answer) => {
    response.writeHead(status, { 'content-type': type, 'cache-control': 'no-store' }).end(body);
  };
  const json = (value: unknown, status = 200) =>
    send(new Answer(JSON.stringify(value ?? null), 'application/json; charset=utf-8', status));

  if (pathname === '/sandbox/push') {
    response.writeHead(200, { 'content-type': 'text/event-stream', 'cache-control': 'no-store' });
    response.write(': listening\n\n');
    const stop = listen(searchParams.get('token') ?? '', (message) =>
      response.write(`data: ${JSON.stringify(message)}\n\n`),
    );
    request.on('close', stop);
    return;
  }
  if (pathname === '/sandbox/condiciones.pdf') {
    send(new Answer(pdf('Condiciones generales', 'Seguro de automóviles'), 'application/pdf'));
    return;
  }
  if (pathname === '/sandbox/control') {
    const body = await readBody(request);
    try {
      json(control(body));
    } catch (error) {
      json({ error: (error as Error).message }, 400);
    }
    return;
  }

  const backEnd = backEnds.find(({ path }) => pathname.startsWith(path));
  if (!backEnd) {
    if (app && method === 'GET') serveApp(app, pathname, response);
    else json({ error: `There is no back end at ${pathname}` }, 404);
    return;
  }
  const body = await readBody(request);
  const found = match(backEnd.operations, `${method} ${pathname.slice(backEnd.path.length)}`);
  const ids: Record<string, string> = {};
  for (const [name, value] of [
    ...Object.entries({ ...body, ...body?.datosReporte }),
    ...searchParams,
    ...Object.entries(found?.ids ?? {}).map(([name, value]) => [name, decodeURIComponent(value)]),
  ]) {
    if (['string', 'number'].includes(typeof value)) ids[name as string] = String(value);
  }
  // Some requests name nobody: they are the customer's whom the same browser named before.
  const before = /(?:^|; )customer=(\d+)/.exec(headers.cookie ?? '')?.[1];
  const customer = ownerOf(ids, before);
  if (customer.phone) response.setHeader('set-cookie', `customer=${customer.phone}; path=/`);
  customer.log.push({ method: method!, path: request.url!, headers, body });
  customer.log.splice(0, customer.log.length - 300);

  move(customer);

  const failure = customer.takeFailure(method!, request.url!);
  if (failure?.delay) await wait(failure.delay);
  if (failure?.never) return;
  if (failure?.status || failure?.body !== undefined) {
    const { status = 200, body = '' } = failure;
    if (typeof body === 'string') send(new Answer(body, undefined, status));
    else json(body, status);
    return;
  }
  if (Object.entries(backEnd.headers).some(([name, value]) => headers[name] !== value)) {
    json({ codigo: '2', mensaje: 'No autorizado', respuesta: null }, 401);
    return;
  }
  if (!found) {
    console.error(`Sandbox: no operation ${method} ${pathname}`);
    json({ codigo: '2', mensaje: 'Operación desconocida', respuesta: null }, 404);
    return;
  }
  const reply = found.run({ ids, body, customer, origin: `http://${headers.host}` });
  if (reply instanceof Answer) send(reply);
  else json(reply);
}

/** Port 0 takes any free one. */
export async function start(port: number, app?: string) {
  const server = createServer((request, response) => {
    handle(request, response, app).catch((error) => {
      console.error(error);
      response.headersSent ? response.end() : response.writeHead(500).end(String(error));
    });
  });
  await new Promise<void>((ready, failed) => {
    server.once('error', failed).listen(port, ready);
  });
  const clock = setInterval(() => [...customers.values()].forEach(move), 1000);
  server.on('close', () => clearInterval(clock));
  return server;
}
