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
    ['PUT', '/agentes/x', '', { Authorization: agents, 'Content-Type': 'application/json' }],
    ['POST', '/agentes/x', new FormData(), { Authorization: agents, 'Content-Type': null }],
    ['GET', '/ptcrm/rest', null, { Authorization: null, user: settings.userPTCRM }],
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
    http.get('/agentes/x').subscribe({ error: failed });
    server.expectOne('/agentes/x').flush('', { status, statusText: 'x' });
    expect(open).toHaveBeenCalledTimes(times);
    expect(failed).toHaveBeenCalledWith(expect.objectContaining({ status }));
  });

  it('ends a request that nobody answers', () => {
    vi.useFakeTimers();
    const failed = vi.fn();
    http.get('/agentes/x').subscribe({ error: failed });
    vi.advanceTimersByTime(60_001);
    expect(failed).toHaveBeenCalledOnce();
    vi.useRealTimers();
  });
});
