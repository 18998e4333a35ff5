/*
 * Edits what the user keeps about one policy, starting from the values it already has. `ownData`
 * compares the chosen policy with the number and vehicle in the address, and its `policy` fills
 * the form, the event fields and the list of colours. Saving goes back through `ownData`, which
 * changes the local record and then leaves the page. The back end is asked here only for the
 * colours.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonInput } from '@ionic/angular/ion-input';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { TranslatePipe } from '@ngx-translate/core';
import { analytics } from '../../core/analytics/analytics';
import { PolizaService } from '../../core/backend/poliza.service';
import { Navigation } from '../../core/common/navigation';
import { FORM, requireAll } from '../../core/ui/form';
import { HeaderComponent } from '../../core/ui/header.component';
import { load } from '../../core/ui/load';
import { SheetDirective } from '../../core/ui/sheet.directive';
import { capitals, nameLetters, TypedDirective } from '../../core/ui/typed.directive';
import { WizardComponent } from '../../core/ui/wizard.component';
import { NoPolicyComponent } from '../detail/no-policy.component';
import { policyEventFields } from '../policy-event';
import { ownData } from './own-data';

/** What the user calls a policy, who drives, and the car's plates and colour. It all stays on the phone. */
@Component({
  selector: 'app-editar-poliza',
  imports: [
    FORM,
    HeaderComponent,
    IonInput,
    IonSelect,
    IonSelectOption,
    NoPolicyComponent,
    SheetDirective,
    TranslatePipe,
    TypedDirective,
    WizardComponent,
  ],
  templateUrl: './editar-poliza.page.html',
})
export default class EditarPolizaPage {
  private readonly backEnd = inject(PolizaService);
  private readonly eventFields = policyEventFields();
  protected readonly nav = inject(Navigation);
  private readonly track = analytics({
    screenName: 'mis_polizas_poliza_editar',
    eventCategory: 'poliza_editar',
  });

  /** The policy's number as listed, and its vehicle. */
  readonly param = input('');
  readonly inciso = input('');
  /** The user was choosing the car of a report, and goes on there. */
  readonly returns = input<string>();

  /**
   * With `returns` set, saving leads to the page before, else to the list of policies.
   */
  protected readonly own = ownData(this.param, this.inciso, this.returns);
  /**
   * Undefined when no policy was chosen, or when the address names another one.
   */
  protected readonly policy = this.own.policy;

  /**
   * The inputs get their values only after construction, so the form has to follow `policy` and
   * not be filled once. It fills again only when the address starts or stops matching the chosen
   * policy, so typing is not lost when the list reloads.
   */
  protected readonly data = form(
    linkedSignal(() => {
      const policy = this.policy();
      // Missing values become empty texts, which `requireAll` then asks for. The colour is trimmed
      // like the options in `colors`, or the select would not find it among them.
      return {
        alias: policy?.alias ?? '',
        conductorNombre: policy?.conductorNombre ?? '',
        conductorPaterno: policy?.conductorPaterno ?? '',
        conductorMaterno: policy?.conductorMaterno ?? '',
        placa: policy?.placa ?? '',
        color: policy?.color?.trim() ?? '',
      };
    }),
    ({ alias, conductorNombre, conductorPaterno, conductorMaterno, placa, color }) =>
      requireAll(alias, conductorNombre, conductorPaterno, conductorMaterno, placa, color),
  );
  protected readonly names = [
    {
      label: 'EDIT_POLICY.NAME',
      placeholder: 'EDIT_POLICY.NAME_PLACEHOLDER',
      field: this.data.conductorNombre,
    },
    {
      label: 'EDIT_POLICY.FIRST_LASTNAME',
      placeholder: 'EDIT_POLICY.FIRST_LASTNAME_PLACEHOLDER',
      field: this.data.conductorPaterno,
    },
    {
      label: 'EDIT_POLICY.SECOND_LASTNAME',
      placeholder: 'EDIT_POLICY.SECOND_LASTNAME_PLACEHOLDER',
      field: this.data.conductorMaterno,
    },
  ];

  private readonly colorType = load({ loader: () => this.backEnd.getColorList() });
  /** The car's own colour can be one that the list does not have. */
  protected readonly colors = computed(() => {
    // While the list is loading, or if it did not come, this is empty and the car's own colour is
    // the only option.
    const listed = (this.colorType.value() ?? []).map(({ color }) => color.trim());
    const own = this.policy()?.color?.trim();
    // With ROJO VINO on the car and AZUL and ROJO in the list, the options are ROJO VINO, AZUL,
    // ROJO. A colour that is listed is not repeated.
    return own && !listed.includes(own) ? [own, ...listed] : listed;
  });

  /**
   * A template reaches only members of its class, so the imported functions are repeated here.
   */
  protected readonly capitals = capitals;
  protected readonly nameLetters = nameLetters;

  /**
   * The event carries the alias just typed, but its other fields come from the policy as it was
   * before saving.
   */
  protected async saveNewAlias() {
    const fields = this.data().value();
    this.track.click('actualizar', {
      ...this.eventFields(this.policy()),
      eventProduct: fields.alias,
    });
    await this.own.save(fields);
  }
}
