import { ReportFlow } from '../../claims/flow/place-step.component';
import { analytics } from '../../core/analytics/analytics';

export const COLLISION: ReportFlow = {
  header: 'COLLISION_REPORT.TITLE',
  form: '/colision-confirmar',
  steps: 2,
};

/** The analytics of one screen of the report. */
export const collisionAnalytics = (screen: string) =>
  analytics({ eventCategory: 'reporte_de_colision', screenName: `reporte_de_colision_${screen}` });
