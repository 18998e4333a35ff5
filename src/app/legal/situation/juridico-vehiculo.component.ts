import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import caretDownBold from '@phosphor-icons/core/bold/caret-down-bold.svg';
import checkCircleDuotone from '@phosphor-icons/core/duotone/check-circle-duotone.svg';
import mapPinDuotone from '@phosphor-icons/core/duotone/map-pin-duotone.svg';
import warningCircleDuotone from '@phosphor-icons/core/duotone/warning-circle-duotone.svg';
import type { ShippedDocument } from '../../core/common/shipped-documents';
import { Dialler } from '../../core/platform/dialler';
import { settings } from '../../core/settings';
import { CallButtonComponent } from '../../core/ui/call-button.component';
import { useIcons } from '../../core/ui/icons';
import { StepsComponent } from '../../core/ui/steps.component';
import { DocumentButtonComponent } from '../document-button.component';
import type { LegalSituation } from '../legal-situation';
import { JuridicoEsperandoLlamadaComponent } from './juridico-esperando-llamada.component';

useIcons({ caretDownBold, checkCircleDuotone, mapPinDuotone, warningCircleDuotone });

/**
 * The proof of ownership, by the code of the owner's type: 1 a person, 2 a company. Texts that are no dictionary keys
 * are shown in Spanish, whatever the language.
 */
const OWNERSHIP: Record<
  string,
  { title: string; name: string; download: string; file: ShippedDocument }
> = {
  1: {
    title: 'JURIDICO_VEHICULO.PERSONA_FISICA_TITLE',
    name: 'JURIDICO_VEHICULO.ACREDITACION_PROPIEDAD',
    download: 'JURIDICO_VEHICULO.DESCARGAR_DOCUMENTOS',
    file: 'acreditacionPropiedadPersonasFisicas.pdf',
  },
  2: {
    title: 'JURIDICO_VEHICULO.PERSONA_MORAL_TITLE',
    name: 'Acreditación de propiedad para personas morales',
    download: 'Descargar documentos',
    file: 'acreditacionPropiedadPersonasMorales.pdf',
  },
};

/** The release of a detained car: 1 the wait for the lawyer, 2 the proof of ownership, 3 the release. */
@Component({
  selector: 'app-juridico-vehiculo',
  imports: [
    CallButtonComponent,
    DocumentButtonComponent,
    IonIcon,
    JuridicoEsperandoLlamadaComponent,
    StepsComponent,
    TranslatePipe,
  ],
  host: { class: 'stack' },
  templateUrl: './juridico-vehiculo.component.html',
})
export class JuridicoVehiculoComponent {
  readonly stepViewVehicle = input.required<number>();
  readonly tipoPersona = input.required<string>();
  readonly corralon = input.required<LegalSituation['corralon']>();

  private readonly dialler = inject(Dialler);

  protected readonly ownership = computed(() => OWNERSHIP[this.tipoPersona()]);

  protected readonly callBtnAction = () => this.dialler.call(settings.ROADSIDE_LINE);
}
