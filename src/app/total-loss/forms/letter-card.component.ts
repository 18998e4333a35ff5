/*
 * Folds a letter's greeting, text and download button into a card that can be opened and closed.
 * The button first checks the whole form and only then runs the letter's own download, while a
 * parent can call `demand` to open the card and bring it into view. Whether the success line shows
 * is asked of the letter, which compares the current data with those last downloaded, so an edit
 * in the form hides it again.
 */
import { Component, ElementRef, inject, input, viewChild } from '@angular/core';
import { FieldTree } from '@angular/forms/signals';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import caretDownBold from '@phosphor-icons/core/bold/caret-down-bold.svg';
import { OneLinePipe } from '../../core/common/pipes';
import { useIcons } from '../../core/ui/icons';
import { MainButtonComponent } from '../../core/ui/main-button.component';
import { Dialog, dialogs } from './dialogs.component';
import { CrmLetter } from './requests';

useIcons({ caretDownBold });

/** The card at the end of a form that offers the letter made from it. Texts are dictionary keys. */
@Component({
  selector: 'app-letter-card',
  imports: [IonIcon, MainButtonComponent, OneLinePipe, TranslatePipe],
  styles: '.status { margin-top: 12px; width: fit-content }',
  template: `
    <details #card class="card">
      <summary>
        <h3>{{ heading() | translate | oneLine }}</h3>
        <ion-icon name="caret-down-bold" aria-hidden="true" />
      </summary>
      <p>
        <strong>{{ name() || ('TOTAL_LOST_ADVICE.HELLO' | translate) }},</strong>
        {{ text() | translate }}
      </p>
      <div>
        <app-main-button
          fill="outline"
          waiting="COMMON.LOADING"
          [busy]="letter().download.busy()"
          (click)="downloadDocument()"
        >
          {{ button() | translate }}
        </app-main-button>
      </div>
      @if (letter().isDownloaded()) {
        <p class="status good" role="status">{{ 'INIT_PROCEDURE.DOWNLOADED' | translate }}</p>
      }
    </details>
  `,
})
export class LetterCardComponent {
  readonly letter = input.required<CrmLetter>();
  readonly form = input.required<FieldTree<unknown>>();
  readonly name = input.required<string>();
  readonly heading = input.required<string>();
  readonly text = input.required<string>();
  readonly button = input.required<string>();

  private readonly card = viewChild.required<ElementRef<HTMLDetailsElement>>('card');
  /**
   * Needed to climb to the enclosing form element, which a parent draws and this template cannot
   * reach.
   */
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly showDialog = dialogs();

  /** Says that the letter comes first, and leads to its button. */
  async demand(dialog: Dialog): Promise<void> {
    const card = this.card().nativeElement;
    // A closed card hides its button, so it opens before the scroll below measures where the
    // middle is.
    card.open = true;
    await this.showDialog(dialog);
    card.scrollIntoView({ block: 'center' });
  }

  protected async downloadDocument(): Promise<void> {
    // The first call reads the input, the second the state of the form's root field.
    const form = this.form()();
    form.markAsTouched();
    // `invalid` is still false while an asynchronous check is pending, so only errors already
    // known stop the download.
    if (!form.invalid()) return this.letter().download();
    await this.showDialog('incomplete');
    // Takes the first marked element in document order; without a form or a marked field nothing
    // scrolls.
    this.host.closest('form')?.querySelector('.ng-invalid')?.scrollIntoView({ block: 'center' });
  }
}
