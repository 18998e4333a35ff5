import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { Navigation } from '../common/navigation';
import { TranslatePipe } from '@ngx-translate/core';
import { CallButtonComponent } from './call-button.component';
import { Fact, FactsComponent } from './facts.component';
import { HeaderComponent } from './header.component';
import { MainButtonComponent } from './main-button.component';
import { NoticeBody, toView } from './notice-body';
import { PictureComponent } from './picture.component';

export interface Notice extends NoticeBody {
  /** The header's title. Without one the page has no header. */
  header?: string;
  /** The header's arrow, one page back by default; `false` hides it. */
  back?: (() => unknown) | false;
  /** The header's cross, to the home by default. */
  close?: () => unknown;
  /** The picture breathes: something is being waited for. */
  busy?: boolean;
  /** A fact without a value is left out. */
  facts?: Fact[];
  /** The main one first. */
  buttons?: NoticeButton[];
}

export interface NoticeButton {
  text: string;
  /** Never filled, also as the first: for a way out that nobody should take by reflex. */
  quiet?: boolean;
  /** Its action is a phone call, and it looks like one. */
  dials?: boolean;
  /** When this is a `task`, the button shows its wait. */
  action: (() => unknown) & { busy?: () => boolean };
}

/**
 * A whole page that only says something. What the element contains is shown below the facts, an
 * `<app-steps>` at the top.
 *
 *     template: '<app-notice-page [notice]="notice()" />'
 *
 *     protected readonly notice = computed<Notice>(() => ({
 *       header: 'TAB2.TITLE',
 *       picture: { carProfileDuotone, filesDuotone },
 *       title: 'TAB2.TOTAL_LOSS',
 *       text: 'TOTAL_LOST_ADVICE.TOTAL_LOSS_MESSAGE',
 *       facts: [['ROBO.REPORT_NUMBER', this.report()]],
 *       buttons: [{ text: 'COMMON.DOWNLOAD', action: this.download }],
 *     }));
 */
@Component({
  selector: 'app-notice-page',
  imports: [
    CallButtonComponent,
    FactsComponent,
    HeaderComponent,
    IonContent,
    IonFooter,
    MainButtonComponent,
    PictureComponent,
    TranslatePipe,
  ],
  styles: `
    :host {
      display: contents;
    }
    /* On a short screen a fact such as the report number matters more than the picture. */
    @media (max-height: 620px) {
      .state:has(app-facts) app-picture {
        display: none;
      }
    }
  `,
  template: `
    @let page = notice();
    @if (page.header) {
      <app-header
        [heading]="page.header | translate"
        [noBack]="page.back === false"
        (back)="back()"
        (close)="close()"
      />
    }
    <ion-content class="page">
      <ng-content select="app-steps" />
      <section class="state" aria-live="polite">
        <app-picture [icons]="view().icons" [color]="page.tone" [busy]="page.busy" />
        <h1 [innerHTML]="view().title | translate: view().params"></h1>
        @for (paragraph of view().paragraphs; track $index) {
          <p [innerHTML]="paragraph | translate: view().params"></p>
        }
        @if (page.facts) {
          <app-facts class="card" [facts]="page.facts" />
        }
        <ng-content />
      </section>
    </ion-content>
    @if (page.buttons?.length) {
      <ion-footer>
        @for (button of page.buttons; track button.text) {
          @let fill = $first && !button.quiet ? 'solid' : $index < 2 ? 'outline' : 'clear';
          @if (button.dials) {
            <app-call-button [fill]="fill" (click)="button.action()">
              {{ button.text | translate }}
            </app-call-button>
          } @else {
            <app-main-button
              waiting="COMMON.LOADING"
              [fill]="fill"
              [busy]="button.action.busy?.()"
              (click)="button.action()"
            >
              {{ button.text | translate }}
            </app-main-button>
          }
        }
      </ion-footer>
    }
  `,
})
export class NoticePageComponent {
  readonly notice = input.required<Notice>();

  private readonly nav = inject(Navigation);

  protected readonly view = computed(() => toView(this.notice()));

  protected back(): unknown {
    const { back } = this.notice();
    if (back === false) return this.close(); // the phone's own back button
    return back ? back() : this.nav.back();
  }

  protected close(): unknown {
    const { close } = this.notice();
    return close ? close() : this.nav.home();
  }
}
