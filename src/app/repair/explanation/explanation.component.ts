import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { CommonsFunctionsService } from '../../core/common/commons-functions.service';
import { HeaderComponent } from '../../core/ui/header.component';
import { HelpButtonComponent } from '../../core/ui/help.component';
import { MissingDataComponent } from '../../core/ui/missing-data.component';
import { toView } from '../../core/ui/notice-body';
import { PictureComponent } from '../../core/ui/picture.component';
import { CurrentRepair } from '../current-repair';
import { ActionsComponent } from './actions.component';
import { DeliverContactComponent } from './deliver-contact.component';
import { Explain, Line, present, withFacts, Words } from './explanation';
import { WordsPipe } from './words.pipe';

const lineView = (line: Line): { words?: Words; label?: string; dates?: string[] } =>
  typeof line === 'string' || Array.isArray(line) ? { words: line } : 'dates' in line ? line : {};

/** A whole page that explains the current repair: `<app-explanation header="KEY" [explain]="explain" />` */
@Component({
  selector: 'app-explanation',
  imports: [
    ActionsComponent,
    DeliverContactComponent,
    HeaderComponent,
    HelpButtonComponent,
    IonContent,
    MissingDataComponent,
    PictureComponent,
    TranslatePipe,
    WordsPipe,
  ],
  templateUrl: './explanation.component.html',
  styleUrl: './explanation.component.scss',
})
export class ExplanationComponent {
  /** The key of the header's title; left out when the screen shows its own header. */
  readonly header = input<string>();
  readonly explain = input.required<Explain>();

  private readonly common = inject(CommonsFunctionsService);
  private readonly record = inject(CurrentRepair).record;

  protected readonly view = computed(() => {
    const record = this.record();
    const explanation = record && this.explain()(withFacts(record, this.common));
    if (!explanation) return undefined;
    const { picture, params, overline, title, lines, payment, contacts, actions } = explanation;
    const { icons, params: escaped } = toView({ picture, params, title: '' });
    return {
      icons,
      params: escaped,
      overline,
      title,
      lines: present(lines).map(lineView),
      paymentLines: payment ? present(payment.lines) : [],
      amounts: payment ? present(payment.amounts).filter(({ value }) => value) : [],
      contacts: present(contacts),
      actions: present(actions),
    };
  });
}
