import { booleanAttribute, Component, computed, inject, input, model, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import checkBold from '@phosphor-icons/core/bold/check-bold.svg';
import cameraPlusDuotone from '@phosphor-icons/core/duotone/camera-plus-duotone.svg';
import { AlertsService } from '../../core/common/alerts.service';
import { BlobAddressPipe, FilePicker } from '../../core/common/file-picker';
import { Language } from '../../core/common/language';
import { Navigation } from '../../core/common/navigation';
import { CallButtonComponent } from '../../core/ui/call-button.component';
import { HelpButtonComponent } from '../../core/ui/help.component';
import { useIcons } from '../../core/ui/icons';
import { MainButtonComponent } from '../../core/ui/main-button.component';
import { StepTitleDirective } from '../../core/ui/step-title.directive';
import { StepsComponent } from '../../core/ui/steps.component';
import { task } from '../../core/ui/task';
import { callButton } from './call-button';
import { Photos, PhotoSlot } from './photo-slots';

useIcons({ cameraPlusDuotone, checkBold });

/**
 * What stands below the header in a photo step: a tile for each slot, and the button that sends. The page keeps the
 * photos, and sends `await uploadList(slots, photos())`. What stands inside its tag is shown beside the title.
 *
 *     <app-photo-step [at]="3" [of]="3" [slots]="slots" [(photos)]="photos" [busy]="send.busy()" (send)="send()" />
 */
@Component({
  selector: 'app-photo-step',
  imports: [
    BlobAddressPipe,
    CallButtonComponent,
    HelpButtonComponent,
    IonContent,
    IonFooter,
    IonIcon,
    MainButtonComponent,
    StepsComponent,
    StepTitleDirective,
    TranslatePipe,
  ],
  styleUrl: './photo-step.component.scss',
  templateUrl: './photo-step.component.html',
})
export class PhotoStepComponent {
  readonly at = input.required<number>();
  readonly of = input.required<number>();
  readonly slots = input.required<PhotoSlot[]>();
  readonly photos = model.required<Photos>();
  /** The step needs at least one photo, also where no single slot is required. */
  readonly needsAny = input(false, { transform: booleanAttribute });
  /** Of the JPEG, from 0 to 100. */
  readonly quality = input(70);
  /** The key of the button's text. */
  readonly button = input('AJUSTE_EXPRES.SEND_REPORT');
  readonly busy = input(false);
  /** The photos could not be sent. */
  readonly hasFailed = input(false);
  readonly send = output();

  private readonly alerts = inject(AlertsService);
  private readonly language = inject(Language);
  private readonly nav = inject(Navigation);
  protected readonly picker = inject(FilePicker);
  protected readonly call = callButton();

  protected readonly hasRequired = computed(() => this.slots().some(({ required }) => required));
  protected readonly isComplete = computed(() => {
    const missing = this.slots().filter(({ tag }) => !this.photos()[tag]);
    if (this.needsAny() && missing.length === this.slots().length) return false;
    return !missing.some(({ required }) => required);
  });

  /** A tap on a tile: an empty one opens the camera, a filled one asks first. */
  protected readonly defineaction = task(async ({ tag, nombre }: PhotoSlot, imagen: string) => {
    const answer = imagen ? await this.askRetakeOrView() : 'COMMON.OK';
    if (answer === 'COMMON.OK') await this.getPictures(tag);
    else if (answer)
      await this.nav.open('/show-photo', { imagen, name: this.language.text(nombre) });
  });

  private askRetakeOrView() {
    return this.alerts.ask('CIRCULATION_REPORT.TAKE_NEW_PHOTO', '', [
      { text: 'COMMON.OK', main: true },
      { text: 'CIRCULATION_REPORT.VIEW_PHOTO' },
    ]);
  }

  private async getPictures(tag: string): Promise<void> {
    const photo = await this.picker.photo(tag, this.quality());
    if (photo) this.photos.update((photos) => ({ ...photos, [tag]: photo }));
  }
}
