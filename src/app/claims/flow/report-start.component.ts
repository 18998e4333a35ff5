import { Component, inject, input, output, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { SelectedPolicy } from '../../core/backend/poliza.service';
import { AlertsService } from '../../core/common/alerts.service';
import { Navigation } from '../../core/common/navigation';
import { Maps } from '../../core/maps/maps';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { HeaderComponent } from '../../core/ui/header.component';
import { after } from '../../core/ui/timers';
import { whenShown } from '../../core/ui/when-shown';
import { MyPoliciesComponent, PolicyChoice } from '../../policies/picker/my-policies.component';
import { Report, ReportInProgress } from '../report-in-progress';
import { ResumePrompt } from '../resume-prompt';
import { EarlierTry } from './earlier-try';

/**
 * The whole first page of a report: the question about an unfinished one, and the choice of the car.
 *
 *     <app-report-start header="COLLISION_REPORT.TITLE" mode="report" type="colision" (chosen)="nav.open('/colision-ubicacion')" />
 */
@Component({
  selector: 'app-report-start',
  imports: [HeaderComponent, IonContent, MyPoliciesComponent, TranslatePipe],
  styles: ':host { display: contents }',
  template: `
    <app-header [heading]="header() | translate" (back)="nav.home()" />
    <ion-content class="page">
      @if (hasPolicies() !== undefined) {
        <h1>
          {{
            (hasPolicies() ? 'ASSISTANCE_PAGES.WHICH_POLICY' : 'ASSISTANCE_PAGES.NO_POLICY')
              | translate
          }}
        </h1>
      }
      <app-my-policies
        [mode]="mode()"
        (policylength)="hasPolicies.set($event)"
        (searched)="searched.emit($event)"
        (policyDraft)="policyDraft.emit($event)"
        (chosen)="begin($event)"
      />
    </ion-content>
  `,
})
export class ReportStartComponent {
  /** The key of the header's title. */
  readonly header = input.required<string>();
  readonly mode = input.required<'report' | 'assistance' | 'theft'>();
  /** What is reported, such as "colision"; also the type of the draft that is offered. */
  readonly type = input.required<string>();
  // As the picker's.
  readonly searched = output<string>();
  readonly policyDraft = output<SelectedPolicy>();
  readonly chosen = output<PolicyChoice>();

  protected readonly nav = inject(Navigation);
  private readonly inProgress = inject(ReportInProgress);
  private readonly state = inject(DataBeahaviorService);

  protected readonly hasPolicies = signal<boolean | undefined>(undefined);
  /** What was begun or resumed on this page. */
  private report?: Report;

  constructor() {
    const prompt = inject(ResumePrompt);
    const alerts = inject(AlertsService);
    // The circulation card of an earlier report must not be sent with this one.
    this.state.bindingCirculationImage([]);
    inject(EarlierTry).prepare();
    let askedFor = '';
    whenShown((left) => {
      // Not again on the way back from the map.
      if (askedFor === this.type()) return;
      askedFor = this.type();
      prompt
        .promptResume(askedFor, left)
        .then((answer) => {
          if (answer === 'continue') this.report = this.inProgress.current;
        })
        .catch((error) => alerts.alertServiceError(error));
    });
    // A map follows: its code loads while the user chooses the car.
    const maps = inject(Maps);
    after(500, () => maps.load().catch(console.warn));
  }

  protected begin(choice: PolicyChoice): void {
    // Who comes back from the map and chooses the same car goes on with its report.
    this.report = this.inProgress.begin(this.type(), choice.policy, this.report);
    this.report.cardPhoto = this.state.$getCirculationImage.value;
    this.chosen.emit(choice);
  }
}
