import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { NoticeBody, toView } from './notice-body';
import { PictureComponent } from './picture.component';

/**
 * The content of a `Windows.notice` that only says something. Its button closes it with the role "ok"; a further
 * button goes inside the element: `<app-notice-window [notice]="notice" button="MODAL_TAX_INFO.UNDERSTOOD" />`
 */
@Component({
  selector: 'app-notice-window',
  imports: [IonButton, PictureComponent, TranslatePipe],
  styles: ':host { display: contents }',
  template: `
    <h2 [innerHTML]="view().title | translate: view().params"></h2>
    <app-picture [icons]="view().icons" [color]="notice().tone" />
    @for (paragraph of view().paragraphs; track $index) {
      <p [innerHTML]="paragraph | translate: view().params"></p>
    }
    <ion-button (click)="modals.dismiss(undefined, 'ok')">{{ button() | translate }}</ion-button>
    <ng-content />
  `,
})
export class NoticeWindowComponent {
  readonly notice = input.required<NoticeBody>();
  readonly button = input('COMMON.OK');

  protected readonly modals = inject(ModalController);
  protected readonly view = computed(() => toView(this.notice()));
}
