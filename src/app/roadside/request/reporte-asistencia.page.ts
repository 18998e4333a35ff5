import { Component, input } from '@angular/core';
import { RequestStartComponent } from './request-start.component';

@Component({
  selector: 'app-reporte-asistencia',
  imports: [RequestStartComponent],
  template: '<app-request-start [key]="asistencia()" />',
})
export default class ReporteAsistenciaPage {
  readonly asistencia = input<string>();
}
