import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SelectedPolicy } from '../../core/backend/poliza.service';
import { AlertsService } from '../../core/common/alerts.service';
import { Address, Navigation, Query, addressWithQuery } from '../../core/common/navigation';
import { Point } from '../../core/maps/maps';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { Session } from '../../core/stores/session';
import { HeaderComponent } from '../../core/ui/header.component';
import { MissingDataComponent } from '../../core/ui/missing-data.component';
import { task } from '../../core/ui/task';
import { WizardComponent } from '../../core/ui/wizard.component';
import { kept, ReportInProgress } from '../chosen-place';
import { ReportDraftService } from '../report-draft.service';
import { MapFinderComponent } from './map-finder.component';
import { ReferenceFieldComponent } from './reference-field.component';

/** What the step needs to know of its report. */
export interface ReportFlow {
  /** The key of the header's title. */
  header: string;
  /** The types of its draft; only the first is ever offered again. */
  draft: string;
  draftWithoutPolicy: string;
  /** The page of this step, and the form after it. */
  map: Address;
  form: Address;
  steps: number;
}

export const draftType = (flow: ReportFlow, { hasPolicy }: { hasPolicy?: boolean }) =>
  hasPolicy ? flow.draft : flow.draftWithoutPolicy;

/** The car that was chosen for the report. Where the insurer lists a policy without a phone number, the user's stands in. */
export function carToReport(): SelectedPolicy | undefined {
  const policy = inject(DataBeahaviorService).selectedPolicy();
  return policy && { ...policy, numeroTelefono: policy.numeroTelefono || inject(Session).phone() };
}

/** What every step of a draft keeps of the chosen car. */
export const draftFields = (policy: SelectedPolicy, origin?: Point) => ({
  poliza: policy.poliza,
  inciso: policy.inciso,
  hasPolicy: policy.hasPolicy,
  policyObject: policy,
  latitudOrigen: origin?.lat,
  longitudOrigen: origin?.lng,
});

/**
 * The whole page that asks where the car is: `<app-place-step [flow]="flow" (pressed)="track.click('continuar')" />`.
 * It keeps the draft, and opens the flow's form with `reference`. The form reads `inject(ReportInProgress).origin()`.
 */
@Component({
  selector: 'app-place-step',
  imports: [
    HeaderComponent,
    MapFinderComponent,
    MissingDataComponent,
    ReferenceFieldComponent,
    TranslatePipe,
    WizardComponent,
  ],
  styles: ':host { display: contents }',
  template: `
    @if (policy) {
      <app-header [heading]="flow().header | translate" />
      <app-wizard
        button="COMMON.CONTINUE"
        [at]="1"
        [of]="flow().steps"
        (pressed)="pressed.emit()"
        (next)="navigateToConfirm(policy)"
      >
        <h1>{{ question() | translate }}</h1>
        <app-map-finder [point]="origin()" (pointChange)="place(policy, $event)" />
        <app-reference-field [(text)]="reference" />
      </app-wizard>
    } @else {
      <app-missing-data [header]="flow().header" />
    }
  `,
})
export class PlaceStepComponent {
  readonly flow = input.required<ReportFlow>();
  readonly question = input('ASSISTANCE_PAGES.WHATS_YOUR_LOCATION');
  /** What the form's address holds beside `reference`. */
  readonly query = input<Query>();
  /** Every tap on the button: for analytics. */
  readonly pressed = output();

  private readonly alerts = inject(AlertsService);
  private readonly drafts = inject(ReportDraftService);
  private readonly nav = inject(Navigation);
  private readonly state = inject(DataBeahaviorService);

  protected readonly policy = carToReport();
  protected readonly origin = inject(ReportInProgress).origin;
  protected readonly reference = kept('reference', '');

  protected place(policy: SelectedPolicy, point: Point | undefined): void {
    this.origin.set(point);
    const fields = { ...draftFields(policy, point), step: 1 };
    void this.drafts.saveProgress(draftType(this.flow(), policy), this.flow().map, fields);
  }

  protected readonly navigateToConfirm = task(async (policy: SelectedPolicy) => {
    const [flow, origin] = [this.flow(), this.origin()];
    if (!origin) return askForPlace(this.alerts);
    const query = { reference: this.reference(), ...this.query() };
    const fields = { ...draftFields(policy, origin), step: 2 };
    await this.drafts.saveProgress(
      draftType(flow, policy),
      addressWithQuery(flow.form, query),
      fields,
    );
    // After a step back from the photos, the request is handed over in the policy's place.
    if (!this.state.selectedPolicy()) this.state.bindingFilterObject([policy]);
    await this.nav.open(flow.form, query);
  });
}

/** Says why a report without a point cannot go on. */
export const askForPlace = (alerts: AlertsService) =>
  alerts.tell('ASSISTANCE_PAGES.PLACE_MISSING', 'ASSISTANCE_PAGES.SET_PLACE');
