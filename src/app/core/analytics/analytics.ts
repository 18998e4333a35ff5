import { inject } from '@angular/core';
import { AnalyticsEventsService, EventOptions } from './analytics-events.service';

type Values = EventOptions | false | null | undefined;

/**
 * A screen's analytics, with the values that its events share:
 *
 *     protected readonly track = analytics({ screenName: 'mis_polizas', eventCategory: 'polizas' });
 *     this.track.view();
 *     this.track.click('llamar', { eventAction: 'call' });
 *
 * Values that depend on state or on the store come from a function, which may be async. It is called for each
 * event, and no event is sent when it answers nothing. Inputs have their values from `ngOnInit` on.
 *
 *     analytics(() => this.isExpress() && { screenName: STEPS[this.step()], eventProduct: this.alias() });
 */
export function analytics(shared: EventOptions | (() => Values | Promise<Values>)) {
  const events = inject(AnalyticsEventsService);
  const send = async (event: 'trackScreenView' | 'trackClickEvent', own?: EventOptions) => {
    try {
      const values = await (typeof shared === 'function' ? shared() : shared);
      if (values) await events[event]({ ...values, ...own });
    } catch (error) {
      console.error('Error setting event', error);
    }
  };
  return {
    view: (own?: EventOptions) => void send('trackScreenView', own),
    click: (eventLabel: EventOptions['eventLabel'], own?: EventOptions) =>
      void send('trackClickEvent', { eventLabel, ...own }),
  };
}
