import { inject, Injectable } from '@angular/core';
import { AlertController } from '@ionic/angular/alert-controller';
import { TranslateService } from '@ngx-translate/core';

export interface Choice<Text extends string> {
  text: Text;
  /** Fills the button: for the safe one of two. */
  main?: boolean;
}

/** Every alert of the app. Texts are dictionary keys; others are shown as they are. */
@Injectable({ providedIn: 'root' })
export class AlertsService {
  private readonly alerts = inject(AlertController);
  private readonly translate = inject(TranslateService);

  /** The answer to every failed request. What went wrong is for developers only. */
  async alertServiceError(error?: unknown): Promise<void> {
    console.warn(error);
    await this.show('ALERTS.TRY_LATER');
  }

  async alrtGetInfoSrvError(error?: unknown): Promise<void> {
    console.warn(error);
    await this.show('ALERTS.COULD_NOT_GET_INFO');
  }

  async alertGenerarlInfoError(): Promise<void> {
    await this.show('ALERTS.PROCESS_EXECUTION_ERROR');
  }

  async alertServiceErrorWithMsgBeneficios(message: string): Promise<void> {
    await this.show('Mis Beneficios', message);
  }

  async showAlert(message: string): Promise<void> {
    await this.show('¡Atención!', message || 'Intenta más tarde', [{ text: 'ACEPTAR' }]);
  }

  async showErrorAlert(title: string): Promise<void> {
    await this.show(title, 'COMMON.TRY_LATER', [{ text: 'OK' }]);
  }

  /** Asks, waits and answers with the chosen button's text; undefined when the alert was closed without one. */
  async ask<Text extends string>(
    header: string,
    message: string,
    buttons: Choice<Text>[],
  ): Promise<Text | undefined> {
    const alert = await this.show(header, message, buttons);
    const { role } = await alert.onDidDismiss();
    return buttons.find(({ text }) => text === role)?.text;
  }

  private async show(
    header: string,
    message = '',
    buttons: Choice<string>[] = [{ text: 'ALERTS.ACCEPT' }],
  ) {
    const [title, text] = [header, message].map((key) => this.translate.instant(key));
    const alert = await this.alerts.create({
      cssClass: 'alert-custom',
      header: title,
      message: text,
      htmlAttributes: { 'aria-label': title || text }, // one without a title needs a name too
      buttons: buttons.map(({ text, main }) => ({
        text: this.translate.instant(text),
        role: text,
        cssClass: main ? 'main' : '',
      })),
    });
    await alert.present();
    return alert;
  }
}
