import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { AlertsService } from '../../core/common/alerts.service';
import { CommonsFunctionsService } from '../../core/common/commons-functions.service';
import { writeDate } from '../../core/common/dates';
import { GraduallyPipe } from '../../core/ui/gradually.pipe';
import { HeaderComponent } from '../../core/ui/header.component';
import { load } from '../../core/ui/load';
import { LoadComponent } from '../../core/ui/load.component';
import { resetOn } from '../../core/ui/reset-on';
import { requireAccess, TrackingMarks } from '../access/tracking-marks';
import { CendrixService, TrackingLocation } from './cendrix.service';
import { LocationCardComponent } from './location-card.component';
import { placeOf } from './location-texts';

/** Where the chosen car was last, and where it moved before. */
@Component({
  selector: 'app-cendrix-locations',
  imports: [
    GraduallyPipe,
    HeaderComponent,
    IonContent,
    LoadComponent,
    LocationCardComponent,
    TranslatePipe,
  ],
  styles: 'p { margin: auto; padding: var(--gap); text-align: center }',
  template: `
    <app-header [heading]="'CENDRIX.TITLE' | translate" />
    <ion-content class="page">
      @if (car()) {
        <h1>Última ubicación registrada</h1>
        @if (last.failed()) {
          <div class="card">
            <app-load [of]="last" heading="ALERTS.COULD_NOT_GET_INFO" />
          </div>
        } @else {
          <app-location-card
            [location]="last.value() ?? undefined"
            [place]="lastPlace.value()"
            [date]="writeDate(last.value()?.fecha, 'yyyy-MM-dd')"
            [link]="'CENDRIX.SEE_MAP' | translate"
          >
            <p role="status">
              {{ (last.isLoading() ? 'COMMON.LOADING' : 'CENDRIX.NO_LOCATION') | translate }}
            </p>
          </app-location-card>
        }
        <h2>{{ 'CENDRIX.PREVIOUS_RECORDS' | translate }}</h2>
        @for (card of detections() | gradually; track card) {
          <app-location-card
            link="Ver mapa"
            [location]="card.location"
            [place]="card.place"
            [date]="card.location.fecha"
          />
        }
      }
    </ion-content>
  `,
})
export default class CendrixLocationsPage {
  private readonly alerts = inject(AlertsService);
  private readonly client = inject(CendrixService);
  private readonly common = inject(CommonsFunctionsService);
  private readonly marks = inject(TrackingMarks);

  protected readonly writeDate = writeDate;

  /** Undefined without access: nothing is asked or shown then. */
  protected readonly car = computed(() => {
    const policy = this.marks.car();
    if (!this.marks.access() || !policy) return undefined;
    const { poliza, inciso, vin } = policy;
    return [poliza, inciso, vin ?? ''] as const;
  });

  protected readonly last = load({
    params: this.car,
    loader: ({ params, abortSignal }) =>
      this.client.getLastSingleLocation(...params).catch((error: unknown) => {
        if (!abortSignal.aborted) void this.alerts.alrtGetInfoSrvError(error);
        throw error;
      }),
  });

  protected readonly lastPlace = load({
    params: () => this.last.value() ?? undefined,
    loader: ({ params }) => placeOf(params, this.common),
  });

  protected readonly detections = resetOn<{ location: TrackingLocation; place: string }[]>(
    this.car,
    [],
  );

  constructor() {
    requireAccess(this.car);
    load({
      params: this.car,
      loader: async ({ params, abortSignal }) => {
        // One card after the other: the geocoder refuses many requests at once.
        for (const location of await this.client.getRecordListLocation(...params)) {
          const place = await placeOf(location, this.common);
          if (abortSignal.aborted) return;
          this.detections.update((cards) => [...cards, { location, place }]);
        }
      },
    });
  }
}
