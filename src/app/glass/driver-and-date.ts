import { form } from '@angular/forms/signals';
import { kept } from '../claims/report-in-progress';
import { NO_DRIVER, requireDriver } from '../claims/flow/driver-fields.component';
import { notAfter, requireAll } from '../core/ui/form';

/** The form of a glass report. `now` is the start value of its date field, and the latest that it takes. */
export const driverAndDate = (now: string) =>
  form(kept('glassAnswers', { driver: NO_DRIVER, date: now }), (path) => {
    requireDriver(path.driver);
    requireAll(path.date);
    notAfter(path.date, now, 'CRISTALES.FUTURE_DATE');
  });
