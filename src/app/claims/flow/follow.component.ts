import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { AlertsService } from '../../core/common/alerts.service';
import { Maps, Point, Route } from '../../core/maps/maps';
import { prefersLessMotion } from '../../core/platform/motion';
import { CallButtonComponent } from '../../core/ui/call-button.component';
import { Fact, FactsComponent } from '../../core/ui/facts.component';
import { HeaderComponent } from '../../core/ui/header.component';
import { NoticeButton } from '../../core/ui/notice-page.component';
import { StepsComponent } from '../../core/ui/steps.component';
import { poll } from '../../core/ui/timers';
import { MapGeneralComponent } from './map-general.component';
import { Party } from './parties';
import { samePoint } from './points';
import { Step, Waiting, WaitingComponent } from './waiting.component';

export interface Follow {
  header: string;
  party: Party;
  /** Where the party is. */
  from?: Point;
  /** The claim's place. */
  to?: Point;
  /** The dispatch's estimate; without one the route's counts. */
  time?: string | null;
  timeLabel: string;
  status: string;
  facts: Fact[];
  calls: NoticeButton[];
  /** For the arrow and the cross. */
  leave(): unknown;
  /** For "Editar ubicación" and a tap on the claim's marker. */
  edit?(): unknown;
  /** Shown while a position or the route is missing. Without it the map stays, and a failed route is told. */
  withoutMap?: Waiting;
}

/** A whole page that follows somebody to a claim: the map, the route and its time, and a card that slides over them. */
@Component({
  selector: 'app-follow',
  imports: [
    CallButtonComponent,
    FactsComponent,
    HeaderComponent,
    IonContent,
    MapGeneralComponent,
    StepsComponent,
    TranslatePipe,
    WaitingComponent,
  ],
  templateUrl: './follow.component.html',
  styleUrl: './follow.component.scss',
})
export class FollowComponent {
  /** Undefined while it loads, and null when there is no claim. */
  readonly view = input.required<Follow | null | undefined>();
  /** The key of the header's title while there is no view. */
  readonly header = input.required<string>();

  private readonly maps = inject(Maps);
  private readonly alerts = inject(AlertsService);

  private readonly from = computed(() => this.view()?.from, { equal: samePoint });
  private readonly to = computed(() => this.view()?.to, { equal: samePoint });
  private readonly ends = computed(() => {
    const from = this.from();
    const to = this.to();
    return from && to && { from, to };
  });
  private readonly drawn = signal<{ from: Point; to: Point; route: Route } | undefined>(undefined);
  private readonly hasFailed = signal(false);

  protected readonly step = Step.onTheWay;
  protected readonly isRaised = signal(false);
  /** The last route stays while the party moves on, but never leads to another place. */
  protected readonly route = computed(() => {
    const drawn = this.drawn();
    return this.ends() && samePoint(drawn?.to, this.to()) ? drawn?.route : undefined;
  });
  protected readonly isCalculating = computed(() => !!this.ends() && !this.hasFailed());
  protected readonly onMap = computed(() => {
    const view = this.view();
    return view?.withoutMap && !this.isCalculating() ? undefined : view;
  });

  constructor() {
    // New positions get their route at once; the later ticks only repeat one that failed.
    poll(
      () => this.ends() && 10_000,
      () => this.findRoute(),
      (found) => this.show(found),
      { atOnce: true },
    );
  }

  protected async slide(content: IonContent): Promise<void> {
    const ms = prefersLessMotion() ? 0 : 500;
    await (this.isRaised() ? content.scrollToTop(ms) : content.scrollToBottom(ms));
  }

  private async findRoute() {
    const { from, to } = this.ends()!;
    const drawn = this.drawn();
    if (samePoint(drawn?.from, from) && samePoint(drawn?.to, to)) return drawn;
    const route = await this.maps.route(from, to).catch(console.warn);
    return route ? { from, to, route } : undefined;
  }

  private show(found: ReturnType<typeof this.drawn>): void {
    const isFirstFailure = !found && !this.hasFailed();
    if (isFirstFailure && !this.view()?.withoutMap) {
      void this.alerts.tell('MAPA_AJUSTADOR.NO_ROUTE', '', 'COMMON.OK');
    }
    this.hasFailed.set(!found);
    if (found) this.drawn.set(found);
  }
}
