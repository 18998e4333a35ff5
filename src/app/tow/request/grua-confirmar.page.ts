import { Component, input } from '@angular/core';
import { RequestDetailsComponent } from '../../roadside/request/request-details.component';

@Component({
  selector: 'app-grua-confirmar',
  imports: [RequestDetailsComponent],
  template: `
    <app-request-details
      key="1"
      [paramReference]="reference()"
      [paramReferenceDestiny]="referenceD()"
    />
  `,
})
export default class GruaConfirmarPage {
  readonly reference = input<string>();
  readonly referenceD = input<string>();
}
