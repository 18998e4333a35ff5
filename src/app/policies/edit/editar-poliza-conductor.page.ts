import { Component, inject, input, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import { Navigation } from '../../core/common/navigation';
import { FORM, requireAll } from '../../core/ui/form';
import { HeaderComponent } from '../../core/ui/header.component';
import { MainButtonComponent } from '../../core/ui/main-button.component';
import { TypedDirective } from '../../core/ui/typed.directive';
import { NoPolicyComponent } from '../detail/no-policy.component';
import { ownData } from './own-data';

/** A new usual driver for a policy. Only links from outside lead here. */
@Component({
  selector: 'app-editar-poliza-conductor',
  imports: [
    FORM,
    HeaderComponent,
    IonContent,
    IonFooter,
    IonInput,
    MainButtonComponent,
    NoPolicyComponent,
    TranslatePipe,
    TypedDirective,
  ],
  template: `
    <app-header
      [heading]="'EDITAR_POLIZA_CONDUCTOR.TITLE' | translate"
      (back)="nav.backTo('/detalle-poliza')"
      (close)="nav.backTo('/menu/tabs/tab3/1')"
    />
    @if (param()) {
      <ion-content class="page">
        <hgroup>
          <h1>{{ 'EDITAR_POLIZA_CONDUCTOR.HABITUAL_DRIVER' | translate }}</h1>
          <p>{{ 'EDITAR_POLIZA_CONDUCTOR.NEW_INFO_LABEL' | translate }}</p>
        </hgroup>
        <form id="driver" class="stack" [formRoot]="driver">
          @for (name of names; track name.label) {
            <ion-input
              [label]="name.label | translate"
              [appTyped]="letters"
              [formField]="name.field"
            />
          }
        </form>
      </ion-content>
      <ion-footer>
        <app-main-button
          type="submit"
          form="driver"
          [busy]="driver().submitting()"
          [disabled]="driver().invalid()"
        >
          {{ 'EDITAR_POLIZA_CONDUCTOR.UPDATE_BTN' | translate }}
        </app-main-button>
      </ion-footer>
    } @else {
      <app-no-policy />
    }
  `,
})
export default class EditarPolizaConductorPage {
  protected readonly nav = inject(Navigation);

  readonly param = input('');
  readonly inciso = input('');

  private readonly own = ownData(this.param, this.inciso);

  protected readonly driver = form(
    signal({ conductorNombre: '', conductorPaterno: '', conductorMaterno: '' }),
    (path) => requireAll(path.conductorNombre, path.conductorPaterno, path.conductorMaterno),
    { submission: { action: (driver) => this.own.save(driver().value()) } },
  );
  protected readonly names = [
    { label: 'EDITAR_POLIZA_CONDUCTOR.NAME_PLACEHOLDER', field: this.driver.conductorNombre },
    { label: 'EDITAR_POLIZA_CONDUCTOR.PATERNAL_PLACEHOLDER', field: this.driver.conductorPaterno },
    { label: 'EDITAR_POLIZA_CONDUCTOR.MATERNAL_PLACEHOLDER', field: this.driver.conductorMaterno },
  ];
  protected readonly letters = (text: string) => text.replace(/[^A-Za-z ]/g, '');
}
