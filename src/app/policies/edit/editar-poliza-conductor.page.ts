/*
 * Asks for the three names of a policy's usual driver and keeps them in the local record. The
 * address gives the policy number and the vehicle; without a number a notice takes the place of
 * the form. The wizard's `next` passes the form's value to `save` of `ownData`, which changes the
 * record and then opens the list of policies.
 */
import { Component, inject, input, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import { Navigation } from '../../core/common/navigation';
import { sanitize } from '../../core/common/sanitizer.service';
import { FORM, requireAll } from '../../core/ui/form';
import { HeaderComponent } from '../../core/ui/header.component';
import { TypedDirective } from '../../core/ui/typed.directive';
import { WizardComponent } from '../../core/ui/wizard.component';
import { NoPolicyComponent } from '../detail/no-policy.component';
import { ownData } from './own-data';

/** A new usual driver for a policy. Only links from outside lead here. */
@Component({
  selector: 'app-editar-poliza-conductor',
  imports: [
    FORM,
    HeaderComponent,
    IonInput,
    NoPolicyComponent,
    TranslatePipe,
    TypedDirective,
    WizardComponent,
  ],
  template: `
    <app-header
      [heading]="'EDITAR_POLIZA_CONDUCTOR.TITLE' | translate"
      (back)="nav.backTo('/detalle-poliza')"
      (close)="nav.backTo('/menu/tabs/tab3/1')"
    />
    @if (param()) {
      <app-wizard
        button="EDITAR_POLIZA_CONDUCTOR.UPDATE_BTN"
        [form]="driver"
        [busy]="saveNewContact.busy()"
        (next)="saveNewContact(driver().value())"
      >
        <hgroup>
          <h1>{{ 'EDITAR_POLIZA_CONDUCTOR.HABITUAL_DRIVER' | translate }}</h1>
          <p>{{ 'EDITAR_POLIZA_CONDUCTOR.NEW_INFO_LABEL' | translate }}</p>
        </hgroup>
        @for (name of names; track name.label) {
          <ion-input
            [label]="name.label | translate"
            [appTyped]="letters"
            [formField]="name.field"
          />
        }
      </app-wizard>
    } @else {
      <app-no-policy />
    }
  `,
})
export default class EditarPolizaConductorPage {
  protected readonly nav = inject(Navigation);

  /**
   * Empty when the address names no policy, and then the template shows the notice.
   */
  readonly param = input('');
  readonly inciso = input('');

  /**
   * The signals are handed over, not their values, so `save` reads the address when it runs.
   * Without `returns` it ends at the list, not at the page before.
   */
  protected readonly saveNewContact = ownData(this.param, this.inciso).save;

  /**
   * Starts empty, not from the names already kept, and the three are required together, so that a
   * new surname cannot end up beside the old driver's first name.
   */
  protected readonly driver = form(
    signal({ conductorNombre: '', conductorPaterno: '', conductorMaterno: '' }),
    (path) => requireAll(path.conductorNombre, path.conductorPaterno, path.conductorMaterno),
  );
  /**
   * Must come after `driver`, because it takes its fields from it while the class is being
   * initialised.
   */
  protected readonly names = [
    { label: 'EDITAR_POLIZA_CONDUCTOR.NAME_PLACEHOLDER', field: this.driver.conductorNombre },
    { label: 'EDITAR_POLIZA_CONDUCTOR.PATERNAL_PLACEHOLDER', field: this.driver.conductorPaterno },
    { label: 'EDITAR_POLIZA_CONDUCTOR.MATERNAL_PLACEHOLDER', field: this.driver.conductorMaterno },
  ];
  /**
   * Fixes the second argument, so that `appTyped` can call it with the text alone.
   */
  protected readonly letters = (text: string) => sanitize(text, 'soloLetras');
}
