import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import deviceMobileDuotone from '@phosphor-icons/core/duotone/device-mobile-duotone.svg';
import downloadSimpleDuotone from '@phosphor-icons/core/duotone/download-simple-duotone.svg';
import { Entrance } from '../../core/common/entrance';
import { StorePage } from '../../core/platform/store-page';
import { settings } from '../../core/settings';
import { Session } from '../../core/stores/session';
import { useIcons } from '../../core/ui/icons';
import { PictureComponent } from '../../core/ui/picture.component';

useIcons({ deviceMobileDuotone, downloadSimpleDuotone });

/** Stops an app that the insurer no longer serves; the only way on is the store. */
@Component({
  selector: 'app-version',
  imports: [IonButton, IonContent, IonFooter, PictureComponent, TranslatePipe],
  template: `
    <ion-content class="page">
      <section class="state">
        <app-picture [icons]="['device-mobile-duotone', 'download-simple-duotone']" />
        <h1 [innerHTML]="'VERSION.DOWNLOAD_TITLE_HTML' | translate"></h1>
      </section>
    </ion-content>
    <ion-footer>
      <ion-button (click)="update()">{{ 'VERSION.DOWNLOAD_BUTTON' | translate }}</ion-button>
    </ion-footer>
  `,
})
export class VersionComponent {
  private readonly entrance = inject(Entrance);
  private readonly session = inject(Session);
  private readonly store = inject(StorePage);

  /** The new version starts afresh: nothing that this one stored is kept. */
  protected update(): void {
    this.store.open(settings.STORE_APP_ID);
    // Any link can open this screen; only the insurer's order empties the store.
    if (this.entrance.state.value === 'update') void this.session.forgetEverything();
  }
}
