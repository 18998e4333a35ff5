import { createReadStream, existsSync, statSync } from 'node:fs';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join, normalize } from 'node:path';
import { buffer } from 'node:stream/consumers';
import { setTimeout as wait } from 'node:timers/promises';
import settings from '../settings/sandbox.json' with { type: 'json' };
import { agentes } from './agentes.ts';
import { banners } from './banners.ts';
import { chat } from './chat.ts';
import { move } from './clock.ts';
import { control } from './control.ts';
import { customers, listen, ownerOf } from './customers.ts';
import { legal } from './legal.ts';
import { kyb, kybPages } from './kyb.ts';
import { pay } from './pay.ts';
import { pdf } from './pdf.ts';
import { Answer, json, type Operations, refused } from './replies.ts';
import { ptcrm } from './ptcrm.ts';
import { tracking } from './tracking.ts';
import { thefts } from './theft.ts';
import { vosmera } from './vosmera.ts';

export const basic = (user: string, password: string) => ({
  authorization: `Basic ${btoa(`${user}:${password}`)}`,
});

interface BackEnd {
  path: string;
  headers: Record<string, string>;
  operations: Operations;
}
const backEnds: BackEnd[] = [
  {
    path: '/agentes/zintra-serv/rest/',
    headers: basic(settings.username, settings.password),
    operations: { ...agentes, ...thefts, ...tracking },
  },
  {
    path: '/vosmera-api/rest/',
    headers: basic(settings.userVosmera, settings.passVosmera),
    operations: vosmera,
  },
  {
    path: '/ptcrm/rest/',
    headers: { user: settings.userPTCRM, key: settings.keyPTCRM },
    operations: { ...ptcrm, ...legal },
  },
  { path: '/kyb-api/', headers: basic(settings.kybUser, settings.kybPassword), operations: kyb },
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
  // The build names its own files after their contents, but not the assets.
  const hashed = /-[\w-]{8}\.\w+$/.test(file) && !pathname.startsWith('/assets/');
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

/** Answers the sandbox's own addresses, below /sandbox/. */
async function answerOwn(pathname: string, request: IncomingMessage): Promise<Answer> {
  const banner = /^\/sandbox\/banner\/(\d)\.svg$/.exec(pathname);
  if (banner) return new Answer(banners[+banner[1]].picture, types['.svg']);
  if (pathname === '/sandbox/condiciones.pdf')
    return new Answer(pdf('Condiciones generales', 'Seguro de automóviles'), types['.pdf']);
  if (pathname in kybPages) return kybPages[pathname];
  if (pathname !== '/sandbox/control') return json({ error: 'Not found' }, 404);
  try {
    return json(control(await readBody(request)));
  } catch (error) {
    return json({ error: (error as Error).message }, 400);
  }
}

/** Gives undefined when a test has ordered that the request is never answered. */
async function callBackEnd(
  { path, headers: login, operations }: BackEnd,
  { pathname, searchParams }: URL,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<Answer | undefined> {
  const { method = '', url = '', headers } = request;
  const body = await readBody(request);
  const found = match(operations, `${method} ${pathname.slice(path.length)}`);
  const ids: Record<string, string> = {};
  for (const [name, value] of [
    ...Object.entries({ ...body, ...body?.datosReporte }),
    ...searchParams,
    ...Object.entries(found?.ids ?? {}).map(([name, value]) => [name, decodeURIComponent(value)]),
  ]) {
    if (['string', 'number'].includes(typeof value)) ids[name] = String(value);
  }

  // Some requests name nobody: they are the customer's whom the same browser named before.
  const before = /(?:^|; )customer=(\d+)/.exec(headers.cookie ?? '')?.[1];
  const customer = ownerOf(ids, before);
  if (customer.phone) response.setHeader('set-cookie', `customer=${customer.phone}; path=/`);
  customer.log.push({ method, path: url, headers, body });
  customer.log.splice(0, customer.log.length - 300);
  move(customer);

  const failure = customer.takeFailure(method, url);
  if (failure?.delay) await wait(failure.delay);
  if (failure?.never) return undefined;
  if (failure?.status || failure?.body !== undefined) {
    const { status = 200, body = '' } = failure;
    return typeof body === 'string' ? new Answer(body, undefined, status) : json(body, status);
  }
  if (Object.entries(login).some(([name, value]) => headers[name] !== value))
    return json(refused('No autorizado'), 401);
  if (!found) {
    console.error(`Sandbox: no operation ${method} ${pathname}`);
    return json(refused('Operación desconocida'), 404);
  }
  const claim = customer.claims.find(({ reporte }) => reporte === ids.reporte);
  const reply = found.run({ ids, body, customer, claim, origin: `http://${headers.host}` });
  return reply instanceof Answer ? reply : json(reply);
}

async function handle(
  request: IncomingMessage,
  response: ServerResponse,
  app?: string,
  latency = 0,
) {
  const url = new URL(request.url!, 'http://sandbox');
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
  const backEnd = backEnds.find(({ path }) => url.pathname.startsWith(path));
  if (url.pathname === '/sandbox/push') {
    response.writeHead(200, { 'content-type': 'text/event-stream', 'cache-control': 'no-store' });
    response.write(': listening\n\n');
    const stop = listen(url.searchParams.get('token') ?? '', (message) =>
      response.write(`data: ${JSON.stringify(message)}\n\n`),
    );
    request.on('close', stop);
  } else if (app && !backEnd && method === 'GET' && !url.pathname.startsWith('/sandbox/')) {
    serveApp(app, url.pathname, response);
  } else {
    const reply = backEnd
      ? await callBackEnd(backEnd, url, request, response)
      : await answerOwn(url.pathname, request);
    if (!reply) return;
    if (backEnd && latency) await wait(latency, undefined, { ref: false });
    const { status, type, body } = reply;
    response.writeHead(status, { 'content-type': type, 'cache-control': 'no-store' }).end(body);
  }
}

/** Port 0 takes any free one. The back ends answer after `latency` ms. */
export async function start(port: number, app?: string, latency = 0) {
  const server = createServer((request, response) => {
    handle(request, response, app, latency).catch((error) => {
      console.error(error);
      response.headersSent ? response.end() : response.writeHead(500).end(String(error));
    });
  });
  await new Promise<void>((ready, failed) => {
    server.once('error', failed).listen(port, ready);
  });
  const clock = setInterval(() => [...customers.values()].forEach(move), 1000);
  server.on('close', () => clearInterval(clock));
  return Object.assign(server, {
    url: `http://localhost:${(server.address() as AddressInfo).port}`,
  });
}
