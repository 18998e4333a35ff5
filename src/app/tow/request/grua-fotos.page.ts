import { Component } from '@angular/core';
import { FormGruaFotosComponent } from '../../roadside/request/form-grua-fotos.component';

@Component({
  selector: 'app-grua-fotos',
  imports: [FormGruaFotosComponent],
  template: '<app-form-grua-fotos dataAv="grua" />',
})
export default class GruaFotosPage {}
