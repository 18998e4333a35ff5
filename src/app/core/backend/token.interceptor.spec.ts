import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Navigation } from '../common/navigation';
import { settings } from '../settings';
import { tokenInterceptor } from './token.interceptor';

const basic = (user: string, password: string) => `Basic ${btoa(`${user}:${password}`)}`;
const kyb = basic(settings.kybUser, settings.kybPassword);
const vosmera = basic(settings.userVosmera, settings.passVosmera);
const agents = basic(settings.username, settings.password);

const AGENTS = '/agentes/zintra-serv/rest/x';

describe('tokenInterceptor', () => {
  const open = vi.fn();
  let http: HttpClient;
  let server: HttpTestingController;

  beforeEach(() => {
    open.mockReset();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([tokenInterceptor])),
        provideHttpClientTesting(),
        { provide: Navigation, useValue: { replaceAll: open } },
      ],
    });
    http = TestBed.inject(HttpClient);
    server = TestBed.inject(HttpTestingController);
  });

  it.each([
    ['GET', '/kyb-api/x?from=agentes', null, { Authorization: kyb, 'Content-Type': null }],
    ['GET', '/vosmera-api/rest/agentes', null, { Authorization: vosmera, 'Content-Type': null }],
    ['PUT', AGENTS, '', { Authorization: agents, 'Content-Type': 'application/json' }],
    ['POST', AGENTS, new FormData(), { Authorization: agents, 'Content-Type': null }],
    [
      'GET',
      '/ptcrm/rest/crmapi/x?reporte=kyb-api',
      null,
      { Authorization: null, user: settings.userPTCRM },
    ],
    ['GET', `${AGENTS}/reporte/kyb-api/`, null, { Authorization: agents }],
    ['GET', `https://other.example${AGENTS}`, null, { Authorization: null }],
    ['GET', '/kyb-api-other/x', null, { Authorization: null }],
    ['GET', '/kyb-api/../api.php', null, { Authorization: null }],
    [
      'POST',
      '/api.php',
      {},
      { Authorization: null, key: null, 'Content-Type': 'application/json' },
    ],
  ])('signs %s %s', (method, address, body, expected) => {
    http.request(method, address, { body }).subscribe();
    const { request } = server.expectOne(address);
    for (const [name, value] of Object.entries(expected)) {
      expect(request.headers.get(name), name).toBe(value);
    }
  });

  it.each([
    [401, 1],
    [500, 0],
  ])('opens the login on %i: %i times, and passes the error on', (status, times) => {
    const failed = vi.fn();
    http.get(AGENTS).subscribe({ error: failed });
    server.expectOne(AGENTS).flush('', { status, statusText: 'x' });
    expect(open).toHaveBeenCalledTimes(times);
    expect(failed).toHaveBeenCalledWith(expect.objectContaining({ status }));
  });

  it('ends a request that nobody answers', () => {
    vi.useFakeTimers();
    const failed = vi.fn();
    http.get(AGENTS).subscribe({ error: failed });
    vi.advanceTimersByTime(60_001);
    expect(failed).toHaveBeenCalledOnce();
  });
});
