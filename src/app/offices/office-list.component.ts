/*
 * Draws offices as cards and opens the detail page for the one that is tapped. The office travels
 * through `OfficesService` and not in the address: it is bound there first, and the detail page
 * picks it up when it is built. Address, hours and telephone share one loop in the template, which
 * leaves out a line whose text is empty, together with its icon.
 */
import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import caretRightBold from '@phosphor-icons/core/bold/caret-right-bold.svg';
import clockDuotone from '@phosphor-icons/core/duotone/clock-duotone.svg';
import mapPinDuotone from '@phosphor-icons/core/duotone/map-pin-duotone.svg';
import phoneDuotone from '@phosphor-icons/core/duotone/phone-duotone.svg';
import { OfficeLocationModel, OfficesService } from '../core/backend/offices.service';
import { Navigation } from '../core/common/navigation';
import { PhoneNumberPipe, WordCasePipe } from '../core/common/pipes';
import { GraduallyPipe } from '../core/ui/gradually.pipe';
import { useIcons } from '../core/ui/icons';
import { sanitizePhone } from './office-texts';

useIcons({ caretRightBold, clockDuotone, mapPinDuotone, phoneDuotone });

/** One card for each office; a tap opens its page. */
@Component({
  selector: 'app-office-list',
  imports: [GraduallyPipe, IonIcon, PhoneNumberPipe, TranslatePipe, WordCasePipe],
  host: { class: 'stack' },
  styleUrl: './office-lines.scss',
  template: `
    @for (office of offices() | gradually; track $index) {
      <button class="card" (click)="navigateToDetail(office)">
        <span class="icon-line name">
          <strong>{{ office.nombre | wordCase }}</strong>
          <ion-icon name="caret-right-bold" aria-hidden="true" />
        </span>
        @if (office.atencionSiniestro) {
          <span class="status good">{{ 'SEARCH_OFFICE.CLAIMS_AND_COMMERCIAL' | translate }}</span>
        } @else {
          <span class="status plain">{{ 'SEARCH_OFFICE.COMMERCIAL_ONLY' | translate }}</span>
        }
        @for (
          line of [
            { icon: 'map-pin-duotone', text: office.direccion | wordCase },
            { icon: 'clock-duotone', text: office.horario },
            { icon: 'phone-duotone', text: sanitizePhone(office.telefono) | phoneNumber },
          ];
          track line.icon
        ) {
          @if (line.text) {
            <span class="icon-line"
              ><ion-icon [name]="line.icon" aria-hidden="true" />{{ line.text }}</span
            >
          }
        }
      </button>
    }
  `,
})
export class OfficeListComponent {
  /**
   * The cards are tracked by their place, so a changed list reuses the cards that stand and
   * refills them.
   */
  readonly offices = input.required<OfficeLocationModel[]>();

  private readonly directory = inject(OfficesService);
  private readonly nav = inject(Navigation);
  protected readonly sanitizePhone = sanitizePhone;

  /**
   * Not protected, because `OfficesCloserComponent` calls it as well, through a template
   * reference, when a marker on its map is tapped. Cards and markers thus open the page in the
   * same way.
   */
  navigateToDetail(office: OfficeLocationModel): void {
    // Has to come before the navigation: the detail page reads the office in a field initialiser
    // and would otherwise find none, or the one from before.
    this.directory.bindObjectOffice(office);
    this.nav.open('/buscar-oficina-detalle');
  }
}
