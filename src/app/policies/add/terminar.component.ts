import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import sealCheckDuotone from '@phosphor-icons/core/duotone/seal-check-duotone.svg';
import shieldCheckDuotone from '@phosphor-icons/core/duotone/shield-check-duotone.svg';
import { AnalyticsEventsService } from '../../core/analytics/analytics-events.service';
import { useIcons } from '../../core/ui/icons';
import { PictureComponent } from '../../core/ui/picture.component';

useIcons({ sealCheckDuotone, shieldCheckDuotone });

const screenName = 'mis_polizas_agregar_exito';

/** A policy was linked. */
@Component({
  selector: 'app-terminar',
  imports: [IonButton, IonContent, IonFooter, PictureComponent, TranslatePipe],
  styles: '.lines { white-space: pre-line }',
  template: `
    <ion-content class="page">
      <section class="state">
        <h1>{{ 'ADD_POLICY.POLICY_ADDED_TITLE' | translate }}</h1>
        <app-picture color="success" [icons]="['seal-check-duotone', 'shield-check-duotone']" />
        <h2>{{ 'ADD_POLICY.NEW_POLICY' | translate }}</h2>
        <p>{{ 'ADD_POLICY.POLICY_NUMBER_LABEL' | translate: { policy: poliza() } }}</p>
        <p class="lines">{{ message() }}</p>
      </section>
    </ion-content>
    <ion-footer>
      <ion-button (click)="closeModal()">{{ 'ADD_POLICY.FINISH' | translate }}</ion-button>
      <ion-button fill="clear" (click)="agregarPoliza()">
        {{ 'ADD_POLICY.ADD_ANOTHER_POLICY' | translate }}
      </ion-button>
    </ion-footer>
  `,
})
export class TerminarComponent implements OnInit {
  /** From the address; the last two, as JSON, are for analytics only. */
  readonly poliza = input('');
  readonly nombre = input('');
  readonly registerPolicy = input<string>();
  readonly detailPolicy = input<string>();

  private readonly nav = inject(NavController);
  private readonly analytics = inject(AnalyticsEventsService);
  private readonly translate = inject(TranslateService);

  /** The text's line break is the only markup in it: the name is plain text. */
  protected readonly message = computed(() =>
    this.translate
      .instant('ADD_POLICY.ADD_POLICY_SUCCESS_MESSAGE', { name: this.nombre().split(' ')[0] })
      .replace('<br>', '\n'),
  );

  ngOnInit(): void {
    this.analytics.trackScreenView({
      screenName,
      eventProduct: textOf(this.registerPolicy(), 'poliza'),
      eventProductDetail: textOf(this.detailPolicy(), 'descripcionAuto'),
    });
  }

  protected closeModal(): void {
    this.track('terminar');
    this.nav.navigateRoot('/menu/tabs/tab3/1');
  }

  protected agregarPoliza(): void {
    this.track('agregar_otra_poliza');
    this.nav.navigateForward('/agregar-poliza', { replaceUrl: true });
  }

  private track(eventLabel: string): void {
    this.analytics.trackClickEvent({
      eventCategory: 'poliza',
      eventAction: 'click',
      eventLabel,
      screenName,
    });
  }
}

/** One text of an object given as JSON; empty when there is none, since anybody can write an address. */
function textOf(json: string | undefined, field: string): string {
  try {
    const value = JSON.parse(json ?? '')?.[field];
    return typeof value === 'string' ? value : '';
  } catch {
    return '';
  }
}
