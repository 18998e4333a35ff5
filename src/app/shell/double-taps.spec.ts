import { dropDoubleTaps } from './double-taps';

const html = `
  <div class="ion-page"><h1>Lista</h1><button id="open"></button></div>
  <div class="ion-page"><h1>Detalle</h1><button id="send"></button></div>
  <ion-modal><div class="ion-page"><button id="choose"></button></div></ion-modal>`;

describe('a tap', () => {
  const taken = vi.fn();
  const at = (id: string) => document.querySelector(`#${id}`)!;
  const tap = (id: string, time: number) => {
    const event = new MouseEvent('click', { bubbles: true, cancelable: true, detail: 1 });
    Object.defineProperty(event, 'timeStamp', { value: time });
    at(id).dispatchEvent(event);
  };
  const retitle = (id: string) =>
    (at(id).closest('.ion-page')!.querySelector('h1')!.firstChild!.nodeValue = 'Paso 2');
  /** The page or sheet around it is drawn at that time. */
  const enter = (id: string, time: number) => {
    vi.spyOn(performance, 'now').mockReturnValue(time);
    const page = at(id).closest('.ion-page')!;
    page.dispatchEvent(new Event('ionViewDidEnter', { bubbles: true }));
  };

  beforeAll(() => {
    vi.stubGlobal('requestAnimationFrame', (run: () => void) => run());
    dropDoubleTaps();
  });
  beforeEach(() => {
    document.body.innerHTML = html;
    document.querySelectorAll('button').forEach((button) => {
      button.addEventListener('click', () => taken(button.id));
    });
    taken.mockClear();
  });
  afterAll(() => vi.unstubAllGlobals());

  // prettier-ignore
  it.each<[string, () => void, string[]]>([
    ['that follows at once on another page is dropped', () => (tap('open', 10_000), tap('send', 10_200)), ['open']],
    ['that follows at once on the next step of a page is dropped', () => (tap('send', 15_000), retitle('send'), tap('send', 15_200)), ['send']],
    ['that follows after a moment counts', () => (tap('open', 20_000), tap('send', 20_200), tap('send', 20_400)), ['open', 'send']],
    ['on the same page counts', () => (tap('send', 30_000), tap('send', 30_100)), ['send', 'send']],
    ['from before its page was drawn is dropped', () => (enter('send', 40_500), tap('send', 40_400)), []],
    ['on a sheet that is still sliding in counts', () => (enter('choose', 50_500), tap('choose', 50_400)), ['choose']],
  ])('%s', (_, act, expected) => {
    act();
    expect(taken.mock.calls.flat()).toEqual(expected);
  });
});
