import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonInfiniteScrollContent } from '@ionic/angular/ion-infinite-scroll-content';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { TranslatePipe } from '@ngx-translate/core';
import bellDuotone from '@phosphor-icons/core/duotone/bell-duotone.svg';
import { HeaderComponent } from '../core/ui/header.component';
import { useIcons } from '../core/ui/icons';
import { LoaderIconComponent } from '../core/ui/loader-icon.component';
import { PictureComponent } from '../core/ui/picture.component';
import { task } from '../core/ui/task';
import { SavedNotification, SavedNotifications, timeAgo } from './saved-notifications';

useIcons({ bellDuotone });

/** The insurer's messages, the newest first. */
@Component({
  selector: 'app-notificacion',
  imports: [
    HeaderComponent,
    IonContent,
    IonInfiniteScroll,
    IonInfiniteScrollContent,
    IonItem,
    IonList,
    LoaderIconComponent,
    PictureComponent,
    TranslatePipe,
  ],
  styles: `
    div {
      display: grid;
      gap: 4px;
      padding-block: 12px;
    }
    strong {
      font: var(--font-strong);
    }
    p {
      white-space: pre-line;
    }
    div > :empty {
      display: none;
    }
  `,
  template: `
    <app-header [heading]="'NOTIFICATIONS.TITLE' | translate" />
    <ion-content class="page">
      @if (notifications(); as notifications) {
        @if (notifications.length) {
          <ion-list lines="full">
            @for (entry of notifications.slice(0, rows()); track $index) {
              @let isOpening = navigateToPage.busy() && entry === tapped();
              <ion-item
                [button]="!!entry.url"
                [detail]="!!entry.url && !isOpening"
                (click)="navigateToPage(entry)"
              >
                <div>
                  <small>{{ entry.ago && (entry.ago.text | translate: entry.ago) }}</small>
                  <strong>{{ entry.title }}</strong>
                  <p>{{ entry.body }}</p>
                </div>
                @if (isOpening) {
                  <app-loader-icon slot="end" />
                }
              </ion-item>
            }
          </ion-list>
          <ion-infinite-scroll
            #end
            [disabled]="rows() >= notifications.length"
            (ionInfinite)="rows.set(rows() + 30); end.complete()"
            ><ion-infinite-scroll-content
          /></ion-infinite-scroll>
        } @else {
          <section class="state">
            <app-picture [icons]="['bell-duotone']" />
            <h1>{{ 'NOTIFICATIONS.NO_NOTIFICATIONS' | translate }}</h1>
          </section>
        }
      }
    </ion-content>
  `,
})
export default class NotificacionPage {
  private readonly saved = inject(SavedNotifications);

  protected readonly notifications = signal<
    (SavedNotification & { ago: ReturnType<typeof timeAgo> })[] | undefined
  >(undefined);

  /** How many rows are drawn: nothing prunes the list, and a thousand rows take ten seconds. */
  protected readonly rows = signal(30);

  protected readonly tapped = signal<SavedNotification | undefined>(undefined);
  protected readonly navigateToPage = task(
    (entry: SavedNotification) => {
      this.tapped.set(entry);
      return this.saved.open(entry);
    },
    undefined,
    { readOnly: true },
  );

  constructor() {
    void this.collectNotifications();
  }

  private async collectNotifications() {
    const list = await this.saved.list();
    this.notifications.set(list.map((entry) => ({ ...entry, ago: timeAgo(entry.date) })));
  }
}
