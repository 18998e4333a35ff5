import { Component, inject, input } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { FormGruaFotosComponent } from './form-grua-fotos.component';

/** Also stands at the address of each single service, whose route gives it the type and a title. */
@Component({
  selector: 'app-asistencia-fotos',
  imports: [FormGruaFotosComponent],
  template: '<app-form-grua-fotos [dataAv]="tipoAsistencia()" [header]="header" />',
})
export default class AsistenciaFotosPage {
  readonly tipoAsistencia = input<string>();

  // No input: a link's query could set that.
  protected readonly header = inject(ActivatedRoute).snapshot.data['header'] as string | undefined;
}
