/*
 * Shows the privacy notice with a button that opens it inside the app, and below it a call button.
 * Both actions are prepared while the component is constructed; the template only triggers them,
 * and nothing is passed in or reported back to the form above.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { callButton } from '../../claims/flow/call-button';
import { OneLinePipe } from '../../core/common/pipes';
import { WebPages } from '../../core/platform/web-pages';
import { settings } from '../../core/settings';
import { CallButtonComponent } from '../../core/ui/call-button.component';
import { task } from '../../core/ui/task';

/** What stands below each form: the privacy notice, and somebody to call. */
@Component({
  selector: 'app-form-end',
  imports: [CallButtonComponent, IonButton, OneLinePipe, TranslatePipe],
  styles: ':host { display: grid; margin-top: var(--gap-s); text-align: center }',
  template: `
    <small>{{ 'INIT_PROCEDURE.DATA_PROTECTED_TEXT' | translate | oneLine }}</small>
    <ion-button fill="clear" size="small" (click)="openPrivacyNotice()">
      {{ 'INIT_PROCEDURE.PRIVACY_NOTICE' | translate }}
    </ion-button>
    <app-call-button fill="clear" size="small" (click)="call.action()">
      {{ call.text | translate }}
    </app-call-button>
  `,
})
export class FormEndComponent {
  private readonly web = inject(WebPages);
  /**
   * One object supplies both the label and the action, so the two stay in step.
   */
  protected readonly call = callButton();
  /**
   * Reads the address from the settings at each tap, not when the component is built.
   */
  protected readonly openPrivacyNotice = task(() =>
    this.web.openInside(settings.PRIVACY_NOTICE_URL),
  );
}
