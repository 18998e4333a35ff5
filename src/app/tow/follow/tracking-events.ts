import { inject } from '@angular/core';
import { roadsideEvents } from '../../claims/flow/events';
import { analytics } from '../../core/analytics/analytics';
import { text } from '../../core/common/shapes';
import { storedKey } from '../../core/stores/keys';
import { SecureStorageService } from '../../core/stores/secure-storage.service';

/** Whether the last provider was followed on a map; the arrival tells analytics. */
export const EVENT_ENDPOINT = storedKey('eventEndpoint', text);

/** The events of a screen that follows a provider. Its view is sent at once. */
export function trackingAnalytics(
  screen: string,
  endpoint?: 'con_seguimiento' | 'sin_seguimiento',
) {
  if (endpoint) void inject(SecureStorageService).setItem(EVENT_ENDPOINT, endpoint);
  const track = analytics(roadsideEvents(screen));
  track.view();
  return track;
}
