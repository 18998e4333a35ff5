import { Component, computed, inject, input } from '@angular/core';
import { Navigation } from '../common/navigation';
import signpostDuotone from '@phosphor-icons/core/duotone/signpost-duotone.svg';
import { Notice, NoticePageComponent } from './notice-page.component';

/**
 * The whole page of a screen that was opened without what it needs, by a link or after a restart:
 * `@if (claim(); as claim) { ... } @else { <app-missing-data header="TAB2.TITLE" /> }`
 */
@Component({
  selector: 'app-missing-data',
  imports: [NoticePageComponent],
  styles: ':host { display: contents }',
  template: '<app-notice-page [notice]="notice()" />',
})
export class MissingDataComponent {
  /** The key of the header's title; left out when the screen shows its own header. */
  readonly header = input<string>();

  private readonly nav = inject(Navigation);

  protected readonly notice = computed<Notice>(() => ({
    header: this.header(),
    picture: { signpostDuotone },
    title: 'MISSING_DATA.TITLE',
    text: 'MISSING_DATA.MESSAGE',
    buttons: [{ text: 'MISSING_DATA.HOME', action: () => this.nav.home() }],
  }));
}
