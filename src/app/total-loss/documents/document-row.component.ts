import { booleanAttribute, Component, computed, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { TranslatePipe } from '@ngx-translate/core';
import checkBold from '@phosphor-icons/core/bold/check-bold.svg';
import exclamationMarkBold from '@phosphor-icons/core/bold/exclamation-mark-bold.svg';
import uploadSimpleBold from '@phosphor-icons/core/bold/upload-simple-bold.svg';
import { ChecklistItem } from '../../claims/total-loss/total-loss-record';
import { TextKey } from '../../core/common/language';
import { helpSheet } from '../../core/ui/help.component';
import { useIcons } from '../../core/ui/icons';
import { helpFor } from './document-help';

useIcons({ checkBold, exclamationMarkBold, uploadSimpleBold });

const LOOKS = {
  missing: { icon: 'upload-simple-bold', color: 'primary' },
  picked: { icon: 'check-bold', color: 'success' },
  rejected: { icon: 'exclamation-mark-bold', color: 'danger' },
  approved: { icon: 'check-bold', color: 'success' },
};

/** One document of the checklist: its name, where it stands, and its help. */
@Component({
  selector: 'app-document-row',
  imports: [IonButton, IonIcon, IonItem, TranslatePipe],
  host: { class: 'card' },
  styles: `
    :host {
      grid-template-columns: minmax(0, 1fr) auto;
      align-items: center;
      gap: 0;
      padding: 0 12px 0 0;
      overflow: hidden;
    }
    ion-item {
      --padding-start: 12px;
    }
    ion-item ion-icon[slot='start'] {
      margin-inline-end: 12px;
      padding: 10px;
      font-size: 20px;
      color: #fff;
      border-radius: 50%;
    }
    span {
      display: grid;
      padding-block: 12px;
      font: var(--font-strong);
      font-size: 1rem;
      overflow-wrap: anywhere;
    }
    :host ion-button {
      margin-top: 0;
    }
  `,
  template: `
    <ion-item lines="none" [button]="!readOnly()" (click)="readOnly() || opened.emit()">
      <ion-icon
        slot="start"
        aria-hidden="true"
        [name]="look().icon"
        [style.background]="'var(--ion-color-' + look().color + ')'"
      />
      <span>
        {{ item().descripcion }}
        @if (fileName()) {
          <small>{{ fileName() }}</small>
        }
        <small>{{ stateText() | translate }}</small>
      </span>
    </ion-item>
    @if (state() !== 'approved') {
      <ion-button
        fill="clear"
        size="small"
        [attr.aria-label]="'CHECK_DIGITAL.HELP_FOR' | translate: { name: item().descripcion }"
        (click)="help(item().descripcion, helpFor(item().clave))"
      >
        <ion-icon slot="icon-only" name="question-bold" aria-hidden="true" />
      </ion-button>
    }
  `,
})
export class DocumentRowComponent {
  readonly item = input.required<ChecklistItem>();
  readonly state = input.required<keyof typeof LOOKS>();
  readonly fileName = input<string>();
  readonly readOnly = input(false, { transform: booleanAttribute });
  readonly opened = output();

  protected readonly look = computed(() => LOOKS[this.state()]);
  protected readonly stateText = computed(
    () => `CHECK_DIGITAL.STATE.${this.state()}` satisfies TextKey,
  );
  protected readonly help = helpSheet();
  protected readonly helpFor = helpFor;
}
