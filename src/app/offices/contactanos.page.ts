/*
 * Lists telephone lines as cards with a call button, followed by a card that links to the privacy
 * notice. The cards are drawn from `CONTACTS`, whose numbers come from the settings. A tap on a
 * number is first reported to analytics and then handed to the dialler. The page view is reported
 * once, when the page is built.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { analytics } from '../core/analytics/analytics';
import { Navigation } from '../core/common/navigation';
import { PhoneNumberPipe } from '../core/common/pipes';
import { Dialler } from '../core/platform/dialler';
import { WebPages } from '../core/platform/web-pages';
import { settings } from '../core/settings';
import { CallButtonComponent } from '../core/ui/call-button.component';
import { HeaderComponent } from '../core/ui/header.component';

/**
 * The order matters: the template gives the first entry the solid button and the others an
 * outlined one. `label` serves twice, as the name of the click in analytics and as the key by
 * which the template tracks the cards, so it must be unique. `title` and `txt` are translation
 * keys.
 */
const CONTACTS = [
  {
    title: 'CONTACT_US.NATIONAL_CABIN',
    txt: 'CONTACT_US.REPORT_EMERGENCY',
    phone: settings.CLAIMS_LINE,
    label: 'cabina_nacional',
  },
  {
    title: 'CONTACT_US.CUSTOMER_EXPERIENCE',
    txt: 'CONTACT_US.MORE_INFO_SUGGESTIONS',
    phone: settings.CUSTOMER_LINE,
    label: 'experiencia_del_cliente',
  },
  {
    title: 'CONTACT_US.CONTACT_CENTER',
    txt: 'CONTACT_US.PAYMENT_POLICY_INFO',
    phone: settings.CONTACT_CENTRE,
    label: 'centro_de_contacto',
  },
  {
    title: 'CONTACT_US.ROAD_ASSISTANCE',
    txt: 'CONTACT_US.ROAD_ASSISTANCE_FOLLOWUP',
    phone: settings.ROADSIDE_LINE,
    label: 'asistencia_vial',
  },
];

/** The insurer's telephone lines, the one for emergencies first, and its privacy notice. */
@Component({
  selector: 'app-contactanos',
  imports: [CallButtonComponent, HeaderComponent, IonContent, PhoneNumberPipe, TranslatePipe],
  styles: 'a { padding-block: 12px; color: var(--action); overflow-wrap: anywhere }',
  template: `
    <app-header [heading]="'CONTACT_US.TITLE' | translate" (back)="nav.home()" />
    <ion-content class="page">
      <h1>{{ 'CONTACT_US.QUESTION' | translate }}</h1>
      <div class="stack">
        @for (contact of contacts; track contact.label) {
          <article class="card">
            <hgroup>
              <h2>{{ contact.title | translate }}</h2>
              <p>{{ contact.txt | translate }}</p>
            </hgroup>
            <app-call-button
              size="small"
              [fill]="$first ? 'solid' : 'outline'"
              (click)="launchDialer(contact)"
            >
              {{ contact.phone | phoneNumber }}
            </app-call-button>
          </article>
        }
        <article class="card">
          <hgroup>
            <h2>{{ 'CONTACT_US.PRIVACY_NOTICE' | translate }}</h2>
            <p>{{ 'CONTACT_US.PRIVACY_NOTICE_TEXT' | translate }}</p>
            <a
              [href]="privacyNotice"
              (click)="$event.preventDefault(); pages.openOutside(privacyNotice)"
              >{{ privacyNotice }}</a
            >
          </hgroup>
        </article>
      </div>
    </ion-content>
  `,
})
export default class ContactanosPage {
  private readonly dialler = inject(Dialler);
  /**
   * Must be set before the constructor's body runs, because that already reports the view.
   */
  private readonly track = analytics({ screenName: 'contactanos', eventCategory: 'contactanos' });
  protected readonly nav = inject(Navigation);
  protected readonly pages = inject(WebPages);
  protected readonly contacts = CONTACTS;
  /**
   * Both the target and the visible text of the link. The template cancels the link's own
   * navigation and passes the address to `openOutside`, so the web view does not leave the app for
   * it.
   */
  protected readonly privacyNotice = settings.PRIVACY_NOTICE_URL;

  constructor() {
    this.track.view();
  }

  /**
   * The parameter's type is taken from `CONTACTS`, so a new field there is known here without a
   * second declaration.
   */
  protected launchDialer({ phone, label }: (typeof CONTACTS)[number]): void {
    // Reported before the call starts, so the click is counted whether or not a call comes of it.
    this.track.click(label, { eventAction: 'call' });
    this.dialler.call(phone);
  }
}
