/*
 * Lets the user pick a new place for an existing claim and saves it in steps that depend on each
 * other. The record watched for `report` supplies the point the picker opens around, while the
 * picked place is held apart in `place`. Saving first settles any typed text, then asks
 * `ClaimMover` to tell the insurer, and after its consent updates the remembered place and the
 * phone's record. The page goes back when the save yields true; a false result keeps the user here
 * with the choice intact.
 */
import { Component, computed, inject, input, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { ChosenPlace, rememberPlace } from '../../claims/chosen-place';
import { askForPlace } from '../../claims/flow/ask-for-place';
import { claimPolicyEvent } from '../../claims/flow/events';
import { PlacePickerComponent } from '../../claims/flow/place-picker.component';
import { MEXICO_CITY, samePoint, toPoint } from '../../claims/flow/points';
import { ReporteService } from '../../claims/reporte.service';
import { analytics } from '../../core/analytics/analytics';
import { AlertsService } from '../../core/common/alerts.service';
import { Navigation } from '../../core/common/navigation';
import { decimalText } from '../../core/maps/coordinates';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { HeaderComponent } from '../../core/ui/header.component';
import { MainButtonComponent } from '../../core/ui/main-button.component';
import { MissingDataComponent } from '../../core/ui/missing-data.component';
import { resetOn } from '../../core/ui/reset-on';
import { task } from '../../core/ui/task';
import { ClaimMover } from './claim-mover';

/** Moves the place of a claim that is followed on a map, and returns to that map. */
@Component({
  selector: 'app-cambiar-ubicacion',
  imports: [
    HeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    MainButtonComponent,
    MissingDataComponent,
    PlacePickerComponent,
    TranslatePipe,
  ],
  template: `
    <app-header [heading]="'CAMBIAR_UBICACION.TITLE' | translate" />
    @if (record()) {
      <ion-content class="page">
        <h1>{{ 'CAMBIAR_UBICACION.MOVE_PIN' | translate }}</h1>
        <app-place-picker [around]="claimPlace()" [(place)]="place" />
      </ion-content>
      <ion-footer>
        <app-main-button [busy]="save.busy()" (click)="save(report()!)">
          {{ 'CAMBIAR_UBICACION.SAVE' | translate }}
        </app-main-button>
        <ion-button fill="outline" (click)="nav.back()">
          {{ 'CAMBIAR_UBICACION.CANCEL' | translate }}
        </ion-button>
      </ion-footer>
    } @else if (record() === null) {
      <app-missing-data />
    }
  `,
})
export default class CambiarUbicacionPage {
  readonly report = input<string>();

  private readonly alerts = inject(AlertsService);
  private readonly mover = inject(ClaimMover);
  protected readonly nav = inject(Navigation);
  private readonly reporte = inject(ReporteService);
  private readonly state = inject(DataBeahaviorService);
  private readonly store = inject(SecureStorageService);

  /**
   * The template tells two empty states apart: null shows the missing-data notice, while undefined
   * shows nothing below the header.
   */
  protected readonly record = this.reporte.watch(this.report);
  /**
   * The record may change without its coordinates changing. Comparing with `samePoint` keeps the
   * old object then, so the picker is not handed a new centre. A record without a usable point
   * falls back to Mexico City.
   */
  protected readonly claimPlace = computed(
    () => toPoint(this.record()?.latitud, this.record()?.longitud) ?? MEXICO_CITY,
    { equal: samePoint },
  );
  /**
   * Undefined while the template shows no picker; `save` then reads the missing result of `lookUp`
   * as nothing left to settle.
   */
  private readonly picker = viewChild(PlacePickerComponent);
  /**
   * Undefined until a place is picked, and again when `report` changes, so that a place picked for
   * one claim cannot be saved to another.
   */
  protected readonly place = resetOn<ChosenPlace | undefined>(this.report, undefined);

  /**
   * Without a selected policy this yields that empty value instead of event fields. Claims of a
   * type other than 'colision' keep the category but have a null screen name.
   */
  private readonly track = analytics(() => {
    const policy = this.state.selectedPolicy();
    const isCollision = this.record()?.tipoReporte === 'colision';
    const screenName = isCollision ? 'reporte_de_colision_ajustador_editar_ubicacion' : null;
    const names = { eventCategory: 'reporte_de_colision', screenName };
    return policy && { ...names, ...claimPolicyEvent(policy, this.record()) };
  });

  protected readonly save = task(
    async (report: string) => {
      // Counted on every tap, including those that end below without a save.
      this.track.click('continuar');
      // What was typed is shown on the map first; the next tap saves.
      if ((await this.picker()?.lookUp()) !== undefined) return false;
      const to = this.place()?.at;
      // Not awaited: the save ends at once, and the button does not stay busy while the user is
      // being asked.
      if (!to) void askForPlace(this.alerts);
      // The insurer comes first. If it refuses, neither the remembered place nor the record is
      // touched, so the phone does not show a move that was not accepted.
      if (!to || !(await this.mover.move(report, to))) return false;
      rememberPlace(this.store, to);
      // Writes the coordinates through `decimalText`, as `ClaimMover` does for the insurer, so
      // both hold the same form of the point. It is awaited so that the record is updated before
      // the page goes back.
      await this.reporte.change(report, {
        latitud: decimalText(to.lat),
        longitud: decimalText(to.lng),
        changeLocation: '1',
      });
      return true;
    },
    (isMoved) => isMoved && this.nav.back(),
  );
}
