import { inject, Injectable } from '@angular/core';
import { AnalyticsCoreService, EventValues } from './analytics-core.service';
import { normalizeString } from './normalize-string';

type Text = string | null;

/** Empty values are left out of an event. */
export interface EventOptions {
  screenName?: Text;
  eventProduct?: Text;
  eventProductDetail?: Text;
  eventStatus?: Text;
  eventEndpoint?: Text;
  /** In a screen view it takes the place of the screen's name. */
  eventLabel?: Text;
  // A screen view ignores the rest.
  /** "click" unless given. */
  eventAction?: string;
  eventCategory?: Text;
  eventDetail?: Text;
  order?: string | number;
}

/** The app's two events, which screens send through `analytics()`. Nobody waits for them, and their failures disturb no screen. */
@Injectable({ providedIn: 'root' })
export class AnalyticsEventsService {
  private readonly core = inject(AnalyticsCoreService);

  trackScreenView(options: EventOptions): Promise<void> {
    return this.log('screen_view', {
      event_product: options.eventProduct,
      event_product_detail: options.eventProductDetail,
      event_status: options.eventStatus,
      event_endpoint: options.eventEndpoint,
      screen_name: options.eventLabel || options.screenName,
    });
  }

  trackClickEvent(options: EventOptions): Promise<void> {
    return this.log('evento_interactivo', {
      event_action: options.eventAction ?? 'click',
      event_category: options.eventCategory,
      event_label: options.eventLabel,
      event_product: options.eventProduct,
      event_product_detail: options.eventProductDetail,
      event_detail: options.eventDetail,
      event_status: options.eventStatus,
      order: options.order,
      event_endpoint: options.eventEndpoint,
      screen_name: options.screenName,
    });
  }

  private async log(name: string, values: Record<string, Text | number | undefined>) {
    try {
      const params: EventValues = {};
      for (const [key, value] of Object.entries(values)) {
        if (value) params[key] = (AS_GIVEN[key] ?? normalised)(value);
      }
      await this.core.logEvent(name, params);
    } catch (error) {
      console.error('Error setting event', error);
    }
  }
}

const normalised = (value: string | number) => normalizeString(String(value));

/** All other values are normalised. */
const AS_GIVEN: Record<string, (value: string | number) => string | number> = {
  event_action: (value) => value,
  order: (value) => value,
  event_product_detail: (value) => String(value).trim(),
};
