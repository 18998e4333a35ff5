import { analytics } from '../core/analytics/analytics';

/** The analytics of one screen of the express adjustment. */
export const expressAnalytics = (screen: string) =>
  analytics({
    eventCategory: 'ajuste_expres_colision',
    screenName: `ajuste_expres_colision_${screen}`,
  });
