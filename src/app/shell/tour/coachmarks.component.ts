import {
  Component,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { Platform } from '@ionic/angular/platform';
import { TranslatePipe } from '@ngx-translate/core';
import { TourStep } from '../../core/tour/coachmarks.service';
import { CloseButtonComponent } from '../../core/ui/close-button.component';
import { after } from '../../core/ui/timers';
import { place, Placement } from './place';

/** The guided tour: dims the screen, shows one element at a time and says what it is for. */
@Component({
  selector: 'app-coachmarks',
  imports: [CloseButtonComponent, IonButton, TranslatePipe],
  host: { '(window:resize)': 'updatePosition()' },
  templateUrl: './coachmarks.component.html',
  styleUrl: './coachmarks.component.scss',
})
export class CoachmarksComponent {
  readonly steps = input.required<TourStep[]>();
  /** Emits when the tour is finished or skipped. */
  readonly finish = output();

  protected readonly currentIndex = signal(0);
  protected readonly placement = signal<Placement | undefined>(undefined);
  private readonly dialog = viewChild.required<ElementRef<HTMLDialogElement>>('dialog');

  constructor() {
    // The page below may still be moving when the tour starts.
    after(100, () => this.updatePosition());
    // The top layer lies over everything and takes every touch.
    effect(() => this.dialog().nativeElement.showModal());
    const back = inject(Platform).backButton.subscribeWithPriority(200, () => this.finish.emit());
    inject(DestroyRef).onDestroy(() => back.unsubscribe());
  }

  /** Going before the first step or past the last one ends the tour. */
  protected go(by: 1 | -1) {
    const index = this.currentIndex() + by;
    if (!this.steps()[index]) return this.finish.emit();
    this.currentIndex.set(index);
    this.updatePosition();
  }

  protected updatePosition() {
    const step = this.steps()[this.currentIndex()];
    const element = document.getElementById(step.elementId);
    element?.scrollIntoView({ block: 'nearest' });
    const screen = { width: innerWidth, height: innerHeight };
    this.placement.set(place(element?.getBoundingClientRect(), step.position, screen));
  }
}
