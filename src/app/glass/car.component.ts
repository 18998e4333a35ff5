import {
  Component,
  computed,
  CUSTOM_ELEMENTS_SCHEMA,
  effect,
  ElementRef,
  model,
  signal,
  viewChild,
} from '@angular/core';
import type { ModelViewerElement } from '@google/model-viewer';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import caretDownBold from '@phosphor-icons/core/bold/caret-down-bold.svg';
import { settings } from '../core/settings';
import { useIcons } from '../core/ui/icons';
import { getList, toggled } from './panes';

useIcons({ caretDownBold });

const PANE_COLOUR = { marked: '#941b80', unmarked: '#6a6e8c' };
/** In px. A finger that has moved further was turning the car, so it marks no pane. */
const TAP_TOLERANCE = 8;

/**
 * A car that turns under the finger, on which broken panes are marked: `<app-car [(marked)]="tags" />`. The list
 * below it does the same for screen readers, and where the car cannot be drawn.
 */
@Component({
  selector: 'app-car',
  imports: [IonCheckbox, IonIcon, IonSpinner, TranslatePipe],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  host: { class: 'stack' },
  styleUrl: './car.component.scss',
  templateUrl: './car.component.html',
})
export class CarComponent {
  /** The tags of the marked panes, in the order of their table. */
  readonly marked = model.required<string[]>();

  private readonly viewer = viewChild<ElementRef<ModelViewerElement>>('viewer');

  protected readonly modelUrl = settings.GLASS_MODEL_URL;
  protected readonly state = signal<'loading' | 'drawn' | 'failed'>('loading');
  protected readonly panes = computed(() =>
    getList().map((pane) => ({ ...pane, danado: this.marked().includes(pane.tag) })),
  );
  protected pressedAt = { x: 0, y: 0 };

  constructor() {
    this.loadViewer().catch((error: unknown) => {
      console.warn(error);
      this.state.set('failed');
    });
    effect(() => {
      const car = this.state() === 'drawn' ? this.viewer()?.nativeElement.model : undefined;
      for (const { material, danado } of this.panes()) {
        const colour = danado ? PANE_COLOUR.marked : PANE_COLOUR.unmarked;
        car?.getMaterialByName(material)?.pbrMetallicRoughness.setBaseColorFactor(colour);
      }
    });
  }

  protected selectCrystals(tag: string): void {
    this.marked.update((marked) => toggled(marked, tag));
  }

  /** A tap anywhere on a pane counts like one on its hotspot. */
  protected tapCar({ target, x, y }: MouseEvent): void {
    const viewer = this.viewer()?.nativeElement;
    const moved = Math.hypot(x - this.pressedAt.x, y - this.pressedAt.y);
    if (target !== viewer || this.state() !== 'drawn' || moved > TAP_TOLERANCE) return;
    const tapped = viewer.materialFromPoint(x, y)?.name;
    const pane = this.panes().find(({ material }) => material === tapped);
    if (pane) this.selectCrystals(pane.tag);
  }

  /** The viewer is larger than the rest of the app, so only this component fetches it. */
  private async loadViewer(): Promise<void> {
    // Without WebGL the viewer draws nothing and still reports the model as loaded.
    const webGl = document.createElement('canvas').getContext('webgl2');
    if (!webGl) throw new Error('WebGL is not available');
    webGl.getExtension('WEBGL_lose_context')?.loseContext();
    await import('@google/model-viewer');
  }
}
