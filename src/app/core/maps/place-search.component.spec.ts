import { TestBed } from '@angular/core/testing';
import { AlertsService } from '../common/alerts.service';
import { Maps } from './maps';
import { PlaceSearchComponent } from './place-search.component';

it('names no place that the map could not go to', async () => {
  const choose = vi
    .fn()
    .mockRejectedValueOnce('offline')
    .mockResolvedValue({ at: { lat: 1, lng: 2 } });
  const alertServiceError = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: Maps, useValue: { suggest: async () => [{ text: 'Avenida 1, Puebla', choose }] } },
      { provide: AlertsService, useValue: { alertServiceError } },
    ],
  }).overrideComponent(PlaceSearchComponent, { set: { template: '', imports: [] } });
  const search: any = TestBed.createComponent(PlaceSearchComponent).componentInstance;
  const chosen = vi.fn();
  search.chosen.subscribe(chosen);

  await search.search('avenida 1');
  const [suggestion] = search.found();
  await search.choose(suggestion);
  expect(alertServiceError).toHaveBeenCalledOnce();
  expect([search.text(), search.found()]).toEqual(['avenida 1', [suggestion]]);
  expect(chosen).not.toHaveBeenCalled();

  await search.choose(suggestion);
  expect([search.text(), search.found()]).toEqual(['Avenida 1, Puebla', []]);
  expect(chosen).toHaveBeenCalledOnce();
});
