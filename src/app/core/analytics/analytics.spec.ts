import { TestBed } from '@angular/core/testing';
import { analytics } from './analytics';
import { AnalyticsCoreService } from './analytics-core.service';
import { AnalyticsEventsService } from './analytics-events.service';
import { normalizeString } from './normalize-string';

it.each([
  ['Pérdida Total', 'perdida_total'],
  ['\u00a0 Mis \t\n Pólizas ', 'mis_polizas'],
  ['¿Año 2024?', '¿ano_2024?'],
])('%s is counted as %s', (text, value) => expect(normalizeString(text)).toBe(value));

it('sends what a screen gives, and nothing else', async () => {
  const logEvent = vi.fn().mockResolvedValue(undefined);
  TestBed.overrideProvider(AnalyticsCoreService, { useValue: { logEvent } });
  const events = TestBed.inject(AnalyticsEventsService);

  await events.trackScreenView({
    screenName: 'mis_polizas',
    eventLabel: 'Robo Total',
    eventStatus: '',
  });
  expect(logEvent).toHaveBeenLastCalledWith('screen_view', { screen_name: 'robo_total' });

  const click = { eventAction: 'Click', eventCategory: 'Mis Pólizas', order: 0 };
  await events.trackClickEvent({ ...click, eventProductDetail: ' Sedán  Único ' });
  expect(logEvent).toHaveBeenLastCalledWith('evento_interactivo', {
    event_action: 'Click',
    event_category: 'mis_polizas',
    event_product_detail: 'Sedán  Único',
  });

  vi.spyOn(console, 'error').mockReturnValue();
  logEvent.mockRejectedValue(new Error('no service'));
  await expect(events.trackClickEvent(click)).resolves.toBeUndefined();
});

it("reads a screen's values at each event, and sends none while there are none", async () => {
  const logEvent = vi.fn().mockResolvedValue(undefined);
  TestBed.overrideProvider(AnalyticsCoreService, { useValue: { logEvent } });
  let step = 0;
  const track = TestBed.runInInjectionContext(() =>
    analytics(() => step > 0 && { screenName: `paso_${step}`, eventCategory: 'grua' }),
  );

  track.view();
  step = 1;
  track.click('ok', { eventCategory: 'fotos' });
  step = 2;
  track.view();

  await vi.waitFor(() => expect(logEvent).toHaveBeenCalledTimes(2));
  const click = { event_action: 'click', event_category: 'fotos', event_label: 'ok' };
  expect(logEvent.mock.calls).toEqual([
    ['evento_interactivo', { ...click, screen_name: 'paso_1' }],
    ['screen_view', { screen_name: 'paso_2' }],
  ]);
});
