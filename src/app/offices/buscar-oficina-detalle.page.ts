/*
 * Shows one office that another page has left in `OfficesService`. The office is read once, while
 * the page is being built, and a map view with a single marker is derived from it straight away.
 * Both are plain values, not signals, so an office bound later does not reach a page that already
 * stands. When no office was left, `noOffice` holds the notice and the way back to the search.
 * Directions go from a point through `directionLinks` to a sheet of choices, and the chosen
 * address is opened outside the app.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import navigationArrowBold from '@phosphor-icons/core/bold/navigation-arrow-bold.svg';
import buildingOfficeDuotone from '@phosphor-icons/core/duotone/building-office-duotone.svg';
import clockDuotone from '@phosphor-icons/core/duotone/clock-duotone.svg';
import mapPinDuotone from '@phosphor-icons/core/duotone/map-pin-duotone.svg';
import { OfficesService, ShownOffice } from '../core/backend/offices.service';
import { Navigation } from '../core/common/navigation';
import { PhoneNumberPipe, WordCasePipe } from '../core/common/pipes';
import { pointOf } from '../core/maps/coordinates';
import { MapComponent } from '../core/maps/map.component';
import { Point } from '../core/maps/maps';
import { PIN } from '../core/maps/markers';
import { Dialler } from '../core/platform/dialler';
import { WebPages } from '../core/platform/web-pages';
import { CallButtonComponent } from '../core/ui/call-button.component';
import { choiceSheet } from '../core/ui/choice-sheet.component';
import { HeaderComponent } from '../core/ui/header.component';
import { useIcons } from '../core/ui/icons';
import { Notice, NoticePageComponent } from '../core/ui/notice-page.component';
import { MapDrawerComponent } from './map-drawer.component';
import { directionLinks, sanitizePhone } from './office-texts';

useIcons({ clockDuotone, mapPinDuotone, navigationArrowBold });

/** The office that was handed to `bindObjectOffice`. One without a position has no map and no directions. */
@Component({
  selector: 'app-buscar-oficina-detalle',
  imports: [
    CallButtonComponent,
    HeaderComponent,
    IonButton,
    IonContent,
    IonIcon,
    MapComponent,
    MapDrawerComponent,
    NgTemplateOutlet,
    NoticePageComponent,
    PhoneNumberPipe,
    TranslatePipe,
    WordCasePipe,
  ],
  templateUrl: './buscar-oficina-detalle.page.html',
  styleUrl: './office-lines.scss',
})
export default class BuscarOficinaDetallePage {
  private readonly pages = inject(WebPages);
  private readonly offer = choiceSheet();
  protected readonly nav = inject(Navigation);
  protected readonly dialler = inject(Dialler);
  /**
   * A template reaches only members of its class, so the imported function is given a field here.
   */
  protected readonly sanitizePhone = sanitizePhone;

  protected readonly office = inject(OfficesService).$getOfficeData();
  /**
   * Built from `office`, so it must stay below that field. It is undefined both when there is no
   * office and when the office has no usable position.
   */
  protected readonly map = this.office && mapOf(this.office);

  /**
   * The button uses `nav.replace` rather than `open`, so the search takes the place of this empty
   * page instead of being put on top of it.
   */
  protected readonly noOffice: Notice = {
    picture: { buildingOfficeDuotone },
    title: 'OFFICE_DETAIL.NO_OFFICE',
    buttons: [
      { text: 'OFFICE_DETAIL.FIND_OFFICE', action: () => this.nav.replace('/buscar-oficina') },
    ],
  };

  /**
   * Expects a real point, so a caller has to make sure first that the office has one. The sheet
   * gets one choice for each link, in the order in which `directionLinks` returns them.
   */
  protected openNavigateOptions(to: Point): void {
    this.offer({
      title: 'OFFICE_DETAIL.HOW_TO_GET',
      choices: directionLinks(to).map(({ text, url }) => ({
        text,
        action: () => this.pages.openOutside(url),
      })),
      cancel: 'OFFICE_DETAIL.CANCEL',
    });
  }
}

function mapOf({ nombre, latitud, longitud }: ShownOffice) {
  // `pointOf` gives undefined unless both texts make a position: '19.4' with 'N/D' yields no
  // point, and then no map either.
  const at = pointOf(latitud, longitud);
  return (
    at && { view: { center: at, zoom: 15 }, markers: [{ ...PIN, at, id: 'office', name: nombre }] }
  );
}
