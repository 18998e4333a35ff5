import { Component, inject } from '@angular/core';
import deviceMobileDuotone from '@phosphor-icons/core/duotone/device-mobile-duotone.svg';
import downloadSimpleDuotone from '@phosphor-icons/core/duotone/download-simple-duotone.svg';
import { Entrance } from '../../core/common/entrance';
import { StorePage } from '../../core/platform/store-page';
import { settings } from '../../core/settings';
import { Session } from '../../core/stores/session';

import { Notice, NoticePageComponent } from '../../core/ui/notice-page.component';

/** Stops an app that the insurer no longer serves; the only way on is the store. */
@Component({
  selector: 'app-version',
  imports: [NoticePageComponent],
  template: '<app-notice-page [notice]="notice" />',
})
export class VersionComponent {
  private readonly entrance = inject(Entrance);
  private readonly session = inject(Session);
  private readonly store = inject(StorePage);

  protected readonly notice: Notice = {
    picture: { deviceMobileDuotone, downloadSimpleDuotone },
    title: 'VERSION.DOWNLOAD_TITLE_HTML',
    buttons: [{ text: 'VERSION.DOWNLOAD_BUTTON', action: () => this.update() }],
  };

  /** The new version starts afresh: nothing that this one stored is kept. */
  protected update(): void {
    void this.store.open(settings.STORE_APP_ID);
    // Any link can open this screen; only the insurer's order empties the store.
    if (this.entrance.state.value === 'update') void this.session.forgetEverything();
  }
}
