import { TitleCasePipe } from '@angular/common';
import { Component, DestroyRef, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import storefrontDuotone from '@phosphor-icons/core/duotone/storefront-duotone.svg';
import { ExpressTrack } from '../claims/flow/express-track';
import { ifRefused } from '../core/backend/refusal';
import { AlertsService } from '../core/common/alerts.service';
import { Language } from '../core/common/language';
import { Navigation } from '../core/common/navigation';
import { SecureStorageService } from '../core/stores/secure-storage.service';
import { useIcons } from '../core/ui/icons';
import { MainButtonComponent } from '../core/ui/main-button.component';
import { PictureComponent } from '../core/ui/picture.component';
import { task } from '../core/ui/task';
import { chosenShopKey, CristalesService, GlassShop } from './cristales.service';
import { ShopAddressPipe } from './shop-address';

useIcons({ storefrontDuotone });

/** Confirms the chosen shop and shows the insurer's answer. Its buttons close it with `{ dismissed: true }`. */
@Component({
  selector: 'app-modal-cristalera',
  imports: [
    IonButton,
    MainButtonComponent,
    PictureComponent,
    ShopAddressPipe,
    TitleCasePipe,
    TranslatePipe,
  ],
  template: `
    <h2>{{ 'MODAL_CRISTALERA.TITLE' | translate }}</h2>
    <app-picture [icons]="['storefront-duotone']" />
    @if (responseService(); as answer) {
      <p role="alert">{{ answer | titlecase }}</p>
      <ion-button (click)="goToDashboard()">{{
        'MODAL_CRISTALERA.ACCEPT_BUTTON' | translate
      }}</ion-button>
    } @else {
      <hgroup>
        <h3>{{ windowDetail().sucursal | titlecase }}</h3>
        <p>{{ windowDetail() | shopAddress }}</p>
      </hgroup>
      <app-main-button [busy]="enviarCristalera.busy()" (click)="enviarCristalera()">
        {{ 'MODAL_CRISTALERA.ACCEPT_BUTTON' | translate }}
      </app-main-button>
      <ion-button fill="outline" [disabled]="enviarCristalera.busy()" (click)="closePop()">
        {{ 'MODAL_CRISTALERA.CHANGE_BUTTON' | translate }}
      </ion-button>
    }
  `,
})
export class ModalCristaleraComponent {
  readonly windowDetail = input.required<GlassShop & { reporte: string }>();

  private readonly alerts = inject(AlertsService);
  private readonly cristales = inject(CristalesService);
  private readonly express = inject(ExpressTrack);
  private readonly language = inject(Language);
  private readonly life = inject(DestroyRef);
  private readonly modals = inject(ModalController);
  private readonly nav = inject(Navigation);
  private readonly store = inject(SecureStorageService);

  /** The insurer's answer, whether it took the shop or refused it. */
  protected readonly responseService = signal('');

  protected readonly enviarCristalera = task(async () => {
    const { reporte, ...shop } = this.windowDetail();
    const { claveCristalera, claveSucursal } = shop;
    const answer = await this.cristales
      .enviarCristalera({ claveCristalera, claveSucursal, reporte })
      .then(
        async (confirmation) => {
          await this.store.setItem(chosenShopKey(reporte), shop);
          await this.express.reach(reporte, 'glassShopChosen');
          return confirmation || this.language.text('MODAL_CRISTALERA.ASSIGNED');
        },
        ifRefused(({ mensaje }) => mensaje || this.language.text('COMMON.TRY_LATER')),
      );
    // The phone's back button closes the window also during the request.
    if (this.life.destroyed) await this.alerts.tell('MODAL_CRISTALERA.TITLE', answer);
    else this.responseService.set(answer);
  });

  protected closePop(): void {
    void this.modals.dismiss({ dismissed: true });
  }

  protected goToDashboard(): void {
    this.closePop();
    this.nav.home();
  }
}
