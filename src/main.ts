/*
 * Mutes the console on production phones, then starts the root component, so startup output is
 * covered too.
 */
import { bootstrapApplication } from '@angular/platform-browser';
import { AppComponent } from './app/app.component';
import { appConfig } from './app/app.config';
import { onPhone } from './app/core/platform/on-phone';
import { settings } from './app/core/settings';

// Keeps the user's data out of the phone's log.
if (onPhone && settings.environment.production) {
  for (const level of ['debug', 'log', 'info', 'warn', 'error'] as const) console[level] = () => {};
}

// The handler looks up console.error when startup fails, so a muted console prints nothing here.
bootstrapApplication(AppComponent, appConfig).catch((error) => console.error(error));
