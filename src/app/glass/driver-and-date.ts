import { form } from '@angular/forms/signals';
import { fillDate } from '../claims/flow/accident-date';
import { NO_DRIVER, requireDriver } from '../claims/flow/driver-fields.component';
import { kept } from '../claims/report-in-progress';
import { Pattern } from '../core/common/dates';
import { notAfter, requireAll } from '../core/ui/form';

/** The form of a glass report. `now` is the latest value of its date field, which has this format. */
export function driverAndDate(now: () => string, format: Pattern) {
  const details = form(kept('glassAnswers', { driver: NO_DRIVER, date: '' }), (path) => {
    requireDriver(path.driver);
    requireAll(path.date);
    notAfter(path.date, now, 'CRISTALES.FUTURE_DATE');
  });
  fillDate(() => details.date(), format);
  return details;
}
