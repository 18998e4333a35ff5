/*
 * Searches offices by name while the user types. Input passes through `checkInputValues` into the
 * `name` signal, which is the parameter of `search`; `outcome` then turns the state of that search
 * into what the template shows. Between two searches `outcome` keeps the earlier result, while the
 * loading state is read from `search` itself to mark the list or the picture as busy.
 */
import { Component, inject, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import magnifyingGlassBold from '@phosphor-icons/core/bold/magnifying-glass-bold.svg';
import buildingOfficeDuotone from '@phosphor-icons/core/duotone/building-office-duotone.svg';
import magnifyingGlassDuotone from '@phosphor-icons/core/duotone/magnifying-glass-duotone.svg';
import { OfficeLocationModel, OfficesService } from '../core/backend/offices.service';
import { OneLinePipe } from '../core/common/pipes';
import { useIcons } from '../core/ui/icons';
import { load } from '../core/ui/load';
import { LoadComponent } from '../core/ui/load.component';
import { PictureComponent } from '../core/ui/picture.component';
import { OfficeListComponent } from './office-list.component';
import { deleteNumber } from './office-texts';

useIcons({ magnifyingGlassBold });

/**
 * Undefined means that there is no result yet, an empty list that the search found nothing. Both
 * have no length, so the template tells them apart by truth, as an empty array is truthy. The
 * template must test for 'failed' first, because that text has a length too and would pass for a
 * list.
 */
type Outcome = OfficeLocationModel[] | 'failed' | undefined;

/** The offices whose name fits what is typed. */
@Component({
  selector: 'app-office-for-name',
  imports: [
    IonContent,
    IonIcon,
    IonInput,
    LoadComponent,
    OfficeListComponent,
    OneLinePipe,
    PictureComponent,
    TranslatePipe,
  ],
  styles: ':host { display: contents }',
  template: `
    <ion-content class="page">
      <div class="stack">
        <h1>{{ 'SEARCH_OFFICE.NAME_TITLE' | translate }}</h1>
        <ion-input
          type="search"
          [placeholder]="'SEARCH_OFFICE.SEARCH_PLACEHOLDER' | translate"
          [attr.aria-label]="'SEARCH_OFFICE.SEARCH_PLACEHOLDER' | translate"
          (ionInput)="checkInputValues($event.detail.value ?? '')"
        >
          <ion-icon slot="start" name="magnifying-glass-bold" aria-hidden="true" />
        </ion-input>
        <small>{{ 'SEARCH_OFFICE.SEARCH_RESULTS' | translate }}</small>
      </div>
      @let found = outcome();
      @if (found === 'failed') {
        <app-load [of]="search" />
      } @else if (found?.length) {
        <app-office-list [offices]="found!" [attr.aria-busy]="search.isLoading()" />
      } @else {
        <section class="state" role="status">
          <app-picture [icons]="picture" [busy]="search.isLoading()" />
          @if (found) {
            <h2>{{ 'SEARCH_OFFICE.NO_RESULTS' | translate }}</h2>
            <p>{{ 'SEARCH_OFFICE.NO_RESULTS_SUBTITLE' | translate | oneLine }}</p>
          } @else {
            <p>
              {{
                (search.isLoading() ? 'COMMON.LOADING' : 'SEARCH_OFFICE.TYPE_TO_SEARCH') | translate
              }}
            </p>
          }
        </section>
      }
    </ion-content>
  `,
})
export class OfficeForNameComponent {
  private readonly directory = inject(OfficesService);
  private readonly name = signal<string | undefined>(undefined);

  protected readonly picture = useIcons({ magnifyingGlassDuotone, buildingOfficeDuotone });
  protected readonly search = load({
    params: this.name,
    // The digits are taken out before the offices reach the list or the detail page: 'CENTRO 12'
    // becomes 'CENTRO ', with the space left in place.
    loader: async ({ params }) => (await this.directory.getOfficesByName(params)).map(deleteNumber),
  });

  /** Stays while the next letter's search runs, so that the list does not flicker. */
  protected readonly outcome = linkedSignal<Outcome | 'waiting', Outcome>({
    source: () => {
      // Loading is asked about first and the value is read last, once both loading and failure are
      // ruled out.
      if (this.search.isLoading()) return 'waiting';
      return this.search.failed() ? 'failed' : this.search.value();
    },
    // With a list for 'CENT' on screen, typing 'CENTR' gives 'waiting', and the computation
    // returns that same list until the new answer or a failure replaces it. During the very first
    // search there is no previous value, so the result is undefined and the template shows the
    // loading text.
    computation: (now, previous) => (now === 'waiting' ? previous?.value : now),
  });

  /** One to three characters are too few to search by, and leave the last result in place. */
  protected checkInputValues(text: string): void {
    // Emptying the field is a case of its own, as it withdraws the search term. 'Cen' changes
    // nothing and 'Cent' searches for 'CENT'. Since the text is put in capitals, a mere change of
    // case sets an equal string, which a signal does not pass on, so no second search starts.
    if (!text) this.name.set(undefined);
    else if (text.length > 3) this.name.set(text.toUpperCase());
  }
}
