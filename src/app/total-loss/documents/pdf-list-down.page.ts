import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { TranslatePipe } from '@ngx-translate/core';
import downloadSimpleBold from '@phosphor-icons/core/bold/download-simple-bold.svg';
import { IonButton } from '@ionic/angular/ion-button';
import { ReportsStore } from '../../claims/total-loss/reports.store';
import { WebPages } from '../../core/platform/web-pages';
import { HeaderComponent } from '../../core/ui/header.component';
import { useIcons } from '../../core/ui/icons';
import { task } from '../../core/ui/task';

useIcons({ downloadSimpleBold });

/** The forms with which the insured invoices the vehicle to the insurer. */
@Component({
  selector: 'app-pdf-list-down',
  imports: [HeaderComponent, IonButton, IonContent, IonIcon, IonItem, IonLabel, TranslatePipe],
  template: `
    <app-header [heading]="'PDF_LIST_DOWN.TITLE' | translate" />
    <ion-content class="page">
      <hgroup>
        <h1>{{ 'PDF_LIST_DOWN.REBILLING_FORMAT' | translate }}</h1>
        <p>{{ 'PDF_LIST_DOWN.DESCRIPTION' | translate }}</p>
      </hgroup>
      <section class="card">
        @for (entry of file()?.documentosRefactura; track $index) {
          <ion-item lines="none">
            <ion-label>{{ entry.tipo }}</ion-label>
            <ion-button
              slot="end"
              size="small"
              fill="outline"
              [attr.aria-label]="('COMMON.DOWNLOAD' | translate) + ' ' + entry.tipo"
              (click)="openPDF(entry.url)"
            >
              <ion-icon slot="icon-only" name="download-simple-bold" aria-hidden="true" />
            </ion-button>
          </ion-item>
        }
      </section>
    </ion-content>
  `,
})
export default class PdfListDownPage {
  private readonly pages = inject(WebPages);
  protected readonly file = inject(ReportsStore).file;
  protected readonly openPDF = task(async (url: string) => this.pages.openOutside(url));
}
