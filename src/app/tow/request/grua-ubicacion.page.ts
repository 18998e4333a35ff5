import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { kept, rememberPlace, ReportInProgress } from '../../claims/chosen-place';
import { queryContext, roadsideEvent } from '../../claims/flow/events';
import { PlacePickerComponent } from '../../claims/flow/place-picker.component';
import { MEXICO_CITY } from '../../claims/flow/points';
import { askForPlace, carToReport, draftFields } from '../../claims/flow/place-step.component';
import { ReferenceFieldComponent } from '../../claims/flow/reference-field.component';
import { ReportDraftService } from '../../claims/report-draft.service';
import { ROADSIDE_WITHOUT_POLICY } from '../../claims/roadside';
import { analytics } from '../../core/analytics/analytics';
import { SelectedPolicy } from '../../core/backend/poliza.service';
import { AlertsService } from '../../core/common/alerts.service';
import { Language } from '../../core/common/language';
import { addressWithQuery, Navigation } from '../../core/common/navigation';
import { MapComponent } from '../../core/maps/map.component';
import { Point } from '../../core/maps/maps';
import { PIN } from '../../core/maps/markers';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { FactsComponent } from '../../core/ui/facts.component';
import { HeaderComponent } from '../../core/ui/header.component';
import { MissingDataComponent } from '../../core/ui/missing-data.component';
import { StepTitleDirective } from '../../core/ui/step-title.directive';
import { StepsComponent } from '../../core/ui/steps.component';
import { task } from '../../core/ui/task';
import { whenShown } from '../../core/ui/when-shown';
import { WizardComponent } from '../../core/ui/wizard.component';
import { rememberDestination } from './destination';

const draftType = ({ hasPolicy }: SelectedPolicy) => (hasPolicy ? 'grua' : ROADSIDE_WITHOUT_POLICY);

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
    StepsComponent,
    StepTitleDirective,
    TranslatePipe,
    WizardComponent,
  ],
  styles: 'app-map { height: 260px; border-radius: var(--round) }',
  templateUrl: './grua-ubicacion.page.html',
})
export default class GruaUbicacionPage {
  private readonly alerts = inject(AlertsService);
  private readonly drafts = inject(ReportDraftService);
  private readonly language = inject(Language);
  private readonly nav = inject(Navigation);
  private readonly state = inject(DataBeahaviorService);
  private readonly store = inject(SecureStorageService);
  private readonly context = queryContext();
  private readonly track = analytics(() => roadsideEvent('seleccionar_ubicacion', this.context));
  private readonly picker = viewChild(PlacePickerComponent);

  protected readonly mexicoCity = MEXICO_CITY;
  protected readonly policy = carToReport();
  protected readonly stage = signal<'origin' | 'destination' | 'check'>('origin');
  protected readonly origin = inject(ReportInProgress).origin;
  protected readonly destination = inject(ReportInProgress).destination;
  protected readonly originAddress = signal('');
  protected readonly destinationAddress = signal('');
  protected readonly reference = kept('reference', '');
  protected readonly referenceD = kept('destinationReference', '');
  /** The map asks for the position again and again; only the first failure, and that of a retry, is told. */
  private isFailureTold = false;

  protected readonly overview = computed(() => {
    const [from, to] = [this.origin(), this.destination()];
    if (!from || !to) return undefined;
    const [north, south] = [Math.max(from.lat, to.lat), Math.min(from.lat, to.lat)];
    const [east, west] = [Math.max(from.lng, to.lng), Math.min(from.lng, to.lng)];
    const markers = [
      { ...PIN, id: 'origin', at: from, name: this.language.text('ASSISTANCE_PAGES.ORIGIN') },
      {
        ...PIN,
        id: 'destination',
        at: to,
        name: this.language.text('ASSISTANCE_PAGES.DESTINATION'),
      },
    ];
    return { area: { north, east, south, west }, markers };
  });

  protected readonly defineAction = task((policy: SelectedPolicy) => {
    const next = {
      origin: () => this.askForDestination(),
      destination: () => this.askForCheck(),
      check: () => this.openDetails(policy),
    };
    return next[this.stage()]();
  });

  private readonly showLocationErrorAlert = task(
    () =>
      this.alerts.ask(
        'ASSISTANCE_PAGES.LOCATION_ERROR_TITLE',
        'ASSISTANCE_PAGES.LOCATION_ERROR_MSG',
        [{ text: 'ASSISTANCE_PAGES.MANUAL_INPUT' }, { text: 'ASSISTANCE_PAGES.RETRY', main: true }],
      ),
    (choice) => {
      if (choice !== 'ASSISTANCE_PAGES.RETRY') return;
      this.isFailureTold = false;
      void this.picker()?.centerPosition();
    },
  );

  constructor() {
    this.track.view();
    whenShown(() => this.backToOrigin());
  }

  protected onLocated(position: Point | undefined): void {
    if (position || this.isFailureTold) return;
    this.isFailureTold = true;
    void this.showLocationErrorAlert();
  }

  protected setOrigin(policy: SelectedPolicy, origin: Point): void {
    this.origin.set(origin);
    rememberPlace(this.store, origin);
    const fields = { ...draftFields(policy, origin), step: 1 };
    void this.drafts.saveProgress(draftType(policy), '/grua-ubicacion', fields);
  }

  protected async popPageView(): Promise<void> {
    if (this.stage() === 'origin') await this.nav.back();
    else if (this.stage() === 'destination') this.backToOrigin();
    else await this.askForDestination();
  }

  private backToOrigin(): void {
    this.stage.set('origin');
    this.destination.set(undefined);
    this.destinationAddress.set('');
  }

  private async askForDestination(): Promise<void> {
    // The check shows the field's text, so an address that was only typed must be the origin too.
    if (this.stage() === 'origin' && !(await this.picker()?.namedPoint()))
      return askForPlace(this.alerts);
    this.stage.set('destination');
    await this.alerts.tell(
      'ASSISTANCE_PAGES.DESTINATION',
      'ASSISTANCE_PAGES.ENTER_TOW_DESTINATION',
    );
  }

  private async askForCheck(): Promise<void> {
    const destination = await this.picker()?.namedPoint();
    if (this.stage() !== 'destination') return; // the user went back meanwhile
    if (!destination)
      return this.alerts.tell(
        'ASSISTANCE_PAGES.EMPTY_DESTINATION',
        'ASSISTANCE_PAGES.ENTER_DESTINATION',
      );
    rememberDestination(this.store, destination);
    this.stage.set('check');
    await this.alerts.tell(
      'ASSISTANCE_PAGES.CHECK_LOCATIONS',
      'ASSISTANCE_PAGES.CONFIRM_LOCATIONS',
    );
  }

  private async openDetails(policy: SelectedPolicy): Promise<void> {
    this.track.click('continuar');
    const query = { reference: this.reference(), referenceD: this.referenceD(), ...this.context };
    await this.drafts.saveProgress(draftType(policy), addressWithQuery('/grua-confirmar', query), {
      ...draftFields(policy, this.origin()),
      latitudDestino: this.destination()?.lat,
      longitudDestino: this.destination()?.lng,
      step: 2,
    });
    // After a step back from the photos, the request is handed over in the policy's place.
    if (!this.state.selectedPolicy()) this.state.bindingFilterObject([policy]);
    await this.nav.open('/grua-confirmar', query);
  }
}
