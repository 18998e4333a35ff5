import { Component, input } from '@angular/core';
import { RequestDetailsComponent } from './request-details.component';

@Component({
  selector: 'app-asistencia-confirmar',
  imports: [RequestDetailsComponent],
  template: '<app-request-details [key]="keyAssistance()" [paramReference]="reference()" />',
})
export default class AsistenciaConfirmarPage {
  readonly keyAssistance = input<string>();
  readonly reference = input<string>();
}
