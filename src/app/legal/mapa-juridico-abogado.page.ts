import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { COUNTRY } from '../core/maps/coordinates';
import { MapComponent } from '../core/maps/map.component';
import { Position } from '../core/platform/position';
import { HeaderComponent } from '../core/ui/header.component';
import { load } from '../core/ui/load';

/** A map around the phone. No back end tells where the lawyer is, so only a link leads here. */
@Component({
  selector: 'app-mapa-juridico-abogado',
  imports: [HeaderComponent, IonContent, IonFooter, MapComponent, TranslatePipe],
  styles: 'app-map { height: 100% }',
  template: `
    <app-header [heading]="'MAPA_JURIDICO.TITLE' | translate" />
    <ion-content [scrollY]="false"><app-map [view]="view.value() ?? country" /></ion-content>
    <ion-footer />
  `,
})
export default class MapaJuridicoAbogadoPage {
  private readonly position = inject(Position);

  protected readonly country = COUNTRY;
  protected readonly view = load({
    loader: async () => {
      const center = await this.position.current();
      return center && { center, zoom: 13 };
    },
  });
}
