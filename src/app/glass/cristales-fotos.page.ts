import { Component, computed, inject, input, OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { keptFor } from '../claims/entries';
import { ExpressTrack, recordAtStep } from '../claims/flow/express-track';
import { getDocs, Photos, uploadList } from '../claims/flow/photo-slots';
import { PhotoStepComponent } from '../claims/flow/photo-step.component';
import { GruaService } from '../core/backend/grua.service';
import { Address, Navigation } from '../core/common/navigation';
import { HeaderComponent } from '../core/ui/header.component';
import { MissingDataComponent } from '../core/ui/missing-data.component';
import { task } from '../core/ui/task';
import { glassClaimAnalytics } from './glass-analytics';
import { expressSteps, paneSlots } from './panes';

/** The photos of a glass claim: first the documents, then the broken panes. All are sent together at the end. */
@Component({
  selector: 'app-cristales-fotos',
  imports: [HeaderComponent, MissingDataComponent, PhotoStepComponent, TranslatePipe],
  template: `
    <app-header
      [heading]="'CRISTALES.TITLE' | translate"
      [noBack]="!showsPanes() || uploadPhotos.busy()"
      (back)="navigateFirstView()"
    />
    @if (record() === null) {
      <app-missing-data />
    } @else if (showsPanes()) {
      <app-photo-step
        [at]="3"
        [of]="steps()"
        [slots]="panes()"
        [busy]="uploadPhotos.busy()"
        [hasFailed]="uploadPhotos.hasFailed()"
        [(photos)]="photos"
        (send)="uploadPhotos(report()!)"
      />
    } @else if (record()) {
      <app-photo-step
        [at]="2"
        [of]="steps()"
        [slots]="documents"
        [busy]="navigateLastView.busy()"
        [(photos)]="photos"
        (send)="navigateLastView(report()!)"
      />
    }
  `,
})
export default class CristalesFotosPage implements OnInit {
  readonly report = input<string>();
  readonly nameCond = input<string>();

  private readonly express = inject(ExpressTrack);
  private readonly nav = inject(Navigation);
  private readonly grua = inject(GruaService);
  private readonly trackDocuments = glassClaimAnalytics('fotos', this.report);
  private readonly trackPanes = glassClaimAnalytics('fotos_adicionales', this.report);

  protected readonly record = recordAtStep(this.report, 5);
  protected readonly steps = computed(() => expressSteps(this.record()?.wind));
  protected readonly documents = getDocs();
  protected readonly panes = computed(() => paneSlots(this.record()?.cristales ?? []));
  protected readonly showsPanes = keptFor(this.report, 'showsPanes', false);
  protected readonly photos = keptFor<Photos>(this.report, 'photos', {});

  protected readonly navigateLastView = task(
    (report: string) => {
      this.trackPanes.view();
      this.trackDocuments.click('enviar_reporte');
      return this.express.reach(report, 'glassDocumentsTaken');
    },
    () => this.showsPanes.set(true),
  );

  protected readonly uploadPhotos = task(
    async (report: string): Promise<Address> => {
      this.trackPanes.click('enviar_reporte');
      const hasWindshield = this.record()?.wind === '1';
      const list = await uploadList([...this.panes(), ...this.documents], this.photos());
      await this.grua.postImagesGrua(report, list);
      await this.express.reach(report, 'glassPhotosSent');
      await this.express.reach(
        report,
        hasWindshield ? 'glassWithWindshield' : 'glassWithoutWindshield',
      );
      return hasWindshield ? '/reparacion-cristales' : '/seguir-cristales';
    },
    (next) => this.nav.replaceAll(next, { name: this.nameCond(), report: this.report() }),
  );

  ngOnInit(): void {
    this.trackDocuments.view();
  }

  protected navigateFirstView(): void {
    if (this.uploadPhotos.busy()) return;
    if (this.showsPanes()) this.showsPanes.set(false);
    else this.nav.home();
  }
}
