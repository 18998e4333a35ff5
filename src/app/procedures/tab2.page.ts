import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import carDuotone from '@phosphor-icons/core/duotone/car-duotone.svg';
import firstAidKitDuotone from '@phosphor-icons/core/duotone/first-aid-kit-duotone.svg';
import flowerTulipDuotone from '@phosphor-icons/core/duotone/flower-tulip-duotone.svg';
import garageDuotone from '@phosphor-icons/core/duotone/garage-duotone.svg';
import handCoinsDuotone from '@phosphor-icons/core/duotone/hand-coins-duotone.svg';
import lockKeyOpenDuotone from '@phosphor-icons/core/duotone/lock-key-open-duotone.svg';
import receiptDuotone from '@phosphor-icons/core/duotone/receipt-duotone.svg';
import roadHorizonDuotone from '@phosphor-icons/core/duotone/road-horizon-duotone.svg';
import truckDuotone from '@phosphor-icons/core/duotone/truck-duotone.svg';
import { analytics } from '../core/analytics/analytics';
import { Navigation } from '../core/common/navigation';
import { onBackButton } from '../core/ui/back-button';
import { choiceSheet } from '../core/ui/choice-sheet.component';
import { useIcons } from '../core/ui/icons';
import { TabHeaderComponent } from '../core/ui/tab-header.component';

useIcons({
  carDuotone,
  firstAidKitDuotone,
  flowerTulipDuotone,
  garageDuotone,
  handCoinsDuotone,
  lockKeyOpenDuotone,
  receiptDuotone,
  roadHorizonDuotone,
  truckDuotone,
});

/** Something to tap. With an `opcion` it leads to the options, otherwise straight to the description. */
interface Entry {
  text: string;
  icon: string;
  tramite: string;
  opcion?: string;
  event?: string;
  /** A question to answer first. */
  sheet?: { question: string; screenName: string; eventCategory: string; entries: Entry[] };
}

const ENTRIES: Entry[] = [
  {
    text: 'TAB2.DAMAGE_PAYMENT',
    icon: 'hand-coins-duotone',
    tramite: 'danio',
    event: 'pago_de_danos',
    sheet: {
      question: 'TAB2.VEHICLE_LOCATION',
      screenName: 'tramites_pago_de_danos_inicio',
      eventCategory: 'ubicacion_vehiculo',
      entries: [
        {
          text: 'TAB2.IN_WORKSHOP',
          icon: 'garage-duotone',
          tramite: 'danio',
          opcion: 'taller',
          event: 'en_el_taller',
        },
        {
          text: 'TAB2.OUT_OF_WORKSHOP',
          icon: 'road-horizon-duotone',
          tramite: 'danio',
          opcion: 'fueraTaller',
          event: 'fuera_del_taller',
        },
      ],
    },
  },
  {
    text: 'TAB2.REFUNDS',
    icon: 'receipt-duotone',
    tramite: 'reembolso',
    event: 'reembolsos',
    sheet: {
      question: 'TAB2.REFUND_TYPE',
      screenName: 'tramites_reembolsos_inicio',
      eventCategory: 'tramites',
      entries: [
        {
          text: 'TAB2.TOW_OR_GLASS',
          icon: 'truck-duotone',
          tramite: 'reembolso',
          opcion: 'gruaCristales',
          event: 'gruas_o_cristales',
        },
        {
          text: 'TAB2.MEDICAL_EXPENSES',
          icon: 'first-aid-kit-duotone',
          tramite: 'GM',
          event: 'gastos_medicos',
        },
        {
          text: 'TAB2.FUNERAL_EXPENSES',
          icon: 'flower-tulip-duotone',
          tramite: 'GF',
          event: 'gastos_funerarios',
        },
      ],
    },
  },
  { text: 'TAB2.TOTAL_LOSS', icon: 'car-duotone', tramite: 'PT' },
  { text: 'TAB2.TOTAL_THEFT', icon: 'lock-key-open-duotone', tramite: 'RT' },
];

/** The entrance of the guide to what follows a claim. The whole guide is data and needs no network. */
@Component({
  selector: 'app-tab2',
  imports: [IonContent, IonIcon, TabHeaderComponent, TranslatePipe],
  template: `
    <app-tab-header />
    <ion-content class="page">
      <hgroup>
        <h1>{{ 'TAB2.TITLE' | translate }}</h1>
        <p>{{ 'TAB2.DESCRIPTION' | translate }}</p>
      </hgroup>
      <div class="tiles">
        @for (entry of entries; track entry.tramite) {
          <button class="card" (click)="goToTramite(entry)">
            <ion-icon [name]="entry.icon" aria-hidden="true" />
            {{ entry.text | translate }}
          </button>
        }
      </div>
    </ion-content>
  `,
})
export default class Tab2Page {
  private readonly nav = inject(Navigation);
  private readonly offer = choiceSheet();
  private readonly track = analytics({ screenName: 'tramites', eventCategory: 'tramites_menu' });
  protected readonly entries = ENTRIES;

  constructor() {
    this.track.view();
    onBackButton(() => this.nav.home());
  }

  protected goToTramite({ text: title, tramite, event, sheet }: Entry): void {
    if (!sheet) return this.goToDescription(title, tramite, '');
    const { question, screenName, eventCategory, entries } = sheet;
    this.track.view({ screenName });
    this.track.click(event);
    const choices = entries.map(({ text, icon, tramite, opcion, event }) => ({
      text,
      icon,
      action: () => {
        this.track.click(event, { screenName, eventCategory });
        if (opcion) this.nav.open('/tramite-opciones', { tramite, titulo: title, opcion });
        else this.goToDescription(title, tramite, text);
      },
    }));
    this.offer({ title, question, choices });
  }

  private goToDescription(nameHeader: string, tramite: string, seccion: string): void {
    this.nav.open('/tramite-descripcion', {
      nameHeader,
      tramite,
      seccion,
      titulo: '',
      subtitulo: '',
    });
  }
}
