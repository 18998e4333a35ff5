import { Component, inject, input, OnInit } from '@angular/core';
import { FieldTree, pattern, SchemaPath, SchemaPathTree } from '@angular/forms/signals';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import { SelectedPolicy } from '../../core/backend/poliza.service';
import { SanitizerService } from '../../core/common/sanitizer.service';
import { FORM, requireAll } from '../../core/ui/form';
import { TypedDirective } from '../../core/ui/typed.directive';

/** The driver's names, as every request spells them. */
export const NO_DRIVER = { nombreCond: '', apCond: '', amCond: '' };
export type Driver = typeof NO_DRIVER;

/** For a form's rules. Blanks alone are no name. */
export function requireNames(...names: SchemaPath<string>[]): void {
  requireAll(...names);
  for (const name of names) pattern(name, /\S/, { message: 'COMMON.REQUIRED' });
}

export const requireDriver = ({ nombreCond, apCond, amCond }: SchemaPathTree<Driver>) =>
  requireNames(nombreCond, apCond, amCond);

export const usualDriver = (policy: SelectedPolicy, filter = (name = '') => name): Driver => ({
  nombreCond: filter(policy.conductorNombre),
  apCond: filter(policy.conductorPaterno),
  amCond: filter(policy.conductorMaterno),
});

type Three = readonly [string, string, string];

/**
 * Asks who was driving, and offers the policy's usual driver.
 *
 *     form = form(signal({ driver: NO_DRIVER }), (path) => requireDriver(path.driver));
 *     <app-driver-fields [driver]="form.driver" [policy]="policy" />
 */
@Component({
  selector: 'app-driver-fields',
  imports: [FORM, IonCheckbox, IonInput, TranslatePipe, TypedDirective],
  host: { class: 'stack' },
  template: `
    @if (policy().hasPolicy) {
      <ion-checkbox
        labelPlacement="end"
        justify="start"
        [checked]="startsAsUsual"
        (ionChange)="checkDriverName($event.detail.checked)"
      >
        {{ 'COLISION_CONFIRM.ADD_HABITUAL_DRIVER' | translate }}
      </ion-checkbox>
    }
    @for (name of [driver().nombreCond, driver().apCond, driver().amCond]; track $index) {
      <ion-input
        autocapitalize="characters"
        [label]="labels()[$index] | translate"
        [placeholder]="placeholders()[$index] | translate"
        [appTyped]="capitalLetters"
        [formField]="name"
      />
    }
  `,
})
export class DriverFieldsComponent implements OnInit {
  readonly driver = input.required<FieldTree<Driver>>();
  readonly policy = input.required<SelectedPolicy>();
  /** Keys, for the given names and the two surnames. */
  readonly labels = input<Three>([
    'COLISION_CONFIRM.DRIVER_NAME',
    'COLISION_CONFIRM.FIRST_LASTNAME',
    'COLISION_CONFIRM.SECOND_LASTNAME',
  ]);
  readonly placeholders = input<Three>(['', '', '']);

  private readonly sanitizer = inject(SanitizerService);

  protected readonly capitalLetters = (text = '') =>
    this.sanitizer.sanitize(text.toUpperCase(), 'soloLetras');

  /** The form may be filled already, after a step back. */
  protected startsAsUsual = false;

  ngOnInit(): void {
    const names = Object.values(this.driver()().value());
    const usual = Object.values(usualDriver(this.policy(), this.capitalLetters));
    this.startsAsUsual = names.some(Boolean) && names.join() === usual.join();
  }

  protected checkDriverName(isUsual: boolean): void {
    this.driver()().value.set(
      isUsual ? usualDriver(this.policy(), this.capitalLetters) : NO_DRIVER,
    );
  }
}
