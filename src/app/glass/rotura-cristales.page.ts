import { Component, inject } from '@angular/core';
import { policyEvent } from '../claims/flow/events';
import { ReportStartComponent } from '../claims/flow/report-start.component';
import { Navigation } from '../core/common/navigation';
import { glassAnalytics } from './glass-analytics';
import { GLASS_FLOW } from './glass-report';

/** The first page of a glass report: which car. */
@Component({
  selector: 'app-rotura-cristales',
  imports: [ReportStartComponent],
  template: `
    <app-report-start
      mode="report"
      type="cristales"
      [header]="flow.header"
      (searched)="track.click($event, { eventAction: 'search' })"
      (policyDraft)="track.click('elegir', policyEvent($event))"
      (chosen)="nav.open('/cristales-ubicacion')"
    />
  `,
})
export default class RoturaCristalesPage {
  protected readonly flow = GLASS_FLOW;
  protected readonly nav = inject(Navigation);
  protected readonly policyEvent = policyEvent;
  protected readonly track = glassAnalytics('inicio');

  constructor() {
    this.track.view();
  }
}
