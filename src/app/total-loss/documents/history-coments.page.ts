import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { ReportsStore } from '../../claims/total-loss/reports.store';
import { Navigation } from '../../core/common/navigation';
import { HeaderComponent } from '../../core/ui/header.component';
import { reviewNotes } from './review-notes';

/** What the reviewers and the insured have written to each other. */
@Component({
  selector: 'app-history-coments',
  imports: [HeaderComponent, IonContent, TranslatePipe],
  styles: `
    article {
      display: grid;
      justify-items: start;
      gap: 4px;
    }
    p {
      max-width: 88%;
      padding: 12px var(--gap);
      color: var(--ink);
      background: var(--line);
      border-radius: var(--round-s);
      white-space: pre-line;
    }
    .own {
      justify-items: end;
    }
    .own p {
      color: #fff;
      background: var(--action);
    }
  `,
  template: `
    <app-header
      [heading]="'HISTORY_COMMENTS.TITLE' | translate"
      (close)="nav.backTo('/active-reports')"
    />
    <ion-content class="page">
      <h1>{{ 'HISTORY_COMMENTS.TITLE' | translate }}</h1>
      <section class="card" tabindex="0">
        @for (note of notes(); track $index) {
          <article [class.own]="note.own">
            <small
              ><b>{{ note.fecha }}</b></small
            >
            <p [textContent]="note.comentario"></p>
            <small>{{ note.hora }}</small>
          </article>
        }
      </section>
    </ion-content>
  `,
})
export default class HistoryComentsPage {
  protected readonly nav = inject(Navigation);
  private readonly file = inject(ReportsStore).file;
  protected readonly notes = computed(() => reviewNotes(this.file()?.comentarios ?? []));
}
