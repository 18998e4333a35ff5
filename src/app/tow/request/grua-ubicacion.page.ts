import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ChosenPlace, rememberPlace } from '../../claims/chosen-place';
import { askForPlace } from '../../claims/flow/ask-for-place';
import { queryContext, roadsideEvent } from '../../claims/flow/events';
import { PlacePickerComponent } from '../../claims/flow/place-picker.component';
import { MEXICO_CITY } from '../../claims/flow/points';
import { ReferenceFieldComponent } from '../../claims/flow/reference-field.component';
import { longAbsences } from '../../claims/long-absence';
import { kept, ReportInProgress } from '../../claims/report-in-progress';
import { analytics } from '../../core/analytics/analytics';
import { AlertsService } from '../../core/common/alerts.service';
import { Language } from '../../core/common/language';
import { addressWithQuery, Navigation } from '../../core/common/navigation';
import { MapComponent } from '../../core/maps/map.component';
import { Point } from '../../core/maps/maps';
import { PIN } from '../../core/maps/markers';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { FactsComponent } from '../../core/ui/facts.component';
import { HeaderComponent } from '../../core/ui/header.component';
import { MissingDataComponent } from '../../core/ui/missing-data.component';
import { StepTitleDirective } from '../../core/ui/step-title.directive';
import { task } from '../../core/ui/task';
import { whenShown } from '../../core/ui/when-shown';
import { WizardComponent } from '../../core/ui/wizard.component';
import { rememberDestination } from './destination';

/** Asks where the car is, then where it is to go, and shows both to be checked. */
@Component({
  selector: 'app-grua-ubicacion',
  imports: [
    FactsComponent,
    HeaderComponent,
    MapComponent,
    MissingDataComponent,
    PlacePickerComponent,
    ReferenceFieldComponent,
    StepTitleDirective,
    TranslatePipe,
    WizardComponent,
  ],
  styles: 'app-map { height: 260px; border-radius: var(--round) }',
  templateUrl: './grua-ubicacion.page.html',
})
export default class GruaUbicacionPage {
  private readonly alerts = inject(AlertsService);
  private readonly inProgress = inject(ReportInProgress);
  private readonly language = inject(Language);
  private readonly nav = inject(Navigation);
  private readonly store = inject(SecureStorageService);
  private readonly context = queryContext();
  private readonly track = analytics(() => roadsideEvent('seleccionar_ubicacion', this.context));
  private readonly picker = viewChild(PlacePickerComponent);

  protected readonly mexicoCity = MEXICO_CITY;
  protected readonly report = this.inProgress.current;
  protected readonly car = this.report.car;
  protected readonly stage = signal<'origin' | 'destination' | 'check'>('origin');
  protected readonly origin = this.report.origin;
  protected readonly destination = this.report.destination;
  protected readonly reference = kept('reference', '');
  protected readonly referenceD = kept('destinationReference', '');
  /** The map asks for the position again and again; only the first failure, and that of a retry, is told. */
  private isFailureTold = false;

  protected readonly overview = computed(() => {
    const from = this.origin()?.at;
    const to = this.destination()?.at;
    if (!from || !to) return undefined;
    const area = {
      north: Math.max(from.lat, to.lat),
      east: Math.max(from.lng, to.lng),
      south: Math.min(from.lat, to.lat),
      west: Math.min(from.lng, to.lng),
    };
    const markers = [
      { ...PIN, id: 'origin', at: from, name: this.language.text('ASSISTANCE_PAGES.ORIGIN') },
      {
        ...PIN,
        id: 'destination',
        at: to,
        name: this.language.text('ASSISTANCE_PAGES.DESTINATION'),
      },
    ];
    return { area, markers };
  });

  protected readonly defineAction = task(() => {
    const next = {
      origin: () => this.askForDestination(),
      destination: () => this.askForCheck(),
      check: () => this.openDetails(),
    };
    return next[this.stage()]();
  });

  private readonly showLocationErrorAlert = task(
    () =>
      this.alerts.ask(
        'ASSISTANCE_PAGES.LOCATION_ERROR_TITLE',
        'ASSISTANCE_PAGES.LOCATION_ERROR_MSG',
        [{ text: 'ASSISTANCE_PAGES.MANUAL_INPUT' }, { text: 'ASSISTANCE_PAGES.RETRY', main: true }],
        undefined,
        { mustAnswer: true },
      ),
    (choice) => {
      if (choice !== 'ASSISTANCE_PAGES.RETRY') return;
      this.isFailureTold = false;
      void this.picker()?.centerPosition();
    },
  );

  constructor() {
    this.track.view();
    const returns = longAbsences();
    whenShown(() => {
      this.backToOrigin();
      // The first map asks again for a place that the phone has told; the later ones only show it.
      const returned = returns.subscribe(() => {
        if (this.stage() === 'origin') return;
        this.report.returnToMap();
        this.backToOrigin();
      });
      return () => returned.unsubscribe();
    });
  }

  protected onLocated(position: Point | undefined): void {
    if (position || this.isFailureTold) return;
    this.isFailureTold = true;
    void this.showLocationErrorAlert();
  }

  protected moveTo(origin: ChosenPlace | undefined): void {
    this.report.moveTo(origin);
    if (origin) rememberPlace(this.store, origin.at);
    void this.inProgress.saveProgress(this.report, '/grua-ubicacion', 1);
  }

  protected async popPageView(): Promise<void> {
    if (this.stage() === 'origin') await this.nav.back();
    else if (this.stage() === 'destination') this.backToOrigin();
    else await this.askForDestination();
  }

  private backToOrigin(): void {
    this.stage.set('origin');
    if (!this.report.sending()) this.destination.set(undefined);
  }

  private async askForDestination(): Promise<void> {
    if (this.stage() === 'origin') {
      // The next view shows both places, so a typed address need not be shown on this map first.
      if ((await this.picker()?.lookUp()) === false) return;
      if (!this.origin()) return void askForPlace(this.alerts);
    }
    this.stage.set('destination');
    void this.alerts.tell('ASSISTANCE_PAGES.DESTINATION', 'ASSISTANCE_PAGES.ENTER_TOW_DESTINATION');
  }

  private async askForCheck(): Promise<void> {
    const isFound = await this.picker()?.lookUp();
    if (isFound === false || this.stage() !== 'destination') return; // the user may have gone back meanwhile
    const destination = this.destination();
    if (!destination)
      return void this.alerts.tell(
        'ASSISTANCE_PAGES.EMPTY_DESTINATION',
        'ASSISTANCE_PAGES.ENTER_DESTINATION',
      );
    rememberDestination(this.store, destination.at);
    this.stage.set('check');
    void this.alerts.tell('ASSISTANCE_PAGES.CHECK_LOCATIONS', 'ASSISTANCE_PAGES.CONFIRM_LOCATIONS');
  }

  private async openDetails(): Promise<void> {
    this.track.click('continuar');
    const query = { reference: this.reference(), referenceD: this.referenceD(), ...this.context };
    await this.inProgress.saveProgress(this.report, addressWithQuery('/grua-confirmar', query), 2);
    await this.nav.open('/grua-confirmar', query);
  }
}
