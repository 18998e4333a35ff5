import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { TextKey } from '../../core/common/language';
import { Navigation } from '../../core/common/navigation';
import { PhoneNumberPipe } from '../../core/common/pipes';
import { Dialler } from '../../core/platform/dialler';
import { WebPages } from '../../core/platform/web-pages';
import { CallButtonComponent } from '../../core/ui/call-button.component';
import { HeaderComponent } from '../../core/ui/header.component';
import { MainButtonComponent } from '../../core/ui/main-button.component';
import { Task } from '../../core/ui/task';
import { QrCodeComponent } from './qr-code.component';

export interface Partner {
  /** Its group in the dictionaries. */
  texts: 'MORSK_PAGE' | 'PMW_PAGE' | 'SORVELIN_PAGE' | 'VITAREL_PAGE';
  /** Its mark is `assets/beneficios/<name>-logo.svg`. */
  name: string;
  /** What the main button and the QR code open, or the task that finds the way there. */
  site: string | Task<[]>;
  cards: {
    text: string;
    picture?: { file: string; alt: string };
    hasQr?: boolean;
    phone?: string;
  }[];
  /** The header's cross returns to the page below, not to the home. */
  closesBack?: boolean;
}

/** The whole page of one partner's benefit. */
@Component({
  selector: 'app-partner',
  imports: [
    CallButtonComponent,
    HeaderComponent,
    IonContent,
    IonFooter,
    MainButtonComponent,
    PhoneNumberPipe,
    QrCodeComponent,
    TranslatePipe,
  ],
  templateUrl: './partner.component.html',
  styles: `
    :host {
      display: contents;
    }
    .logo {
      align-self: center;
      height: 64px;
    }
    .stack button {
      justify-self: center;
      width: 168px;
      padding: 0;
      background: none;
    }
  `,
})
export class PartnerComponent {
  readonly partner = input.required<Partner>();

  private readonly pages = inject(WebPages);
  protected readonly dialler = inject(Dialler);
  protected readonly nav = inject(Navigation);

  protected key(name: 'TITLE' | 'SUBTITLE' | 'ACTION_CONTINUE') {
    return `${this.partner().texts}.${name}` satisfies TextKey;
  }

  protected openUrl(): void {
    const { site } = this.partner();
    if (typeof site === 'string') this.pages.openOutside(site);
    else site();
  }

  /** The steps are numbered, so a text with a single bullet loses it. A text with several is a list and keeps them. */
  protected withoutLoneBullet(text: string): string {
    return text.replace(/^• (?!.*•)/, '');
  }
}
