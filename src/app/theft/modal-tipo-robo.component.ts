import { Component, inject } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import caretRightBold from '@phosphor-icons/core/bold/caret-right-bold.svg';
import { Navigation } from '../core/common/navigation';
import { useIcons } from '../core/ui/icons';

useIcons({ caretRightBold });

/** Asks which kind of theft it was; a sheet over the choice of the policy, and a page of its own. */
@Component({
  selector: 'app-modal-tipo-robo',
  imports: [IonItem, IonLabel, IonList, TranslatePipe],
  styles: 'ion-label h3 { font: var(--font-strong) }',
  template: `
    <small>{{ 'ROBO.REPORT' | translate }}</small>
    <h2>{{ 'ROBO.WHAT_TYPE_OF_THEFT' | translate }}</h2>
    <ion-list lines="none">
      @for (kind of kinds; track kind.tipoRobo) {
        <ion-item button detail detailIcon="caret-right-bold" (click)="goToRoboPage(kind.tipoRobo)">
          <ion-label class="ion-text-wrap">
            <h3>{{ kind.name | translate }}</h3>
            <p>{{ kind.text | translate }}</p>
          </ion-label>
        </ion-item>
      }
    </ion-list>
  `,
})
export class ModalTipoRoboPage {
  private readonly modals = inject(ModalController);
  private readonly nav = inject(Navigation);

  protected readonly kinds = [
    { tipoRobo: 'roboParcial', name: 'ROBO.PARTIAL_THEFT', text: 'ROBO.PARTIAL_THEFT_DESC' },
    { tipoRobo: 'roboTotal', name: 'ROBO.TOTAL_ROBO', text: 'ROBO.TOTAL_THEFT_DESC' },
  ];

  protected async goToRoboPage(tipoRobo: string): Promise<void> {
    await this.modals.dismiss().catch(() => false);
    await this.nav.open('/robo', { tipoRobo });
  }
}
