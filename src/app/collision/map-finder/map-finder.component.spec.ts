/*
 * Tests how the map finder settles between the phone's position and what the user does while that
 * position is still awaited. `start` builds the component with an empty template and a fake
 * position whose promise stays open, so each test first acts as the user and then calls `found` to
 * let the phone answer. The outcome is read as a pair: the stored latitude and the text of the
 * address field.
 */
import { TestBed } from '@angular/core/testing';
import { Maps, Point } from '../../core/maps/maps';
import { Position } from '../../core/platform/position';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { MapFinderComponent } from './map-finder.component';

const home = { lat: 20.5, lng: -100.3 };
const elsewhere = { lat: 19.1, lng: -99.1 };

/** The phone tells its place when `found` is called; the map names a place by its latitude. */
async function start() {
  let found!: (at: Point) => void;
  // Each call makes a new open promise and points `found` at its resolver.
  const current = vi.fn(() => new Promise<Point>((resolve) => (found = resolve)));
  TestBed.configureTestingModule({
    providers: [
      { provide: Position, useValue: { current } },
      {
        provide: Maps,
        useValue: { address: async ({ lat }: Point) => ({ text: `Calle ${lat}` }) },
      },
    ],
  }).overrideComponent(MapFinderComponent, { set: { template: '', imports: [] } });
  const store = TestBed.inject(SecureStorageService);
  // With no latitude stored, the finder starts from its default point, and a latitude read later
  // must have been written during the test.
  await store.setItem('latitude', null);
  const finder: any = TestBed.createComponent(MapFinderComponent).componentInstance;
  // The component reads the store before it asks for the position, so `found` has no value until
  // this call has happened.
  await vi.waitFor(() => expect(current).toHaveBeenCalled());
  const place = async () => [await store.getItem('latitude'), finder.address()];
  return { finder, place, found: (at: Point) => found(at) };
}

it('takes the place that the phone tells', async () => {
  const { found, place } = await start();
  found(home);
  await vi.waitFor(async () => expect(await place()).toEqual([20.5, 'Calle 20.5']));
});

it('leaves what the user types meanwhile', async () => {
  const { finder, found, place } = await start();
  // The latitude still becomes the phone's 20.5; just the typed text has to survive.
  finder.address.set('Av. Ref');
  found(home);
  await vi.waitFor(async () => expect(await place()).toEqual([20.5, 'Av. Ref']));
});

it('leaves the place that the user has said meanwhile', async () => {
  const { finder, found, place } = await start();
  // Dropping the marker settles the place at 19.1, so the phone's later 20.5 must change neither
  // the store nor the address.
  finder.drop(elsewhere);
  found(home);
  await vi.waitFor(async () => expect(await place()).toEqual([19.1, 'Calle 19.1']));
});
