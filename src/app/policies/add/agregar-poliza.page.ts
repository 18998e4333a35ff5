/*
 * Gives the policy form a page of its own, without adding logic or state.
 */
import { Component } from '@angular/core';
import { FormSearchPolicyComponent } from './form-search-policy.component';

@Component({
  selector: 'app-agregar-poliza',
  imports: [FormSearchPolicyComponent],
  template: '<app-form-search-policy />',
})
export default class AgregarPolizaPage {}
