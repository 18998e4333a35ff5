import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { TranslatePipe } from '@ngx-translate/core';
import envelopeSimpleDuotone from '@phosphor-icons/core/duotone/envelope-simple-duotone.svg';
import { Navigation } from '../../core/common/navigation';
import { PhoneNumberPipe } from '../../core/common/pipes';
import { Dialler } from '../../core/platform/dialler';
import { CallButtonComponent } from '../../core/ui/call-button.component';
import { HeaderComponent } from '../../core/ui/header.component';
import { useIcons } from '../../core/ui/icons';
import { load } from '../../core/ui/load';
import { DocumentButtonComponent } from '../document-button.component';
import { LegalTeamStore } from '../legal-team.store';

useIcons({ envelopeSimpleDuotone });

const TABS = [
  { value: 'datos', label: 'JURIDICO_EQUIPO_LEGAL.TAB_DATA' },
  { value: 'seguimiento', label: 'JURIDICO_EQUIPO_LEGAL.TAB_TRACKING' },
  { value: 'informacion', label: 'JURIDICO_EQUIPO_LEGAL.TAB_INFO' },
];

const MEMBERS = [
  { role: 'abogado', title: 'JURIDICO_EQUIPO_LEGAL.ASSIGNED_LAWYER' },
  { role: 'coordinador', title: 'JURIDICO_EQUIPO_LEGAL.COORDINATOR' },
  { role: 'gerente', title: 'Gerente' },
] as const;

/** Who handles a claim's legal case, and their notes, as the page of the case has stored them. */
@Component({
  selector: 'app-juridico-equipo-legal',
  imports: [
    CallButtonComponent,
    DocumentButtonComponent,
    HeaderComponent,
    IonContent,
    IonIcon,
    IonLabel,
    IonSegment,
    IonSegmentButton,
    PhoneNumberPipe,
    TranslatePipe,
  ],
  styles: '.notes { white-space: pre-line }',
  templateUrl: './juridico-equipo-legal.page.html',
})
export default class JuridicoEquipoLegalPage {
  readonly report = input<string>();
  /** "false" when neither the car nor the driver is detained: only then is there a third tab. */
  readonly segmentHide = input<string>();

  protected readonly dialler = inject(Dialler);
  protected readonly nav = inject(Navigation);
  private readonly teams = inject(LegalTeamStore);

  protected readonly members = MEMBERS;
  protected readonly tabs = computed(() =>
    this.segmentHide() === 'false' ? TABS : TABS.slice(0, 2),
  );
  protected readonly tab = linkedSignal<string | number>(() => this.tabs()[0].value);

  /** Read again when the page below has stored the case's reply, which may come after this page has opened. */
  protected readonly team = load({
    params: () => ({ report: this.report(), version: this.teams.version() }),
    loader: ({ params }) => this.teams.read(params.report),
  });
}
