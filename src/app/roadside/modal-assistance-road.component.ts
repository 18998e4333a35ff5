import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import caretRightBold from '@phosphor-icons/core/bold/caret-right-bold.svg';
import xBold from '@phosphor-icons/core/bold/x-bold.svg';
import carBatteryDuotone from '@phosphor-icons/core/duotone/car-battery-duotone.svg';
import gasPumpDuotone from '@phosphor-icons/core/duotone/gas-pump-duotone.svg';
import keyDuotone from '@phosphor-icons/core/duotone/key-duotone.svg';
import tireDuotone from '@phosphor-icons/core/duotone/tire-duotone.svg';
import truckDuotone from '@phosphor-icons/core/duotone/truck-duotone.svg';
import { analytics } from '../core/analytics/analytics';
import { AlertsService } from '../core/common/alerts.service';
import { Navigation } from '../core/common/navigation';
import { useIcons } from '../core/ui/icons';
import { task } from '../core/ui/task';
import { after } from '../core/ui/timers';

useIcons({
  carBatteryDuotone,
  caretRightBold,
  gasPumpDuotone,
  keyDuotone,
  tireDuotone,
  truckDuotone,
  xBold,
});

const WAIT_MS = 4_000;

type Tile = { key: string; event: string };

/** The sheet of the five roadside services; a choice opens the start page of its request. */
@Component({
  selector: 'app-modal-assistance-road',
  imports: [IonButton, IonIcon, IonItem, IonLabel, IonList, IonSpinner, TranslatePipe],
  styles: '.bar ion-button { margin-inline-end: -12px }',
  template: `
    <div class="bar">
      <h2>{{ 'MODAL_ASSISTANCE_ROAD.TITLE' | translate }}</h2>
      <ion-button
        class="in-toolbar"
        fill="clear"
        [attr.aria-label]="'COMMON.CLOSE' | translate"
        (click)="clickWhenLoading.set(undefined); modals.dismiss()"
      >
        <ion-icon slot="icon-only" name="x-bold" aria-hidden="true" />
      </ion-button>
    </div>
    <ion-list lines="none">
      @for (service of services; track service.key) {
        <ion-item button detail detailIcon="caret-right-bold" (click)="choose(service)">
          <ion-icon slot="start" [name]="service.icon + '-duotone'" aria-hidden="true" />
          <ion-label>{{ service.label | translate }}</ion-label>
          @if (clickWhenLoading() === service) {
            <ion-spinner slot="end" aria-hidden="true" />
          }
        </ion-item>
      }
    </ion-list>
  `,
})
export class ModalAssistanceRoadComponent {
  private readonly track = analytics({
    screenName: 'asistencia_vial_menu',
    eventCategory: 'asistencia_vial',
  });
  private readonly alerts = inject(AlertsService);
  private readonly nav = inject(Navigation);
  protected readonly modals = inject(ModalController);

  protected readonly services = [
    { key: '1', label: 'ASSISTANCE_PAGES.TOW_TRUCK', icon: 'truck', event: 'grua' },
    { key: '3', label: 'ASSISTANCE_PAGES.LOCKSMITH', icon: 'key', event: 'cerrajero' },
    { key: '4', label: 'ASSISTANCE_PAGES.GASOLINE', icon: 'gas-pump', event: 'gasolina' },
    { key: '2', label: 'ASSISTANCE_PAGES.TIRE_CHANGE', icon: 'tire', event: 'cambio_de_llanta' },
    {
      key: '5',
      label: 'ASSISTANCE_PAGES.JUMPSTART',
      icon: 'car-battery',
      event: 'paso_de_corriente',
    },
  ];

  /** While the menu waits, it only notes the last tap. */
  private loading = true;
  protected readonly clickWhenLoading = signal<Tile | undefined>(undefined);

  constructor() {
    this.track.view();
    after(WAIT_MS, () => {
      this.loading = false;
      const tapped = this.clickWhenLoading();
      return tapped && this.filterTypeAssistance(tapped);
    });
  }

  protected choose(service: Tile): Promise<void> {
    if (!this.loading) return this.filterTypeAssistance(service);
    this.clickWhenLoading.set(service);
    return this.alerts.toast('ASSISTANCE_PAGES.CONSULTING_ASSISTANCES', { ms: 2_000 });
  }

  private readonly filterTypeAssistance = task(
    async ({ key, event }: Tile) => {
      this.track.click(event);
      await this.modals.dismiss();
      const start = key === '1' ? '/reporte-grua' : '/reporte-asistencia';
      await this.nav.open(start, { asistencia: key });
    },
    undefined,
    { failed: () => this.alerts.showErrorAlert('Asistencia') },
  );
}
