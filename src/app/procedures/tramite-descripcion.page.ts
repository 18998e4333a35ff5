import { Component, computed, inject, input, OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { TranslatePipe } from '@ngx-translate/core';
import { analytics } from '../core/analytics/analytics';
import { Language } from '../core/common/language';
import { ShippedDocuments } from '../core/common/shipped-documents';
import { HeaderComponent } from '../core/ui/header.component';
import { MainButtonComponent } from '../core/ui/main-button.component';
import { MissingDataComponent } from '../core/ui/missing-data.component';
import { task } from '../core/ui/task';
import { guideFor } from './guide';
import { TramiteDocumentosComponent } from './tramite-documentos.component';
import { TramiteProcesoComponent } from './tramite-proceso.component';

/** The steps and the documents of the chosen procedure. */
@Component({
  selector: 'app-tramite-descripcion',
  imports: [
    HeaderComponent,
    IonContent,
    IonFooter,
    IonLabel,
    IonSegment,
    IonSegmentButton,
    MainButtonComponent,
    MissingDataComponent,
    TramiteDocumentosComponent,
    TramiteProcesoComponent,
    TranslatePipe,
  ],
  template: `
    @let title = language.text(nameHeader() || 'TAB2.TITLE');
    <app-header [heading]="title" />
    @if (guide(); as guide) {
      <ion-content class="page">
        <hgroup>
          <h1>{{ language.text(seccion() || titulo() || title) }}</h1>
          @if (details()) {
            <p>{{ details() }}</p>
          }
        </hgroup>
        @if (guide.recuerda) {
          <aside class="card" role="note">
            <p>
              <strong>{{ 'TAB2.REMEMBER' | translate }}</strong>
              {{ 'TAB2.REMEMBER_MESSAGE' | translate }}
            </p>
          </aside>
        }
        <ion-segment value="proceso" (ionChange)="segment.set($event.detail.value)">
          <ion-segment-button value="proceso"
            ><ion-label>{{ 'TAB2.PROCESS' | translate }}</ion-label></ion-segment-button
          >
          <ion-segment-button value="documentos"
            ><ion-label>{{ 'TAB2.DOCUMENTS' | translate }}</ion-label></ion-segment-button
          >
        </ion-segment>
        @if (segment() === 'proceso') {
          <app-tramite-proceso [guide]="guide" />
        } @else {
          <app-tramite-documentos [guide]="guide" />
        }
      </ion-content>
      @if (guide.download && segment() === 'documentos') {
        <ion-footer>
          <app-main-button waiting="COMMON.LOADING" [busy]="descarga.busy()" (click)="descarga()">
            {{ 'TAB2.DOWNLOAD' | translate }}
          </app-main-button>
        </ion-footer>
      }
    } @else {
      <app-missing-data />
    }
  `,
})
export default class TramiteDescripcionPage implements OnInit {
  readonly nameHeader = input<string>();
  readonly tramite = input<string>();
  readonly seccion = input<string>();
  readonly titulo = input<string>();
  readonly subtitulo = input<string>();

  private readonly documents = inject(ShippedDocuments);
  private readonly track = analytics(() => this.guide()?.view);
  protected readonly language = inject(Language);
  protected readonly segment = signal<unknown>('proceso');
  protected readonly guide = computed(() =>
    guideFor({
      tramite: this.tramite(),
      seccion: this.seccion(),
      titulo: this.titulo(),
      subtitulo: this.subtitulo(),
    }),
  );

  /** The user's choices after the first, which is the page's heading. */
  protected readonly details = computed(() =>
    [this.seccion(), this.titulo(), this.subtitulo()]
      .flatMap((key) => (key ? this.language.text(key) : []))
      .slice(1)
      .join(' · '),
  );

  protected readonly descarga = task(async () => {
    this.track.click('descargar', { eventCategory: 'descargar', eventAction: 'download' });
    await this.documents.openAfterWait('RequisitosTramite.pdf');
  });

  ngOnInit(): void {
    this.track.view();
  }
}
