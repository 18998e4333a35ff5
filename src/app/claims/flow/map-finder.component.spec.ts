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
          address: ({ lat }: Point) => Promise.resolve({ text: `Calle ${lat}` }),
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

it('leaves the place that the user has said meanwhile', async () => {
  const { drag, found, place } = await start();
  drag(elsewhere);
  found(home);
  await vi.waitFor(async () => expect(await place()).toEqual([19.1, 'Calle 19.1']));
});
