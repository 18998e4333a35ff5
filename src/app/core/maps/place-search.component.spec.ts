import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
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
  });
  const fixture = TestBed.createComponent(PlaceSearchComponent);
  const all = (tag: string) => fixture.debugElement.queryAll(By.css(tag));
  const shows = (text: string, suggestions: number) =>
    vi.waitFor(() =>
      expect([fixture.componentInstance.text(), all('ion-item').length]).toEqual([
        text,
        suggestions,
      ]),
    );
  const chosen = vi.fn();
  fixture.componentInstance.chosen.subscribe(chosen);
  await fixture.whenStable();

  all('ion-input')[0].triggerEventHandler('ionInput', {
    target: {},
    detail: { value: 'avenida 1' },
  });
  await shows('avenida 1', 1);
  all('ion-item')[0].triggerEventHandler('click');
  await vi.waitFor(() => expect(alertServiceError).toHaveBeenCalledOnce());
  await shows('avenida 1', 1);
  expect(chosen).not.toHaveBeenCalled();

  all('ion-item')[0].triggerEventHandler('click');
  await shows('Avenida 1, Puebla', 0);
  expect(chosen).toHaveBeenCalledOnce();
});
