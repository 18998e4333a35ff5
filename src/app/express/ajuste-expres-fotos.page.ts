import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ClaimEntries, keptFor } from '../claims/entries';
import { ExpressTrack, recordAtStep } from '../claims/flow/express-track';
import { getDocs, Photos, uploadList } from '../claims/flow/photo-slots';
import { PhotoStepComponent } from '../claims/flow/photo-step.component';
import { GruaService } from '../core/backend/grua.service';
import { Navigation } from '../core/common/navigation';
import { HeaderComponent } from '../core/ui/header.component';
import { MissingDataComponent } from '../core/ui/missing-data.component';
import { task } from '../core/ui/task';
import { ContactLinkComponent } from './contact-link.component';
import { getColision } from './damage-slots';
import { expressAnalytics } from './express-analytics';

const DOCUMENTS = { at: 2, slots: getDocs(), milestone: 'documentsSent' } as const;
const DAMAGE = { at: 3, slots: getColision(), milestone: 'damageSent' } as const;
type Part = typeof DOCUMENTS | typeof DAMAGE;
/** The name of the entry that holds the part to be sent next. */
const PART = 'photoPart';

/** The photos of an express adjustment, sent in two parts: the documents, then the damage. */
@Component({
  selector: 'app-ajuste-expres-fotos',
  imports: [
    ContactLinkComponent,
    HeaderComponent,
    MissingDataComponent,
    PhotoStepComponent,
    TranslatePipe,
  ],
  template: `
    <app-header
      [heading]="'AJUSTE_EXPRES.TITLE' | translate"
      [noBack]="part() === parts[0] || uploadPhotos.busy()"
      (back)="navigateFirstView()"
    />
    @for (shown of parts; track shown) {
      @if (record() && shown === part()) {
        <app-photo-step
          needsAny
          [at]="shown.at"
          [of]="3"
          [slots]="shown.slots"
          [quality]="60"
          [busy]="uploadPhotos.busy()"
          [hasFailed]="uploadPhotos.hasFailed()"
          [(photos)]="photos"
          (send)="uploadPhotos(report()!, shown)"
        >
          <app-contact-link [track]="track" />
        </app-photo-step>
      }
    }
    @if (record() === null) {
      <app-missing-data />
    }
  `,
})
export default class AjusteExpresFotosPage {
  readonly report = input<string>();

  private readonly entries = inject(ClaimEntries);
  private readonly express = inject(ExpressTrack);
  private readonly nav = inject(Navigation);
  private readonly grua = inject(GruaService);

  protected readonly parts = [DOCUMENTS, DAMAGE];
  protected readonly track = expressAnalytics('fotos');
  protected readonly record = recordAtStep(this.report, 5);
  protected readonly part = keptFor<Part>(this.report, PART, DOCUMENTS);
  protected readonly photos = keptFor<Photos>(this.report, 'photos', {});

  protected readonly uploadPhotos = task(
    async (report: string, part: Part) => {
      this.track.click('enviar_reporte');
      await this.grua.postImagesGrua(report, await uploadList(part.slots, this.photos()));
      await this.express.reach(report, part.milestone);
      // By now the page can be gone, or show another claim.
      if (part === DOCUMENTS) this.entries.of(report).entry<Part>(PART, DOCUMENTS).set(DAMAGE);
      return part;
    },
    (sent) => {
      if (sent === DOCUMENTS) return undefined;
      const query = { name: this.record()?.nameCond, report: this.report() };
      return this.nav.replaceAll('/seguir-ajuste-expres', query);
    },
  );

  constructor() {
    this.track.view();
  }

  protected navigateFirstView(): void {
    if (this.uploadPhotos.busy()) return;
    if (this.part() === DAMAGE) this.part.set(DOCUMENTS);
    else this.nav.home();
  }
}
