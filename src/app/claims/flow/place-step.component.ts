import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AlertsService } from '../../core/common/alerts.service';
import { Address, Navigation, Query, addressWithQuery } from '../../core/common/navigation';
import { Point } from '../../core/maps/maps';
import { HeaderComponent } from '../../core/ui/header.component';
import { MissingDataComponent } from '../../core/ui/missing-data.component';
import { task } from '../../core/ui/task';
import { WizardComponent } from '../../core/ui/wizard.component';
import { kept, ReportInProgress } from '../report-in-progress';
import { MapFinderComponent } from './map-finder.component';
import { ReferenceFieldComponent } from './reference-field.component';

/** What the step needs to know of its report. */
export interface ReportFlow {
  /** The key of the header's title. */
  header: string;
  /** The page of this step, and the form after it. */
  map: Address;
  form: Address;
  steps: number;
}

/**
 * The whole page that asks where the car is: `<app-place-step [flow]="flow" (pressed)="track.click('continuar')" />`.
 * It keeps the draft, and opens the flow's form with `reference`.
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
    @if (report.car) {
      <app-header [heading]="flow().header | translate" />
      <app-wizard
        button="COMMON.CONTINUE"
        [at]="1"
        [of]="flow().steps"
        (pressed)="pressed.emit()"
        (next)="navigateToConfirm()"
      >
        <h1>{{ question() | translate }}</h1>
        <app-map-finder [point]="report.origin()" (pointChange)="place($event)" />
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
  private readonly inProgress = inject(ReportInProgress);
  private readonly nav = inject(Navigation);

  protected readonly report = this.inProgress.current;
  protected readonly reference = kept('reference', '');

  protected place(point: Point | undefined): void {
    this.report.origin.set(point);
    void this.inProgress.saveProgress(this.report, this.flow().map, 1);
  }

  protected readonly navigateToConfirm = task(async () => {
    const { form } = this.flow();
    if (!this.report.origin()) return askForPlace(this.alerts);
    const query = { reference: this.reference(), ...this.query() };
    await this.inProgress.saveProgress(this.report, addressWithQuery(form, query), 2);
    await this.nav.open(form, query);
  });
}

/** Says why a report without a point cannot go on. */
export const askForPlace = (alerts: AlertsService) =>
  alerts.tell('ASSISTANCE_PAGES.PLACE_MISSING', 'ASSISTANCE_PAGES.SET_PLACE');
