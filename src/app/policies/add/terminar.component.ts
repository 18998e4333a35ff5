/*
 * Builds a success notice from values in the address and reports the visit and the button clicks
 * to analytics. The screen view is sent once on start, and each button records its click before it
 * navigates. The JSON inputs go through `textOf`, so a malformed address cannot stop the page from
 * opening.
 */
import { Component, computed, inject, input, OnInit } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import sealCheckDuotone from '@phosphor-icons/core/duotone/seal-check-duotone.svg';
import shieldCheckDuotone from '@phosphor-icons/core/duotone/shield-check-duotone.svg';
import { AnalyticsEventsService } from '../../core/analytics/analytics-events.service';
import { Notice, NoticePageComponent } from '../../core/ui/notice-page.component';

/**
 * Shared by the screen view and the clicks, so that both are reported under the same screen.
 */
const screenName = 'mis_polizas_agregar_exito';

/** A policy was linked. */
@Component({
  selector: 'app-terminar',
  imports: [NoticePageComponent],
  template: '<app-notice-page [notice]="notice()" />',
})
export class TerminarComponent implements OnInit {
  /** From the address; the last two, as JSON, are for analytics only. */
  readonly poliza = input('');
  readonly nombre = input('');
  readonly registerPolicy = input<string>();
  readonly detailPolicy = input<string>();

  private readonly nav = inject(NavController);
  private readonly analytics = inject(AnalyticsEventsService);

  /**
   * Recomputed when `poliza` or `nombre` changes. The greeting uses the text before the first
   * space, so `UNO DOS` becomes `UNO`. The arrow functions keep `this` bound when the notice page
   * runs an action.
   */
  protected readonly notice = computed<Notice>(() => ({
    picture: { sealCheckDuotone, shieldCheckDuotone },
    tone: 'success',
    title: 'ADD_POLICY.POLICY_ADDED_TITLE',
    text: [
      'ADD_POLICY.NEW_POLICY',
      'ADD_POLICY.POLICY_NUMBER_LABEL',
      'ADD_POLICY.ADD_POLICY_SUCCESS_MESSAGE',
    ],
    params: { policy: this.poliza(), name: this.nombre().split(' ')[0] },
    buttons: [
      { text: 'ADD_POLICY.FINISH', action: () => this.closeModal() },
      { text: 'ADD_POLICY.ADD_ANOTHER_POLICY', action: () => this.agregarPoliza() },
    ],
  }));

  /**
   * The inputs are not bound yet in the constructor, so they are read here.
   */
  ngOnInit(): void {
    this.analytics.trackScreenView({
      screenName,
      eventProduct: textOf(this.registerPolicy(), 'poliza'),
      eventProductDetail: textOf(this.detailPolicy(), 'descripcionAuto'),
    });
  }

  protected closeModal(): void {
    this.track('terminar');
    this.nav.navigateRoot('/menu/tabs/tab3/1');
  }

  /**
   * `replaceUrl` puts the new wizard in this page's place in the history, so going back does not
   * lead to the old success notice.
   */
  protected agregarPoliza(): void {
    this.track('agregar_otra_poliza');
    this.nav.navigateForward('/agregar-poliza', { replaceUrl: true });
  }

  private track(eventLabel: string): void {
    this.analytics.trackClickEvent({
      eventCategory: 'poliza',
      eventAction: 'click',
      eventLabel,
      screenName,
    });
  }
}

/** One text of an object given as JSON; empty when there is none, since anybody can write an address. */
function textOf(json: string | undefined, field: string): string {
  try {
    // `?.` covers the JSON text `null`, which parses without an error. The type check then lets
    // strings through: `{"poliza":"123"}` gives `123`, while `{"poliza":123}` gives the fallback.
    const value = JSON.parse(json ?? '')?.[field];
    return typeof value === 'string' ? value : '';
  } catch {
    return '';
  }
}
