/*
 * Lets the user move the place where help is expected, starting from the last place known for the
 * report. `originalCenter` loads that starting point and centres the map, while `newCenter` holds
 * what the user picks, so an untouched map is not taken for a choice. Saving goes through
 * `ClaimMover` and then stores the point under a key made from the report, where the next visit
 * finds it first. Both a finished save and the cancel button leave through `close`.
 */
import { Component, inject, input, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { ChosenPlace } from '../../claims/chosen-place';
import { roadsideEvents } from '../../claims/flow/events';
import { PlacePickerComponent } from '../../claims/flow/place-picker.component';
import { MEXICO_CITY, movedPlaceKey, toPoint } from '../../claims/flow/points';
import { ReferenceFieldComponent } from '../../claims/flow/reference-field.component';
import { ReporteService } from '../../claims/reporte.service';
import { analytics } from '../../core/analytics/analytics';
import { ColisionService } from '../../core/backend/colision.service';
import { AlertsService } from '../../core/common/alerts.service';
import { Navigation } from '../../core/common/navigation';
import { Point } from '../../core/maps/maps';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { HeaderComponent } from '../../core/ui/header.component';
import { load } from '../../core/ui/load';
import { LoadComponent } from '../../core/ui/load.component';
import { MainButtonComponent } from '../../core/ui/main-button.component';
import { MissingDataComponent } from '../../core/ui/missing-data.component';
import { resetOn } from '../../core/ui/reset-on';
import { task } from '../../core/ui/task';
import { ClaimMover } from './claim-mover';

/** Moves the place where a car waits for roadside help, and returns to the on-the-way screen that opened it. */
@Component({
  selector: 'app-editar-ubicacion',
  imports: [
    HeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    LoadComponent,
    MainButtonComponent,
    MissingDataComponent,
    PlacePickerComponent,
    ReferenceFieldComponent,
    TranslatePipe,
  ],
  template: `
    <app-header
      [heading]="'EDITAR_UBICACION.TITLE' | translate"
      (back)="close()"
      (close)="close()"
    />
    @if (report(); as report) {
      <ion-content class="page">
        <h1>{{ 'EDITAR_UBICACION.INSTRUCTIONS' | translate }}</h1>
        @if (originalCenter.value(); as around) {
          <app-place-picker
            placeholder="EDITAR_UBICACION.SEARCH_PLACEHOLDER"
            [around]="around"
            [locates]="false"
            [(place)]="newCenter"
          />
        } @else {
          <app-load [of]="originalCenter" />
        }
        <app-reference-field />
      </ion-content>
      <ion-footer>
        <app-main-button
          waiting="EDITAR_UBICACION.UPDATING"
          [busy]="save.busy()"
          (click)="save(report)"
        >
          {{ 'EDITAR_UBICACION.CONTINUE_BUTTON' | translate }}
        </app-main-button>
        <ion-button fill="outline" (click)="close()">
          {{ 'EDITAR_UBICACION.CANCEL_BUTTON' | translate }}
        </ion-button>
      </ion-footer>
    } @else {
      <app-missing-data />
    }
  `,
})
export default class EditarUbicacionPage {
  /**
   * Without a report the template shows the missing-data notice instead of the map and the
   * buttons.
   */
  readonly report = input<string>();

  private readonly alerts = inject(AlertsService);
  private readonly colision = inject(ColisionService);
  private readonly mover = inject(ClaimMover);
  private readonly nav = inject(Navigation);
  private readonly reporte = inject(ReporteService);
  private readonly store = inject(SecureStorageService);
  private readonly track = analytics(roadsideEvents('ajustador_editar_ubicacion'));

  /**
   * Loads again when `report` changes, and the map waits for the value.
   */
  protected readonly originalCenter = load({
    params: this.report,
    // A point saved by an earlier move wins over the dispatch's, which is then not asked at all.
    // For example, after a first move the page reopens around the moved point.
    loader: async ({ params: report }) =>
      (await this.store.getItem(movedPlaceKey(report))) ?? (await this.reportedPlace(report)),
  });
  /**
   * Undefined while the centre is still loading. A tap on save then has no text to look up and
   * goes on to the check for a chosen place.
   */
  private readonly picker = viewChild(PlacePickerComponent);
  /**
   * Starts empty for each report, so a place picked for one is not sent for the next.
   */
  protected readonly newCenter = resetOn<ChosenPlace | undefined>(this.report, undefined);

  /**
   * The result decides whether the page closes: false keeps it open for another try, true leaves
   * it.
   */
  protected readonly save = task(
    async (report: string) => {
      this.track.click('continuar');
      // What was typed is shown on the map first; the next tap saves.
      if ((await this.picker()?.lookUp()) !== undefined) return false;
      // Read after `lookUp`, since the user may have picked a place before or typed none at all.
      const to = this.newCenter()?.at;
      // The centre loaded at the start does not count as a choice, so saving without picking sends
      // nothing.
      if (!to)
        await this.alerts.toast('No has elegido una nueva ubicación', { ms: 5_000, button: 'Ok' });
      // `move` has already told the user about a refusal, so this just stops before anything is
      // stored.
      if (!to || !(await this.mover.move(report, to))) return false;
      // Written after the insurer has accepted, because the loader above prefers this value to
      // every other source.
      await this.store.setItem(movedPlaceKey(report), to);
      await this.alerts.toast('Ubicación actualizada exitosamente.', { ms: 10_000 });
      return true;
    },
    (isMoved) => isMoved && this.close(),
  );

  /**
   * The view is tracked once for each page instance, before the centre has loaded.
   */
  constructor() {
    this.track.view();
  }

  protected close(): Promise<void> {
    this.track.click('cancelar');
    return this.nav.back();
  }

  /** Only centres the map. When the dispatch does not answer, the place in the phone's record is good enough. */
  private async reportedPlace(report: string): Promise<Point> {
    // A failed call is logged and becomes undefined, so it leads to the phone's record just as an
    // answer without `mapaTelefonia` does.
    const info = await this.colision.getInfoXOLA(report).catch(console.warn);
    const place = info?.mapaTelefonia ?? (await this.reporte.read(report));
    // With the city as the last resort, the template gets a point to centre on even when neither
    // source has usable coordinates.
    return toPoint(place?.latitud, place?.longitud) ?? MEXICO_CITY;
  }
}
