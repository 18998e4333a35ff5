import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { WordCasePipe } from '../../core/common/pipes';
import { Dialler } from '../../core/platform/dialler';
import { settings } from '../../core/settings';
import { CarLoaderComponent } from '../../core/ui/car-loader.component';
import { HeaderComponent } from '../../core/ui/header.component';
import { MissingDataComponent } from '../../core/ui/missing-data.component';
import { Notice, NoticeButton, NoticePageComponent } from '../../core/ui/notice-page.component';
import { StepsComponent } from '../../core/ui/steps.component';
import { ActiveReportRecord } from '../claim';

/** Where a claim stands on the progress bar. */
export const Step = { reported: 1, assigning: 2, onTheWay: 3, arrived: 4 } as const;

export interface Waiting extends Notice {
  /** Without one there is no progress bar. */
  step?: (typeof Step)[keyof typeof Step];
  stepName?: string;
}

/** A whole page that says where a claim stands. `view` is undefined while it loads, and null when there is no claim. */
@Component({
  selector: 'app-waiting',
  imports: [
    CarLoaderComponent,
    HeaderComponent,
    IonContent,
    MissingDataComponent,
    NoticePageComponent,
    StepsComponent,
    TranslatePipe,
  ],
  styles: ':host { display: contents }',
  template: `
    @if (view(); as view) {
      <app-notice-page [notice]="view">
        @if (view.step) {
          <app-steps [at]="view.step" [of]="4" [name]="view.stepName ?? '' | translate" />
        }
        <ng-content />
      </app-notice-page>
    } @else if (view() === null) {
      <app-missing-data [header]="header()" />
    } @else {
      <app-header [heading]="header() | translate" />
      <ion-content class="page"><app-car-loader /></ion-content>
    }
  `,
})
export class WaitingComponent {
  readonly view = input.required<Waiting | null | undefined>();
  /** The key of the header's title while there is no view. */
  readonly header = input('MAPA_AJUSTADOR.TITLE');
}

/** Puts the driver's name before a translated text: "Ana, espera unos minutos", or without one "Espera unos minutos". */
export function greeting(name: string | null | undefined, text: string): string {
  const words = text.replace(/^, */, '').replaceAll(/ *<br> */g, ' ');
  return name?.trim() ? `${name.trim()}, ${words}` : words.charAt(0).toUpperCase() + words.slice(1);
}

/** A button that dials at once, by default "Llamar a Brevanta" to the claims line. `tapped` is for analytics. */
export function callButton(
  tapped?: () => unknown,
  { text = 'COMMON.CALL_BREVANTA', line = settings.CLAIMS_LINE } = {},
): NoticeButton {
  const dialler = inject(Dialler);
  const action = () => {
    tapped?.();
    dialler.call(line);
  };
  return { text, action, dials: true };
}

/** "JUAN PEREZ" is "Juan Perez". */
export const personName = (name: string | null | undefined) => new WordCasePipe().transform(name);

/** "nissan versa" is "Nissan Versa"; capitals stay, as in "BMW X1". */
export const vehicleName = (name: string | null | undefined) =>
  name?.replace(/(^|\s)\p{L}/gu, (start) => start.toUpperCase());

/** Records keep their title in Spanish, whatever the language on screen. */
const TITLES: Partial<Record<string, string>> = {
  'Reporte de colisión': 'COLLISION_REPORT.TITLE',
  'Reporte de robo': 'ROBO.ROBO_REPORT',
  'Robo parcial': 'ROBO.PARTIAL_THEFT',
  'Rotura de cristales': 'CRISTALES.TITLE',
};

/**
 * The header of a claim's waiting screen. A record made from the server's entry has "Reporte de 27 COLISION", and
 * calls broken glass a collision.
 */
export function headerOf({ tituloSeguir, cristales }: ActiveReportRecord) {
  if (cristales?.length) return 'CRISTALES.TITLE';
  return (
    TITLES[tituloSeguir ?? ''] ??
    tituloSeguir?.replace(/ \d+( .*)/, (_, cause: string) => cause.toLowerCase())
  );
}
