import { Component, computed, inject, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import backspaceBold from '@phosphor-icons/core/bold/backspace-bold.svg';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import lockKeyDuotone from '@phosphor-icons/core/duotone/lock-key-duotone.svg';
import { AlertsService } from '../../core/common/alerts.service';
import { Navigation } from '../../core/common/navigation';
import { useIcons } from '../../core/ui/icons';
import { PictureComponent } from '../../core/ui/picture.component';
import { whenShown } from '../../core/ui/when-shown';
import { Windows } from '../../core/ui/windows.service';
import { CodeErrorComponent } from './code-error.component';
import { accessCode, secretAnswer } from './secrets';
import { TrackingMarks } from './tracking-marks';

useIcons({ backspaceBold, carProfileDuotone, lockKeyDuotone });

const LENGTH = 4;
/** Lets the user see the last dot fill. */
const PAUSE_MS = 500;

/** The pad that creates and confirms the access code, or checks it. */
@Component({
  selector: 'app-pin-code',
  imports: [IonIcon, PictureComponent, TranslatePipe],
  styleUrl: './pin-code.component.scss',
  template: `
    <app-picture [icons]="['car-profile-duotone', 'lock-key-duotone']" />
    <h1 aria-live="polite">{{ heading() | translate }}</h1>
    <div
      class="dots"
      role="img"
      [class.wrong]="isWrong()"
      [attr.aria-label]="'PIN_CODE.DIGITS_TYPED' | translate: { count: digits().length }"
    >
      @for (dot of dots; track dot) {
        <i [class.filled]="digits().length > dot"></i>
      }
    </div>
    <div class="keys">
      @for (key of keys; track key) {
        <button type="button" (click)="handleInput(key)">{{ key }}</button>
      }
      <button
        type="button"
        [class.bad]="isWrong()"
        [attr.aria-label]="'PIN_CODE.CLEAR' | translate"
        (click)="clear()"
      >
        <ion-icon name="backspace-bold" aria-hidden="true" />
      </button>
    </div>
  `,
})
export class PinCodeComponent {
  private readonly alerts = inject(AlertsService);
  private readonly marks = inject(TrackingMarks);
  private readonly nav = inject(Navigation);
  private readonly windows = inject(Windows);

  protected readonly keys = [...'1234567890'];
  protected readonly dots = [...Array(LENGTH).keys()];
  protected readonly digits = signal('');
  protected readonly isWrong = signal(false);
  private readonly hasCode = signal(accessCode.exists());
  /** A new code, while its confirmation is typed. */
  private readonly firstEntry = signal('');

  protected readonly heading = computed(() => {
    if (this.hasCode()) return 'PIN_CODE.LOGIN_TITLE';
    return this.firstEntry() ? 'PIN_CODE.CONFIRM_TITLE' : 'PIN_CODE.CREATE_TITLE';
  });

  constructor() {
    // Whoever comes back after creating the code must type it, and cannot create another.
    whenShown(() => this.hasCode.set(accessCode.exists()));
  }

  protected clear(): void {
    this.digits.set('');
    this.isWrong.set(false);
  }

  protected async handleInput(key: string): Promise<void> {
    if (this.digits().length === LENGTH) return;
    const code = this.digits() + key;
    this.digits.set(code);
    if (code.length < LENGTH) return;
    if (accessCode.exists()) await this.check(code);
    else if (this.firstEntry()) await this.confirm(code);
    else {
      this.firstEntry.set(code);
      await this.pause();
    }
  }

  private async check(code: string): Promise<void> {
    if (!accessCode.matches(code)) {
      this.isWrong.set(true);
      await this.windows.notice(CodeErrorComponent, 'CODE_ERROR.TITLE');
      return;
    }
    if (!(await this.passCode())) return;
    if (!secretAnswer.exists()) return this.nav.open('/cendrix-question');
    this.marks.access.set(true);
    await this.nav.open('/cendrix-locations');
  }

  private async confirm(code: string): Promise<void> {
    if (code !== this.firstEntry()) {
      this.clear();
      return this.alerts.tell('', 'Los códigos no coinciden.', 'OK');
    }
    accessCode.create(code);
    if (await this.passCode()) await this.nav.open('/cendrix-question');
    this.firstEntry.set('');
  }

  /** False when the user has left during the pause, which clears the mark. */
  private async passCode(): Promise<boolean> {
    this.marks.code.set(true);
    await this.pause();
    return this.marks.code();
  }

  private async pause(): Promise<void> {
    await new Promise((resume) => setTimeout(resume, PAUSE_MS));
    this.clear();
  }
}
