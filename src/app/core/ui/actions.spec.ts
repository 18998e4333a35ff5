import { Component, ErrorHandler, input, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, withComponentInputBinding } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { AlertsService } from '../common/alerts.service';
import { dropped } from '../common/dropped';
import { AppErrorHandler } from '../common/error-handler';
import { events } from '../platform/browser-phone';
import { load } from './load';
import { task } from './task';
import { after, poll } from './timers';
import { whenShown } from './when-shown';

const alert = vi.fn(async () => {});
const show = vi.fn();
/** The requests made so far; the test answers them. */
let requests: { resolve(value: string): void; reject(error: Error): void }[];
const request = () => new Promise<string>((resolve, reject) => requests.push({ resolve, reject }));

async function settle(ms = 0) {
  TestBed.tick();
  await vi.advanceTimersByTimeAsync(ms);
  TestBed.tick();
}
const answer = (index: number, value: string) => (requests[index].resolve(value), settle());
const fail = (index: number) => (requests[index].reject(new Error('down')), settle());

/** Opens `/page?report=1` with what `setUp` makes. As in Ionic, the page lives on under `/page/above`. */
async function open<T>(setUp: (report: () => string | undefined) => T) {
  @Component({ template: '' })
  class Page {
    readonly report = input<string>();
    readonly made = setUp(this.report);
  }
  const routes = [
    { path: 'page', component: Page, children: [{ path: 'above', children: [] }] },
    { path: 'home', children: [] },
  ];
  TestBed.configureTestingModule({
    providers: [provideRouter(routes, withComponentInputBinding())],
  });
  const harness = await RouterTestingHarness.create();
  const { made } = await harness.navigateByUrl('/page?report=1', Page);
  vi.useFakeTimers();
  await go('/page/above');
  await go('/page?report=1'); // its timers now run on the test's clock
  return made;
}

async function go(address: string) {
  await TestBed.inject(Router).navigateByUrl(address);
  await settle();
}

beforeEach(() => {
  requests = [];
  vi.clearAllMocks();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  TestBed.configureTestingModule({
    providers: [{ provide: AlertsService, useValue: { alertServiceError: alert, tell: alert } }],
  });
});

describe('whenShown', () => {
  it('stops and starts again for another report, whose input it sees', async () => {
    const log: string[] = [];
    await open((report) =>
      whenShown(() => {
        log.push(`start ${report()}`);
        return () => log.push('stop');
      }),
    );
    log.length = 0;
    await go('/page?report=2');
    await go('/home');
    expect(log).toEqual(['stop', 'start 2', 'stop']);
  });
});

describe('task', () => {
  it.each([
    ['stays', false, [], [], 1],
    ['goes home', false, ['/home'], [], 0],
    ['opens another report', false, ['/page?report=2'], [], 0],
    ['is on a page above', false, ['/page/above'], [], 0],
    ['comes back later', false, ['/page/above'], ['/page?report=1'], 1],
    ['comes back later for another report', false, ['/page/above'], ['/page?report=2'], 0],
    ['only read and comes back later', true, ['/page/above'], ['/page?report=1'], 0],
  ])('with a user who %s', async (_, readOnly, before, later, shown) => {
    const send = await open(() => task(request, show, { readOnly }));
    void send();
    void send();
    for (const address of before) await go(address);
    await answer(0, 'registered');
    for (const address of later) await go(address);
    expect(requests).toHaveLength(1);
    expect(show).toHaveBeenCalledTimes(shown);
  });

  it.each([
    ['tells a failed write', false, 1],
    ['does not tell a failed read', true, 0],
  ])('%s after the page was left', async (_, readOnly, alerts) => {
    const send = await open(() => task(request, show, { readOnly }));
    void send();
    await go('/home');
    await fail(0);
    expect(alert).toHaveBeenCalledTimes(alerts);
  });

  it('keeps a cancelled run out of the next one', async () => {
    const send = await open(() => task(request, show));
    void send();
    send.cancel();
    void send();
    await answer(0, 'old');
    expect(send.busy()).toBe(true);
    await answer(1, 'new');
    expect(show.mock.calls).toEqual([['new', expect.anything()]]);
    expect(send.busy()).toBe(false);
  });
});

describe('poll', () => {
  it('does not overtake itself, stops when left and counts anew on the return', async () => {
    await open(() => poll(1_000, request, show));
    await settle(3_500);
    await go('/page/above');
    await answer(0, 'late');
    await settle(5_000);
    await go('/page?report=1');
    await settle(999);
    expect(requests).toHaveLength(1);
    await settle(1);
    await answer(1, 'fresh');
    expect(show.mock.calls).toEqual([['fresh']]);
  });

  it("ticks on the user's return to the app, and counts anew from there", async () => {
    await open(() => poll(1_000, show, undefined, { onReturn: true }));
    await settle(900);
    events.resumed.next();
    await settle(999);
    expect(show).toHaveBeenCalledTimes(1);
    await settle(1);
    await go('/page/above');
    events.resumed.next();
    expect(show).toHaveBeenCalledTimes(2);
  });

  it('tells each run of failures once', async () => {
    await open(() => poll(1_000, request));
    for (const [index, isUp] of [false, false, true, false].entries()) {
      await settle(1_000);
      await (isUp ? answer(index, '') : fail(index));
    }
    expect(alert).toHaveBeenCalledTimes(2);
  });
});

describe('after', () => {
  it('follows its delay and never fires into a page that was left', async () => {
    const wait = signal<number | undefined>(undefined);
    await open(() => after(wait, show));
    wait.set(5_000);
    await settle(20_000);
    wait.set(9_000);
    await settle(8_999);
    await go('/page/above');
    await settle(20_000);
    expect(show).toHaveBeenCalledTimes(1);
  });
});

describe('load', () => {
  it('keeps its value through a failed reload, but not for other params', async () => {
    const report = signal('1');
    const file = await open(() => load({ params: report, loader: request, alert: true }));
    await answer(0, 'file 1');
    file.reload();
    await settle();
    await fail(1);
    expect([file.value(), file.failed(), alert.mock.calls.length]).toEqual(['file 1', true, 1]);
    file.reload();
    await settle();
    report.set('2');
    await settle();
    await answer(2, 'file 1, late');
    expect([file.value(), file.failed()]).toEqual([undefined, false]);
    await answer(3, 'file 2');
    expect(file.value()).toBe('file 2');
  });
});

describe('an error that nobody caught', () => {
  it('is told once while it keeps coming, and dropped work never', () => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    const handler: ErrorHandler = TestBed.runInInjectionContext(() => new AppErrorHandler());
    for (const error of [dropped(), new TypeError('x'), new TypeError('x')])
      handler.handleError(error);
    expect(alert).toHaveBeenCalledTimes(1);
  });
});
