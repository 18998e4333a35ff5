/*
 * Switches between three searches for an office with a segment in the header. The chosen segment's
 * value goes into `view`, and the template's switch builds the one component that belongs to it.
 * The others do not exist meanwhile, so what was typed, chosen or loaded in them is gone when the
 * user comes back.
 */
import { Component, inject, signal } from '@angular/core';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { TranslatePipe } from '@ngx-translate/core';
import { Navigation } from '../core/common/navigation';
import { HeaderComponent } from '../core/ui/header.component';
import { OfficeForNameComponent } from './office-for-name.component';
import { OfficeForStateComponent } from './office-for-state.component';
import { OfficesCloserComponent } from './offices-closer.component';

/** Three ways to find an office. Each starts afresh when it is chosen. */
@Component({
  selector: 'app-buscar-oficina',
  imports: [
    HeaderComponent,
    IonLabel,
    IonSegment,
    IonSegmentButton,
    OfficeForNameComponent,
    OfficeForStateComponent,
    OfficesCloserComponent,
    TranslatePipe,
  ],
  styles: 'ion-segment { background: var(--paper) }',
  template: `
    <app-header [heading]="'SEARCH_OFFICE.TITLE' | translate" (back)="nav.home()">
      <ion-segment value="closer" (ionChange)="view.set($event.detail.value)">
        @for (segment of segments; track segment.value) {
          <ion-segment-button [value]="segment.value">
            <ion-label>{{ segment.label | translate }}</ion-label>
          </ion-segment-button>
        }
      </ion-segment>
    </app-header>
    @switch (view()) {
      @case ('closer') {
        <app-offices-closer />
      }
      @case ('state') {
        <app-office-for-state />
      }
      @case ('name') {
        <app-office-for-name />
      }
    }
  `,
})
export default class BuscarOficinaPage {
  protected readonly nav = inject(Navigation);
  /**
   * Begins with the same value as the `value` attribute of the segment in the template; if the two
   * differed, the marked tab and the visible search would disagree. A value without a matching
   * case leaves the space below the header empty.
   */
  protected readonly view = signal<unknown>('closer');
  /**
   * Each `value` must equal a case of the switch in the template. The labels are translation keys,
   * not texts.
   */
  protected readonly segments = [
    { value: 'closer', label: 'SEARCH_OFFICE.TAB_NEARBY' },
    { value: 'state', label: 'SEARCH_OFFICE.TAB_BY_STATE' },
    { value: 'name', label: 'SEARCH_OFFICE.TAB_BY_NAME' },
  ];
}
