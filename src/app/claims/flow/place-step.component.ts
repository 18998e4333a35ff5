import { Component, inject, input, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AlertsService } from '../../core/common/alerts.service';
import { Navigation, Query, addressWithQuery } from '../../core/common/navigation';
import { HeaderComponent } from '../../core/ui/header.component';
import { MissingDataComponent } from '../../core/ui/missing-data.component';
import { task } from '../../core/ui/task';
import { WizardComponent } from '../../core/ui/wizard.component';
import { ChosenPlace } from '../chosen-place';
import { MAP_BEFORE } from '../map-before';
import { kept, ReportInProgress } from '../report-in-progress';
import { askForPlace } from './ask-for-place';
import { MapFinderComponent } from './map-finder.component';
import { ReferenceFieldComponent } from './reference-field.component';

/** What the step needs to know of its report. */
export interface ReportFlow {
  /** The key of the header's title. */
  header: string;
  /** The page after the map. */
  form: keyof typeof MAP_BEFORE;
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
        [busy]="navigateToConfirm.busy()"
        waiting="COMMON.LOADING"
        [sending]="!!report.sending()"
        (pressed)="pressed.emit()"
        (next)="navigateToConfirm()"
      >
        <h1>{{ question() | translate }}</h1>
        <app-map-finder
          [locates]="!report.sending()"
          [place]="report.origin()"
          (placeChange)="moveTo($event)"
        />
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
  private readonly finder = viewChild(MapFinderComponent);
  private readonly inProgress = inject(ReportInProgress);
  private readonly nav = inject(Navigation);

  protected readonly report = this.inProgress.current;
  protected readonly reference = kept('reference', '');

  protected moveTo(place: ChosenPlace | undefined): void {
    this.report.moveTo(place);
    void this.inProgress.saveProgress(this.report, MAP_BEFORE[this.flow().form], 1);
  }

  protected readonly navigateToConfirm = task(async () => {
    const { form } = this.flow();
    // What was typed is shown on the map first; the next tap goes on.
    if ((await this.finder()?.lookUp()) !== undefined) return;
    if (!this.report.origin()) return void askForPlace(this.alerts);
    const query = { reference: this.reference(), ...this.query() };
    await this.inProgress.saveProgress(this.report, addressWithQuery(form, query), 2);
    await this.nav.open(form, query);
  });
}
