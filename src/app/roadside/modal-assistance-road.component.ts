import { Component, inject, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import caretRightBold from '@phosphor-icons/core/bold/caret-right-bold.svg';
import { analytics } from '../core/analytics/analytics';
import { AlertsService } from '../core/common/alerts.service';
import { Navigation } from '../core/common/navigation';
import { CloseButtonComponent } from '../core/ui/close-button.component';
import { useIcons } from '../core/ui/icons';
import { task } from '../core/ui/task';
import { after } from '../core/ui/timers';
import { pagesOf, Service, SERVICES } from '../claims/roadside-services';

useIcons({ caretRightBold });

const WAIT_MS = 4_000;

/** The sheet of the roadside services; a choice opens the start page of its request. */
@Component({
  selector: 'app-modal-assistance-road',
  imports: [CloseButtonComponent, IonIcon, IonItem, IonLabel, IonList, IonSpinner, TranslatePipe],
  template: `
    <div class="bar">
      <h2>{{ 'MODAL_ASSISTANCE_ROAD.TITLE' | translate }}</h2>
      <app-close-button (click)="clickWhenLoading.set(undefined); modals.dismiss()" />
    </div>
    <ion-list lines="none">
      @for (service of services; track service.key) {
        <ion-item button detail detailIcon="caret-right-bold" (click)="choose(service)">
          <ion-icon slot="start" [name]="icons[$index]" aria-hidden="true" />
          <ion-label>{{ service.label ?? service.header | translate }}</ion-label>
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

  protected readonly services = SERVICES;
  protected readonly icons = SERVICES.flatMap(({ icon }) => useIcons(icon));

  /** While the menu waits, it only notes the last tap. */
  private loading = true;
  protected readonly clickWhenLoading = signal<Service | undefined>(undefined);

  constructor() {
    this.track.view();
    after(WAIT_MS, () => {
      this.loading = false;
      const tapped = this.clickWhenLoading();
      return tapped && this.filterTypeAssistance(tapped);
    });
  }

  protected choose(service: Service): Promise<void> {
    if (!this.loading) return this.filterTypeAssistance(service);
    this.clickWhenLoading.set(service);
    return this.alerts.toast('ASSISTANCE_PAGES.CONSULTING_ASSISTANCES', { ms: 2_000 });
  }

  private readonly filterTypeAssistance = task(
    async (service: Service) => {
      this.track.click(service.event);
      await this.modals.dismiss();
      await this.nav.open(pagesOf(service).start, { asistencia: service.key });
    },
    undefined,
    { failed: () => this.alerts.showErrorAlert('ROADSIDE_ASSISTANCE.TITLE') },
  );
}
