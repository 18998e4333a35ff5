import { Component, inject, input, signal } from '@angular/core';
import { getDocs, Photos, uploadList } from '../claims/flow/photo-slots';
import { PhotoStepComponent } from '../claims/flow/photo-step.component';
import { GruaService } from '../core/backend/grua.service';
import { Navigation } from '../core/common/navigation';
import { task } from '../core/ui/task';
import { getColision } from './damage-slots';

/** A short photo form that sends documents and damage in one upload. No screen places it at present. */
@Component({
  selector: 'app-form-expres-fotos',
  imports: [PhotoStepComponent],
  styles: ':host { display: contents }',
  template: `
    @if (firstPart()) {
      <app-photo-step
        [at]="1"
        [of]="2"
        [slots]="documents"
        [(photos)]="photos"
        (send)="firstPart.set(false)"
      />
    } @else {
      <app-photo-step
        [at]="2"
        [of]="2"
        [slots]="damage"
        [busy]="uploadPhotos.busy()"
        [(photos)]="photos"
        (send)="uploadPhotos()"
      />
    }
  `,
})
export class FormExpresFotosComponent {
  /** The driver's name. */
  readonly dataN = input<string>();
  /** The report number. */
  readonly dataR = input.required<string>();

  private readonly nav = inject(Navigation);
  private readonly grua = inject(GruaService);

  protected readonly documents = getDocs().map((slot) => ({ ...slot, required: false }));
  protected readonly damage = getColision().slice(0, 2);
  protected readonly firstPart = signal(true);
  protected readonly photos = signal<Photos>({});

  protected readonly uploadPhotos = task(
    async () => {
      const list = await uploadList([...this.documents, ...this.damage], this.photos());
      await this.grua.postImagesGrua(this.dataR(), list);
    },
    () => this.nav.open('/seguir-grua', { name: this.dataN(), report: this.dataR() }),
  );
}
