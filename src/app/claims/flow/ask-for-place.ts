import { AlertsService } from '../../core/common/alerts.service';

/** Says why a report without a point cannot go on. */
export const askForPlace = (alerts: AlertsService) =>
  alerts.tell('ASSISTANCE_PAGES.PLACE_MISSING', 'ASSISTANCE_PAGES.SET_PLACE');
