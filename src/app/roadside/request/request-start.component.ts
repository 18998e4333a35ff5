import { Component, computed, inject, input, OnInit } from '@angular/core';
import { roadsideEvent } from '../../claims/flow/events';
import { ReportStartComponent } from '../../claims/flow/report-start.component';
import { ReportInProgress } from '../../claims/report-in-progress';
import { analytics } from '../../core/analytics/analytics';
import { SelectedPolicy } from '../../core/backend/poliza.service';
import { Navigation } from '../../core/common/navigation';
import { MissingDataComponent } from '../../core/ui/missing-data.component';
import { ANY_SERVICE, findService, pagesOf, Service } from '../../claims/roadside-services';

/** The whole first page of a request for any roadside service. */
@Component({
  selector: 'app-request-start',
  imports: [MissingDataComponent, ReportStartComponent],
  styles: ':host { display: contents }',
  template: `
    @if (service(); as service) {
      <app-report-start
        mode="assistance"
        [header]="service.header"
        [type]="service.type"
        (searched)="track.click($event, { eventAction: 'search' })"
        (policyDraft)="onPolicyReady(service, $event)"
        (chosen)="openMap(service, $event.source === 'list' ? $event.policy : undefined)"
      />
    } @else {
      <app-missing-data [header]="anyService" />
    }
  `,
})
export class RequestStartComponent implements OnInit {
  readonly key = input<string>();

  private readonly inProgress = inject(ReportInProgress);
  private readonly nav = inject(Navigation);

  protected readonly anyService = ANY_SERVICE;
  protected readonly service = computed(() => findService(this.key()));
  protected readonly track = analytics(() =>
    roadsideEvent('inicio', { keyAssistance: this.key() }),
  );

  ngOnInit(): void {
    this.track.view();
  }

  protected onPolicyReady(service: Service, policy: SelectedPolicy): void {
    const { alias, poliza, descripcionAuto } = policy;
    const [eventProduct, eventProductDetail] =
      service.type === 'grua' ? [poliza, descripcionAuto] : [alias, poliza];
    this.track.click('elegir', {
      eventProduct,
      eventProductDetail,
      eventStatus: receiptStatusOf(policy),
    });
  }

  /** Analytics follows only the requests for a linked policy through the next page. */
  protected openMap(service: Service, linked?: SelectedPolicy): Promise<void> {
    const { map } = pagesOf(service);
    void this.inProgress.saveProgress(this.inProgress.current, map, 1);
    const context = linked && {
      keyAssistance: service.key,
      product: linked.poliza,
      alias: linked.alias,
      status: receiptStatusOf(linked),
    };
    return this.nav.open(map, context);
  }
}

const receiptStatusOf = ({ recibos, estado }: SelectedPolicy) =>
  recibos?.at(-1)?.estado || estado || 'unknown';
