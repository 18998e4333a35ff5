import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import caretRightBold from '@phosphor-icons/core/bold/caret-right-bold.svg';
import circleBold from '@phosphor-icons/core/bold/circle-bold.svg';
import clockBold from '@phosphor-icons/core/bold/clock-bold.svg';
import infoBold from '@phosphor-icons/core/bold/info-bold.svg';
import checkCircleDuotone from '@phosphor-icons/core/duotone/check-circle-duotone.svg';
import warningCircleDuotone from '@phosphor-icons/core/duotone/warning-circle-duotone.svg';
import { getProgress } from '../../claims/total-loss/total-loss-progress';
import { TotalLossRecord } from '../../claims/total-loss/total-loss-record';
import { Navigation } from '../../core/common/navigation';
import { useIcons } from '../../core/ui/icons';
import { task } from '../../core/ui/task';
import { Windows } from '../../core/ui/windows.service';
import { PolicyRecords } from '../../policies/records/policy-records.service';
import { Mark, rowsOf } from './grid';
import { ModalTotalLost } from './modal-total-lost.component';

useIcons({
  caretRightBold,
  checkCircleDuotone,
  circleBold,
  clockBold,
  infoBold,
  warningCircleDuotone,
});

const MARKS: Record<Mark, { icon: string; name: string; color?: string }> = {
  pending: { icon: 'circle-bold', name: 'TOTAL_LOST_GRID.PENDING' },
  waiting: { icon: 'clock-bold', name: 'TOTAL_LOST_GRID.WAITING' },
  done: { icon: 'check-circle-duotone', name: 'TOTAL_LOST_GRID.DONE', color: 'success' },
  attention: { icon: 'warning-circle-duotone', name: 'TOTAL_LOST_GRID.ATTENTION', color: 'danger' },
};

/** The steps of the procedure, and where the user stands. */
@Component({
  selector: 'app-index-grid-total-lost',
  imports: [IonButton, IonIcon, TranslatePipe],
  host: { class: 'stack' },
  styleUrl: './index-grid-total-lost.component.scss',
  template: `
    <div class="heading">
      <hgroup>
        <h1>{{ 'TOTAL_LOST_GRID.TITLE' | translate }}</h1>
        <p>{{ file().descripcionVehiculo }}</p>
      </hgroup>
      <ion-button
        fill="clear"
        size="small"
        [attr.aria-label]="'TOTAL_LOST_GRID.SUMMARY' | translate"
        (click)="openAlertData()"
      >
        <ion-icon slot="icon-only" name="info-bold" aria-hidden="true" />
      </ion-button>
    </div>
    @for (row of rows(); track row.title) {
      @let mark = marks[row.mark];
      <button
        [class.card]="row.opens"
        [disabled]="!row.opens"
        [attr.aria-current]="row.isCurrent ? 'step' : null"
        (click)="row.opens && nav.open(row.opens)"
      >
        <ion-icon
          [name]="mark.icon"
          [color]="mark.color"
          [attr.aria-label]="mark.name | translate"
        />
        <span>
          <strong>{{ row.title | translate }}</strong>
          <small>{{ row.text | translate }}</small>
        </span>
        @if (row.isCurrent) {
          <ion-icon name="caret-right-bold" aria-hidden="true" />
        }
      </button>
    }
  `,
})
export class IndexGridTotalLostComponent {
  readonly file = input.required<TotalLossRecord>();

  private readonly policies = inject(PolicyRecords);
  private readonly windows = inject(Windows);
  protected readonly nav = inject(Navigation);
  protected readonly marks = MARKS;

  protected readonly rows = computed(() =>
    rowsOf(this.file(), {
      indexStep: getProgress('indexStep'),
      doctosForm: getProgress('doctosForm'),
    }),
  );

  protected readonly openAlertData = task(async () => {
    const { reporte, poliza, inciso, fechaReporte, descripcionVehiculo } = this.file();
    const alias = (await this.policies.own({ poliza, inciso }))?.alias ?? '';
    await this.windows.sheet(ModalTotalLost, 'TOTAL_LOST_GRID.SUMMARY', {
      id: 'modalTotalLost',
      componentProps: { reporte, poliza, alias, fecha: fechaReporte, auto: descripcionVehiculo },
    });
  });
}
