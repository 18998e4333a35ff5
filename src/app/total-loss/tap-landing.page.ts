import { Component, effect, inject, Injectable, signal } from '@angular/core';
import { ReceivedDoctosComponent } from '../claims/total-loss/notices.component';
import { MissingDataComponent } from '../core/ui/missing-data.component';
import { Windows } from '../core/ui/windows.service';

/** Holds the message that the landing page is about. */
@Injectable({ providedIn: 'root' })
export class PerdidaTotalBehavior {
  readonly pushObjectTap = signal<{ notification?: { data?: { idNotificacion?: string } } }>({});
}

/** Only a link leads here. It tells that the originals were received, if it was handed that message. */
@Component({
  selector: 'app-tap-landing',
  imports: [MissingDataComponent],
  template: '<app-missing-data header="tap-landing" />',
})
export default class TapLandingPage {
  constructor() {
    const { pushObjectTap } = inject(PerdidaTotalBehavior);
    const windows = inject(Windows);
    effect(() => {
      if (pushObjectTap().notification?.data?.idNotificacion !== 'ABACKORIG') return;
      const options = { id: 'receivedModal', backdropDismiss: false };
      void windows.notice(ReceivedDoctosComponent, 'ORIGINALS_RECEIVED.TITLE', options);
    });
  }
}
