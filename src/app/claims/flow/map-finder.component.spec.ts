import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { LATITUDE } from '../chosen-place';
import { Maps, Point } from '../../core/maps/maps';
import { PlaceSearchComponent } from '../../core/maps/place-search.component';
import { Position } from '../../core/platform/position';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { MapFinderComponent } from './map-finder.component';

const home = { lat: 20.5, lng: -100.3 };
const elsewhere = { lat: 19.1, lng: -99.1 };

/** The phone tells its place when `found` is called; the map names a place by its latitude. */
async function start() {
  let found!: (at: Point) => void;
  const current = vi.fn(() => new Promise<Point>((resolve) => (found = resolve)));
  TestBed.configureTestingModule({
    providers: [
      { provide: Position, useValue: { current } },
      {
        provide: Maps,
        useValue: {
          load: () => new Promise(() => undefined),
          suggest: () => Promise.resolve([]),
          address: (of: Point | string) => {
            if (typeof of !== 'string') return Promise.resolve({ text: `Calle ${of.lat}` });
            return of === 'Av. Ref'
              ? Promise.resolve({ at: elsewhere, text: 'Avenida Reforma' })
              : Promise.reject(new Error('ZERO_RESULTS'));
          },
        },
      },
    ],
  });
  const store = TestBed.inject(SecureStorageService);
  await store.removeItem(LATITUDE);
  const fixture = TestBed.createComponent(MapFinderComponent);
  await vi.waitFor(() => expect(current).toHaveBeenCalled());
  await fixture.whenStable();
  const part = (selector: string) => fixture.debugElement.query(By.css(selector));
  const search = part('app-place-search').injector.get(PlaceSearchComponent);
  return {
    found: (at: Point) => found(at),
    type: (text: string) => search.text.set(text),
    lookUp: () => fixture.componentInstance.lookUp(),
    drag: (to: Point) => part('app-map').triggerEventHandler('dragged', { id: 'place', to }),
    place: async () => [await store.getItem(LATITUDE), search.text()],
  };
}

it('takes the place that the phone tells', async () => {
  const { found, place } = await start();
  found(home);
  await vi.waitFor(async () => expect(await place()).toEqual([20.5, 'Calle 20.5']));
});

it('leaves what the user types meanwhile', async () => {
  const { type, found, place } = await start();
  type('Av. Ref');
  found(home);
  await vi.waitFor(async () => expect(await place()).toEqual([20.5, 'Av. Ref']));
});

it.each([
  ['moves to a typed address', 'Av. Ref', true, [19.1, 'Avenida Reforma']],
  ['stays where it is when that is not found', 'Xyz', false, [20.5, 'Xyz']],
  ['stays where it is when the field was cleared', '', undefined, [20.5, '']],
])('%s', async (_, text, isFound, expected) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const { type, found, lookUp, place } = await start();
  found(home);
  await vi.waitFor(async () => expect(await place()).toEqual([20.5, 'Calle 20.5']));
  type(text);
  expect(await lookUp()).toBe(isFound);
  await vi.waitFor(async () => expect(await place()).toEqual(expected));
});

it('leaves the place that the user has said meanwhile', async () => {
  const { drag, found, place } = await start();
  drag(elsewhere);
  found(home);
  await vi.waitFor(async () => expect(await place()).toEqual([19.1, 'Calle 19.1']));
});
