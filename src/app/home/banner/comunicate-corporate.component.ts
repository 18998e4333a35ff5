import { Component, ElementRef, inject, linkedSignal, signal, viewChild } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { TranslatePipe } from '@ngx-translate/core';
import { analytics } from '../../core/analytics/analytics';
import { prefersLessMotion } from '../../core/platform/motion';
import { load } from '../../core/ui/load';
import { poll } from '../../core/ui/timers';
import { Banner, ComunicationService } from './comunication.service';

/** The insurer's promotions: pictures that take turns. */
@Component({
  selector: 'app-comunicate-corporate',
  imports: [IonSkeletonText, TranslatePipe],
  host: { '(click)': 'onClickEvent($event.target)' },
  styleUrl: './comunicate-corporate.component.scss',
  template: `
    @if (banners().length) {
      <section
        #slider
        id="coach-banner"
        tabindex="0"
        [attr.aria-label]="'COACHMARK.BANNER_TITLE' | translate"
        (scroll)="follow()"
      >
        @for (banner of banners(); track $index) {
          <img [src]="banner.imagen" [alt]="banner.tituloPromocion" (error)="leaveOut(banner)" />
        }
      </section>
      <div class="dots" aria-hidden="true">
        @for (banner of banners(); track $index) {
          <i [class.on]="$index === at()"></i>
        }
      </div>
    } @else if (reply.isLoading()) {
      <ion-skeleton-text animated id="coach-banner" />
    }
  `,
})
export class ComunicateCorporateComponent {
  private readonly track = analytics({ screenName: 'home', eventCategory: 'home_bottom' });
  private readonly promotions = inject(ComunicationService);
  private readonly slider = viewChild<ElementRef<HTMLElement>>('slider');

  protected readonly reply = load({ loader: () => this.promotions.getDataComunication() });
  protected readonly banners = linkedSignal(() => this.reply.value() ?? []);
  protected readonly at = signal(0);

  constructor() {
    if (prefersLessMotion()) return;
    poll(3_500, () => this.next());
  }

  /** Removes a banner whose picture did not load. */
  protected leaveOut(banner: Banner) {
    this.banners.update((banners) => banners.filter((other) => other !== banner));
  }

  /** Where the user's finger or `next` has brought the pictures. */
  protected follow() {
    const { scrollLeft, clientWidth } = this.slider()!.nativeElement;
    this.at.set(Math.round(scrollLeft / clientWidth));
  }

  protected onClickEvent(tapped: EventTarget | null) {
    const at = Array.from<unknown>(this.slider()?.nativeElement.children ?? []).indexOf(tapped);
    const banner = this.banners()[at];
    if (!banner) return;
    this.track.click(banner.tituloPromocion, { order: at + 1 });
  }

  private next() {
    const slider = this.slider()?.nativeElement;
    const next = (this.at() + 1) % (this.banners().length || 1);
    slider?.scrollTo({ left: next * slider.clientWidth, behavior: 'smooth' });
  }
}
