import { Component, inject, input } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { FormGruaFotosComponent } from './form-grua-fotos.component';

/** The address of each single service, such as `/llantas-fotos`, shows this page too. Its route gives the type and a title. */
@Component({
  selector: 'app-asistencia-fotos',
  imports: [FormGruaFotosComponent],
  template: '<app-form-grua-fotos [dataAv]="tipoAsistencia()" [header]="header" />',
})
export default class AsistenciaFotosPage {
  readonly tipoAsistencia = input<string>();

  // Not an input, because the query of a link could set that.
  protected readonly header = inject(ActivatedRoute).snapshot.data['header'] as string | undefined;
}
