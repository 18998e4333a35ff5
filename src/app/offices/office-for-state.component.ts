/*
 * Lets the user pick a state and lists its offices, which a second picker can narrow by type.
 * Choosing a state sets `state`, which is the parameter of `offices`; the loaded list and the
 * chosen type together give `shown`. The type picker and the list appear once there are offices to
 * show. Until then the template shows either the progress of the request or, with no state chosen,
 * a prompt.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { TranslatePipe } from '@ngx-translate/core';
import buildingOfficeDuotone from '@phosphor-icons/core/duotone/building-office-duotone.svg';
import mapTrifoldDuotone from '@phosphor-icons/core/duotone/map-trifold-duotone.svg';
import { OfficesService } from '../core/backend/offices.service';
import { OneLinePipe, WordCasePipe } from '../core/common/pipes';
import { useIcons } from '../core/ui/icons';
import { load } from '../core/ui/load';
import { LoadComponent } from '../core/ui/load.component';
import { PictureComponent } from '../core/ui/picture.component';
import { resetOn } from '../core/ui/reset-on';
import { SheetDirective } from '../core/ui/sheet.directive';
import { OfficeListComponent } from './office-list.component';
import { COMMERCIAL, OfficeTypeComponent, ofType } from './office-type.component';

/** The offices of one state. */
@Component({
  selector: 'app-office-for-state',
  imports: [
    IonContent,
    IonSelect,
    IonSelectOption,
    LoadComponent,
    OfficeListComponent,
    OfficeTypeComponent,
    OneLinePipe,
    PictureComponent,
    SheetDirective,
    TranslatePipe,
    WordCasePipe,
  ],
  styles: ':host { display: contents }',
  template: `
    <ion-content class="page">
      <div class="stack">
        <h1>{{ 'SEARCH_OFFICE.STATE_TITLE' | translate }}</h1>
        <ion-select
          labelPlacement="stacked"
          [label]="'SEARCH_OFFICE.SELECT_STATE' | translate"
          [appSheet]="'SEARCH_OFFICE.SELECT_STATE' | translate"
          (ionChange)="state.set($event.detail.value)"
        >
          @for (row of states.value(); track row.clave) {
            <ion-select-option [value]="row.nombre">{{ row.nombre | wordCase }}</ion-select-option>
          }
        </ion-select>
        @if (offices.value()) {
          <app-office-type [(type)]="type" />
        }
      </div>
      @if (offices.value()) {
        <app-office-list [offices]="shown()" />
      } @else if (state()) {
        <app-load [of]="offices" />
      } @else {
        <section class="state">
          <app-picture [icons]="picture" />
          <p>{{ 'SEARCH_OFFICE.SELECT_STATE_MESSAGE' | translate | oneLine }}</p>
        </section>
      }
    </ion-content>
  `,
})
export class OfficeForStateComponent {
  private readonly directory = inject(OfficesService);

  protected readonly picture = useIcons({ mapTrifoldDuotone, buildingOfficeDuotone });
  /**
   * Takes no parameters, so it does not depend on any choice made on this page.
   */
  protected readonly states = load({ loader: () => this.directory.getStatesList() });
  /**
   * Holds the state's `nombre` as the directory wrote it, since that is the value of each option;
   * the `wordCase` pipe changes only the visible text. `clave` is used just to track the rows.
   */
  protected readonly state = signal<string | undefined>(undefined);
  protected readonly offices = load({
    params: this.state,
    // The answer may be an empty list. That still counts as loaded in the template, because an
    // empty array is truthy, so the type picker stays and the list has no cards.
    loader: ({ params }) => this.directory.getOfficesByState(params),
    alert: true,
  });
  /** Each new state starts with all its offices. */
  protected readonly type = resetOn(this.state, COMMERCIAL);
  /**
   * Narrowing works on the offices already loaded, so a change of type sends no new request. While
   * nothing is loaded, `ofType` falls back to an empty list.
   */
  protected readonly shown = computed(() => ofType(this.offices.value(), this.type()));
}
