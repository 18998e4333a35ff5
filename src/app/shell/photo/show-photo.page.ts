import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Navigation } from '../../core/common/navigation';
import { HeaderComponent } from '../../core/ui/header.component';
import { MissingDataComponent } from '../../core/ui/missing-data.component';

/** One photo and its name, a dictionary key or plain text. */
@Component({
  selector: 'app-show-photo',
  imports: [HeaderComponent, IonContent, MissingDataComponent, TranslatePipe],
  styles: `
    ion-content {
      --background: #000;
    }
    img {
      max-width: 100%;
      margin: auto;
    }
    small {
      color: #fff;
    }
  `,
  template: `
    @let title = name() ? (name() | translate) : '';
    <app-header [heading]="'Foto ' + title" (close)="nav.back()" />
    @if (isLocal()) {
      <ion-content class="page">
        <section class="state">
          <img [src]="imagen()" [alt]="title" />
          <small>{{ title }}</small>
        </section>
      </ion-content>
    } @else {
      <app-missing-data />
    }
  `,
})
export default class ShowPhotoComponent {
  readonly imagen = input<string>();
  readonly name = input('');
  /** Any link can open this page, so it loads nothing from the network. */
  protected readonly isLocal = computed(() => /^(blob:|data:image\/)/.test(this.imagen() ?? ''));
  protected readonly nav = inject(Navigation);
}
