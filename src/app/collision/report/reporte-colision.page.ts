import { Component, inject } from '@angular/core';
import { policyEvent } from '../../claims/flow/events';
import { ReportStartComponent } from '../../claims/flow/report-start.component';
import { Navigation } from '../../core/common/navigation';
import { COLLISION, collisionAnalytics } from './collision-flow';

@Component({
  selector: 'app-reporte-colision',
  imports: [ReportStartComponent],
  template: `
    <app-report-start
      mode="report"
      type="colision"
      [header]="flow.header"
      (searched)="track.click($event, { eventAction: 'search' })"
      (policyDraft)="track.click('elegir', policyEvent($event))"
      (chosen)="nav.open('/colision-ubicacion')"
    />
  `,
})
export default class ReporteColisionPage {
  protected readonly nav = inject(Navigation);
  protected readonly flow = COLLISION;
  protected readonly policyEvent = policyEvent;
  protected readonly track = collisionAnalytics('inicio');

  constructor() {
    this.track.view();
  }
}
