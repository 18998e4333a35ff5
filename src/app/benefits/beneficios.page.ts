import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import caretRightBold from '@phosphor-icons/core/bold/caret-right-bold.svg';
import giftDuotone from '@phosphor-icons/core/duotone/gift-duotone.svg';
import graduationCapDuotone from '@phosphor-icons/core/duotone/graduation-cap-duotone.svg';
import { Navigation } from '../core/common/navigation';
import { HeaderComponent } from '../core/ui/header.component';
import { useIcons } from '../core/ui/icons';
import { PictureComponent } from '../core/ui/picture.component';
import { task } from '../core/ui/task';
import { KybAccount } from './kyb-account';
import { KybService } from './kyb.service';

useIcons({ caretRightBold });

/** The list of benefits. Its one entry signs the user in to the platform, or leads to the registration. */
@Component({
  selector: 'app-beneficios',
  imports: [HeaderComponent, IonContent, IonIcon, IonSpinner, PictureComponent, TranslatePipe],
  styleUrl: './opener.scss',
  template: `
    <app-header [heading]="'BENEFITS.TITLE' | translate" (back)="nav.home()" />
    <ion-content class="page">
      <app-picture [icons]="picture" />
      <hgroup>
        <h1>{{ 'BENEFITS.HEADING' | translate }}</h1>
        <p>{{ 'BENEFITS.HEADER_SUBTITLE' | translate }}</p>
      </hgroup>
      <button class="card opener" [attr.aria-busy]="accessKyb.busy()" (click)="accessKyb()">
        <span [innerHTML]="'BENEFITS.KYB_TITLE' | translate"></span>
        <small>{{ 'BENEFITS.KYB_DESC' | translate }}</small>
        @if (accessKyb.busy()) {
          <ion-spinner aria-hidden="true" />
        } @else {
          <ion-icon name="caret-right-bold" aria-hidden="true" />
        }
      </button>
    </ion-content>
  `,
})
export default class BeneficiosPage {
  private readonly account = inject(KybAccount);
  private readonly platform = inject(KybService);
  protected readonly nav = inject(Navigation);
  protected readonly picture = useIcons({ giftDuotone, graduationCapDuotone });

  protected readonly accessKyb = task(
    async () => {
      const email = await this.account.email();
      return email ? this.platform.loginAsegurado(email) : undefined;
    },
    (signIn) =>
      signIn
        ? this.account.proceed(signIn, 'kyb')
        : this.nav.open('/kyb-registro', { origin: 'kyb' }),
    { failed: this.account.tellRefusal },
  );
}
