import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { Navigation } from '../../core/common/navigation';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { HeaderComponent } from '../../core/ui/header.component';
import { MissingDataComponent } from '../../core/ui/missing-data.component';
import { RejectedDocument, ReviewDrafts } from './review-drafts';
import { bareName, uploadChoice } from './upload-choice';

/** The reviewers' note on a rejected document, and the way to replace it. */
@Component({
  selector: 'app-comments-pending',
  imports: [HeaderComponent, IonButton, IonContent, IonFooter, MissingDataComponent, TranslatePipe],
  styles: 'h1, p { white-space: pre-line }',
  template: `
    <app-header
      [heading]="'COMMENTS_PENDING.TITLE' | translate"
      (close)="nav.backTo('/active-reports')"
    />
    @if (rejected(); as rejected) {
      <ion-content class="page">
        <h1>{{ rejected.item.descripcion }}</h1>
        @if (rejected.item.comentarios) {
          <p class="card" [textContent]="rejected.item.comentarios"></p>
        }
      </ion-content>
      @if (!rejected.viewOnly) {
        <ion-footer>
          <ion-button (click)="openOptionsUpload(rejected)">{{
            'COMMENTS_PENDING.UPLOAD_FILE' | translate
          }}</ion-button>
        </ion-footer>
      }
    } @else {
      <app-missing-data />
    }
  `,
})
export default class CommentsPendingPage {
  protected readonly nav = inject(Navigation);
  private readonly drafts = inject(ReviewDrafts);
  private readonly choose = uploadChoice();
  private readonly handed = toSignal(inject(DataBeahaviorService).$getKeyObjectComments, {
    requireSync: true,
  });

  protected readonly rejected = computed(() =>
    'item' in this.handed() ? (this.handed() as RejectedDocument) : undefined,
  );

  protected openOptionsUpload({ reporteCompleto, item }: RejectedDocument): void {
    this.choose(item, bareName, (upload) => {
      this.drafts.add(reporteCompleto, upload);
      if (this.nav.path === '/comments-pending') this.nav.back();
    });
  }
}
