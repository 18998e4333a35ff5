/*
 * Turns the address values into a success notice and reports to analytics through one tracker,
 * `track`. `ngOnInit` sends the screen view, and each button sends its click first and then
 * navigates through `Navigation`. The notice reads `poliza` and `nombre`, while the two JSON
 * inputs serve the screen view alone.
 */
import { Component, computed, inject, input, OnInit } from '@angular/core';
import sealCheckDuotone from '@phosphor-icons/core/duotone/seal-check-duotone.svg';
import shieldCheckDuotone from '@phosphor-icons/core/duotone/shield-check-duotone.svg';
import { analytics } from '../../core/analytics/analytics';
import { Navigation } from '../../core/common/navigation';
import { read, text } from '../../core/common/shapes';
import { Notice, NoticePageComponent } from '../../core/ui/notice-page.component';

/**
 * Passed with both clicks, so they share one category and differ by their label.
 */
const BUTTON = { eventCategory: 'poliza' };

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

  private readonly nav = inject(Navigation);
  /**
   * The screen name is given once here, so the calls to `view` and `click` below do not repeat it.
   */
  private readonly track = analytics({ screenName: 'mis_polizas_agregar_exito' });

  /**
   * `split(' ')[0]` keeps the first word of the name: `UNO DOS` gives `UNO`, and a name without
   * spaces stays whole.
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
   * Waits for this hook because the address inputs are bound after construction.
   */
  ngOnInit(): void {
    this.track.view({
      eventProduct: textOf(this.registerPolicy(), 'poliza'),
      eventProductDetail: textOf(this.detailPolicy(), 'descripcionAuto'),
    });
  }

  /**
   * The navigation's promise is returned, and the button's arrow function passes it on to whoever
   * runs the action.
   */
  private closeModal(): Promise<void> {
    this.track.click('terminar', BUTTON);
    return this.nav.open('/menu/tabs/tab3/1');
  }

  private agregarPoliza(): Promise<void> {
    this.track.click('agregar_otra_poliza', BUTTON);
    return this.nav.replace('/agregar-poliza');
  }
}

/** One text of an object given as JSON; empty when there is none, since anybody can write an address. */
function textOf(json: string | undefined, field: string): string {
  try {
    // The cast exists for the compiler and checks nothing at run time. If the JSON text is `null`,
    // indexing it throws a TypeError, which the `catch` handles just like malformed JSON; an error
    // thrown by `read` ends there too.
    return read(text, (JSON.parse(json ?? '') as Record<string, unknown>)[field]);
  } catch {
    return '';
  }
}
