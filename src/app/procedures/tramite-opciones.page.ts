import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { TranslatePipe } from '@ngx-translate/core';
import caretRightBold from '@phosphor-icons/core/bold/caret-right-bold.svg';
import { analytics } from '../core/analytics/analytics';
import { Language } from '../core/common/language';
import { Navigation } from '../core/common/navigation';
import { HeaderComponent } from '../core/ui/header.component';
import { useIcons } from '../core/ui/icons';
import { MissingDataComponent } from '../core/ui/missing-data.component';

useIcons({ caretRightBold });

const DAMAGE = {
  tramite: 'danio',
  groups: ['TAB2.CDMX', 'TAB2.OTHER_STATES'],
  viewOnOpening: 'tramites_pago_de_danos_seleccion',
  viewOnTap: 'tramites_pago_de_danos_proceso_y_documentos',
};
const DAMAGE_OPTIONS = [
  { ...DAMAGE, opcion: 'taller', seccion: 'TAB2.VEHICLE_IN_WORKSHOP', eventLabel: 'en_el_taller' },
  {
    ...DAMAGE,
    opcion: 'fueraTaller',
    seccion: 'TAB2.VEHICLE_OUT_WORKSHOP',
    eventLabel: 'fuera_del_taller',
  },
];
const REFUND_OPTIONS = {
  tramite: 'reembolso',
  groups: ['TAB2.TOW', 'TAB2.GLASS'],
  viewOnOpening: '',
  viewOnTap: 'tramites_reembolsos_seleccion',
  opcion: 'gruaCristales',
  seccion: '',
  eventLabel: 'gruas_o_cristales',
};

/** Asks for the region or the service, and for the type of person: the requirements depend on both. */
@Component({
  selector: 'app-tramite-opciones',
  imports: [
    HeaderComponent,
    IonContent,
    IonItem,
    IonLabel,
    IonList,
    MissingDataComponent,
    TranslatePipe,
  ],
  styles: '.card { gap: 0; padding-bottom: 4px } small { display: block; color: var(--action) }',
  template: `
    <app-header [heading]="language.text(titulo() || 'TAB2.TITLE')" />
    @if (options(); as options) {
      <ion-content class="page">
        <h1>{{ options.seccion || 'TAB2.TOW_OR_GLASS' | translate }}</h1>
        @for (group of options.groups; track group) {
          <section class="card">
            <h2>{{ group | translate }}</h2>
            <ion-list>
              @for (person of persons; track person) {
                <ion-item
                  button
                  detail
                  detailIcon="caret-right-bold"
                  [lines]="$last ? 'none' : 'full'"
                  (click)="goToDescription(group, person)"
                >
                  <ion-label>
                    {{ person | translate }}
                    <small>{{ 'TAB2.PROCESS_AND_DOCUMENTS' | translate }}</small>
                  </ion-label>
                </ion-item>
              }
            </ion-list>
          </section>
        }
      </ion-content>
    } @else {
      <app-missing-data />
    }
  `,
})
export default class TramiteOpcionesPage implements OnInit {
  readonly tramite = input<string>();
  /** The key of the procedure's title. */
  readonly titulo = input<string>();
  readonly opcion = input<string>();

  private readonly nav = inject(Navigation);
  private readonly track = analytics(() => ({ eventLabel: this.options()?.eventLabel }));
  protected readonly language = inject(Language);
  protected readonly persons = ['TAB2.NATURAL_PERSON', 'TAB2.LEGAL_PERSON'];
  protected readonly options = computed(() =>
    this.tramite() === 'danio'
      ? DAMAGE_OPTIONS.find(({ opcion }) => opcion === this.opcion())
      : REFUND_OPTIONS,
  );

  ngOnInit(): void {
    const screenName = this.options()?.viewOnOpening;
    if (screenName) this.track.view({ screenName });
  }

  protected goToDescription(titulo: string, subtitulo: string): void {
    const { tramite, seccion, opcion, viewOnTap } = this.options()!;
    const nameHeader = this.language.text(this.titulo() ?? '');
    this.track.view({ screenName: viewOnTap });
    this.nav.open('/tramite-descripcion', {
      nameHeader,
      tramite,
      seccion,
      titulo,
      subtitulo,
      opcion,
    });
  }
}
