import { TitleCasePipe } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import caretDownBold from '@phosphor-icons/core/bold/caret-down-bold.svg';
import type { Coverage } from '../../core/backend/poliza.service';
import { Language, TextKey } from '../../core/common/language';
import { useIcons } from '../../core/ui/icons';

useIcons({ caretDownBold });

const WITHOUT_SUM = ['Asistencia Vial', 'NEUMATICO', 'RINES'];

/** What a policy covers, each coverage to be unfolded. */
@Component({
  selector: 'app-coverages',
  imports: [IonIcon, TitleCasePipe, TranslatePipe],
  host: { class: 'stack' },
  template: `
    @for (coverage of coverages(); track $index) {
      <details class="card">
        <summary>
          <h2>{{ text(coverage, 'NAME') ?? coverage.cobertura | titlecase }}</h2>
          <ion-icon name="caret-down-bold" aria-hidden="true" />
        </summary>
        <dl class="data">
          <div>
            <dt>{{ 'POLICY_DETAIL.INSURED_SUM' | translate }}</dt>
            <dd>{{ sum(coverage) | translate }}</dd>
          </div>
          @if (coverage.cobertura !== 'Asistencia Vial') {
            <div>
              <dt>{{ 'POLICY_DETAIL.DEDUCTIBLE' | translate }}</dt>
              <dd>{{ coverage.deducible }}</dd>
            </div>
          }
        </dl>
        <p>{{ text(coverage, 'DESCRIPTION') ?? coverage.descripcion }}</p>
      </details>
    } @empty {
      <p class="card">{{ 'POLICY_DETAIL.NO_COVERAGES' | translate }}</p>
    }
  `,
})
export class CoveragesComponent {
  private readonly language = inject(Language);

  readonly coverages = input.required<Coverage[]>();

  /** "$ 250,000.00", or in words: some have no sum, others "VALOR COMERCIAL". */
  protected sum({ cobertura, sumaAseg }: Coverage): string {
    if (WITHOUT_SUM.includes(cobertura)) return 'POLICY_DETAIL.COVERED';
    return /^\d/.test(sumaAseg) ? `$ ${sumaAseg}` : sumaAseg;
  }

  /** Our own words for a coverage, where we have some. */
  protected text({ id }: Coverage, part: 'NAME' | 'DESCRIPTION'): string | undefined {
    const key = `COVERAGES.${id}.${part}` as TextKey;
    const text = this.language.text(key);
    return text === key ? undefined : text;
  }
}
