import { Component } from '@angular/core';
import { RequestStartComponent } from '../../roadside/request/request-start.component';

@Component({
  selector: 'app-reporte-grua',
  imports: [RequestStartComponent],
  template: '<app-request-start key="1" />',
})
export default class ReporteGruaPage {}
