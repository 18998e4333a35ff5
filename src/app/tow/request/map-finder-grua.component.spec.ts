import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { LATITUDE } from '../../claims/chosen-place';
import { Maps } from '../../core/maps/maps';
import { Position } from '../../core/platform/position';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { LATITUDE_DES } from './destination';
import { MapFinderGruaComponent } from './map-finder-grua.component';

it("stores the destination apart from the phone's position", async () => {
  const never = () => new Promise(() => undefined);
  TestBed.configureTestingModule({
    providers: [
      { provide: Position, useValue: { current: () => Promise.resolve({ lat: 20.5, lng: -100 }) } },
      { provide: Maps, useValue: { load: never, address: never } },
    ],
  });
  const { debugElement } = TestBed.createComponent(MapFinderGruaComponent);
  const maps = () => debugElement.queryAll(By.css('app-map'));
  await vi.waitFor(() => expect(maps()).toHaveLength(2));
  maps()[1].triggerEventHandler('dragged', { to: { lat: 19.1, lng: -99 } });
  const store = TestBed.inject(SecureStorageService);
  expect([await store.getItem(LATITUDE), await store.getItem(LATITUDE_DES)]).toEqual([20.5, 19.1]);
});
