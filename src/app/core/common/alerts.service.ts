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
  private readonly told = new Set<string>();

  /** The answer to every failed request. What went wrong is for developers only. */
  async alertServiceError(error?: unknown): Promise<void> {
    console.warn(error);
    await this.tell('ALERTS.TRY_LATER');
  }

  async alrtGetInfoSrvError(error?: unknown): Promise<void> {
    console.warn(error);
    await this.tell('ALERTS.COULD_NOT_GET_INFO');
  }

  async alertGenerarlInfoError(): Promise<void> {
    await this.tell('ALERTS.PROCESS_EXECUTION_ERROR');
  }

  async alertServiceErrorWithMsgBeneficios(message: string): Promise<void> {
    await this.tell('Mis Beneficios', message);
  }

  async showAlert(message: string): Promise<void> {
    await this.tell('¡Atención!', message || 'Intenta más tarde', 'ACEPTAR');
  }

  async showErrorAlert(title: string): Promise<void> {
    await this.tell(title, 'COMMON.TRY_LATER', 'OK');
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

  /** What several requests say at the same time is shown once. */
  private async tell(header: string, message = '', button = 'ALERTS.ACCEPT'): Promise<void> {
    const words = `${header} ${message}`;
    if (this.told.has(words)) return;
    this.told.add(words);
    const alert = await this.show(header, message, [{ text: button }]);
    alert.onDidDismiss().then(() => this.told.delete(words));
  }

  private async show(header: string, message: string, buttons: Choice<string>[]) {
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
