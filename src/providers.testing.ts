import { provideTranslateService } from '@ngx-translate/core';

/** What every unit test has. No dictionary is loaded, so a text shows as its key. */
export default [provideTranslateService()];
