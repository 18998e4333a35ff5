import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe } from '@ngx-translate/core';
import translateBold from '@phosphor-icons/core/bold/translate-bold.svg';
import bellRingingDuotone from '@phosphor-icons/core/duotone/bell-ringing-duotone.svg';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import deviceMobileDuotone from '@phosphor-icons/core/duotone/device-mobile-duotone.svg';
import headsetDuotone from '@phosphor-icons/core/duotone/headset-duotone.svg';
import mapPinAreaDuotone from '@phosphor-icons/core/duotone/map-pin-area-duotone.svg';
import shieldCheckDuotone from '@phosphor-icons/core/duotone/shield-check-duotone.svg';
import sirenDuotone from '@phosphor-icons/core/duotone/siren-duotone.svg';
import translateDuotone from '@phosphor-icons/core/duotone/translate-duotone.svg';
import { Lang, Language } from '../../core/common/language';
import { Navigation } from '../../core/common/navigation';
import { KeyValueStore } from '../../core/platform/key-value-store';
import { ONBOARDING_SEEN } from '../../core/stores/keys';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { useIcons } from '../../core/ui/icons';
import { PictureComponent } from '../../core/ui/picture.component';
import { StepsComponent } from '../../core/ui/steps.component';

useIcons({
  bellRingingDuotone,
  carProfileDuotone,
  deviceMobileDuotone,
  headsetDuotone,
  mapPinAreaDuotone,
  shieldCheckDuotone,
  sirenDuotone,
  translateBold,
  translateDuotone,
});

/** Presents the app on its first start: the language, then four slides. */
@Component({
  selector: 'app-onboarding',
  imports: [
    IonButton,
    IonContent,
    IonFooter,
    IonIcon,
    IonRadio,
    IonRadioGroup,
    PictureComponent,
    StepsComponent,
    TranslatePipe,
  ],
  templateUrl: './onboarding.page.html',
  styles: `
    .bar {
      min-height: 48px;
    }
    .slider {
      gap: calc(2 * var(--margin));
      margin-block: auto;
      padding-block: 0;
    }
    .state {
      --answer-columns: repeat(auto-fit, minmax(8rem, 1fr));
      flex-basis: 100%;
      grid-template-columns: minmax(0, 1fr);
    }
    app-picture {
      margin-block: var(--gap);
      font-size: min(280px, 68vw, 60vh - 12.5rem);
    }
  `,
})
export class OnboardingComponent {
  private readonly language = inject(Language);
  private readonly nav = inject(Navigation);
  private readonly plain = inject(KeyValueStore);
  private readonly store = inject(SecureStorageService);

  protected readonly slides = [
    {
      title: 'ONBOARDING.SLIDE1_TITLE',
      text: 'ONBOARDING.SLIDE1_TEXT',
      icons: ['headset-duotone', 'car-profile-duotone'],
    },
    {
      title: 'ONBOARDING.SLIDE2_TITLE',
      text: 'ONBOARDING.SLIDE2_TEXT',
      icons: ['shield-check-duotone', 'device-mobile-duotone', 'bell-ringing-duotone'],
    },
    {
      title: 'ONBOARDING.SLIDE3_TITLE',
      text: 'ONBOARDING.SLIDE3_TEXT',
      icons: ['siren-duotone', 'car-profile-duotone'],
    },
    {
      title: 'ONBOARDING.SLIDE4_TITLE',
      text: 'ONBOARDING.SLIDE4_TEXT',
      icons: ['map-pin-area-duotone', 'car-profile-duotone', 'bell-ringing-duotone'],
    },
  ];
  protected readonly currentSlideIndex = signal(0);
  protected readonly currentLang = signal<Lang>('es');

  constructor() {
    void this.plain.get('lang').then((stored) => {
      if (!stored) void this.plain.set('lang', 'es');
      this.showIn(stored === 'en' ? 'en' : 'es');
    });
  }

  private showIn(lang: Lang): void {
    this.currentLang.set(lang);
    void this.language.use(lang);
  }

  /** Changes the language of the slides without storing it: only the choice on the first slide is stored. */
  protected toggleLanguage(): void {
    this.showIn(this.currentLang() === 'es' ? 'en' : 'es');
  }

  protected selectCustomLanguage(lang: Lang): void {
    this.showIn(lang);
    void this.plain.set('lang', lang);
  }

  protected slideAt({ scrollLeft, clientWidth }: HTMLElement): number {
    return Math.round(scrollLeft / clientWidth);
  }

  protected nextPage(slider: HTMLElement): void {
    if (this.currentSlideIndex() < this.slides.length) {
      slider.scrollBy({ left: slider.clientWidth, behavior: 'smooth' });
    } else {
      void this.store.setItem(ONBOARDING_SEEN, 'true');
      void this.nav.replaceAll('/account');
    }
  }
}
