import { inject, Injectable } from '@angular/core';
import { AnalyticsCoreService, EventValues } from './analytics-core.service';
import { normalizeString } from './normalize-string';

export interface ScreenView {
  screenName?: string;
  eventProduct?: string;
  eventProductDetail?: string;
  eventStatus?: string;
  eventEndpoint?: string;
  /** Takes the place of the screen's name. */
  eventLabel?: string;
}

export interface ClickEvent extends ScreenView {
  eventAction: string;
  eventCategory?: string;
  eventDetail?: string;
  order?: string | number;
}

/** The app's two events. Nobody waits for them, and their failures disturb no screen. */
@Injectable({ providedIn: 'root' })
export class AnalyticsEventsService {
  private readonly core = inject(AnalyticsCoreService);

  trackScreenView(options: ScreenView): Promise<void> {
    return this.log('screen_view', {
      event_product: options.eventProduct,
      event_product_detail: options.eventProductDetail,
      event_status: options.eventStatus,
      event_endpoint: options.eventEndpoint,
      screen_name: options.eventLabel || options.screenName,
    });
  }

  trackClickEvent(options: ClickEvent): Promise<void> {
    return this.log('evento_interactivo', {
      event_action: options.eventAction,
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

  /** Where the label is data: a banner's title, a policy's alias, a searched text. */
  trackClickEventDynamicLabel(options: Omit<ClickEvent, 'eventDetail'>): Promise<void> {
    return this.trackClickEvent(options);
  }

  private async log(name: string, values: Record<string, string | number | undefined>) {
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
const AS_GIVEN: Record<string, (value: any) => string | number> = {
  event_action: (value) => value,
  order: (value) => value,
  event_product_detail: (value) => value.trim(),
};
