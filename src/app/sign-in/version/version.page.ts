import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import deviceMobileDuotone from '@phosphor-icons/core/duotone/device-mobile-duotone.svg';
import downloadSimpleDuotone from '@phosphor-icons/core/duotone/download-simple-duotone.svg';
import { callButton } from '../../claims/flow/call-button';
import { Entrance } from '../../core/common/entrance';
import { StorePage } from '../../core/platform/store-page';
import { settings } from '../../core/settings';
import { Session } from '../../core/stores/session';
import { CallButtonComponent } from '../../core/ui/call-button.component';
import { Notice, NoticePageComponent } from '../../core/ui/notice-page.component';

/** Stops an app that the insurer no longer serves: the way on is the store. Who needs help now can still call. */
@Component({
  selector: 'app-version',
  imports: [CallButtonComponent, IonButton, IonFooter, NoticePageComponent, TranslatePipe],
  template: `
    <app-notice-page [notice]="notice" />
    <ion-footer>
      <ion-button (click)="update()">{{ 'VERSION.DOWNLOAD_BUTTON' | translate }}</ion-button>
      <app-call-button fill="clear" (click)="call.action()">
        {{ call.text | translate }}
      </app-call-button>
    </ion-footer>
  `,
})
export class VersionComponent {
  private readonly entrance = inject(Entrance);
  private readonly session = inject(Session);
  private readonly store = inject(StorePage);

  protected readonly notice: Notice = {
    picture: { deviceMobileDuotone, downloadSimpleDuotone },
    title: 'VERSION.DOWNLOAD_TITLE_HTML',
  };
  protected readonly call = callButton();

  /** The new version starts afresh: nothing that this one stored is kept. */
  protected update(): void {
    void this.store.open(settings.STORE_APP_ID);
    // Any link can open this screen; only the insurer's order empties the store.
    if (this.entrance.state.value === 'update') void this.session.forgetEverything();
  }
}
