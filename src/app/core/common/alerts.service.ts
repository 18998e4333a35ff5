import { inject, Injectable, Injector } from '@angular/core';
import { AlertController } from '@ionic/angular/alert-controller';
import { dropped, isDropped } from './dropped';
import { Language } from './language';

export interface Choice<Text extends string> {
  text: Text;
  /** Fills the button: for the safe one of two. */
  main?: boolean;
}

export interface ToastOptions {
  ms?: number;
  /** Puts a check mark before the text. */
  done?: boolean;
  /** The text of a button that closes it early. */
  button?: string;
}

/**
 * Every alert and toast of the app. A text is a dictionary key; any other, such as a server's, is shown as plain
 * text. The same alert never stands twice.
 */
@Injectable({ providedIn: 'root' })
export class AlertsService {
  private readonly alerts = inject(AlertController);
  private readonly language = inject(Language);
  private readonly injector = inject(Injector);
  /** Header and message of each alert on screen. */
  private readonly open = new Set<string>();

  /** The answer to every failed request. What went wrong is for developers only. */
  async alertServiceError(error?: unknown): Promise<void> {
    if (isDropped(error)) return;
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

  /** An alert with one button: `tell('PAYMENT.REFUSED', refusal.mensaje)`. Resolves once it is on screen. */
  async tell(header: string, message = '', button = 'ALERTS.ACCEPT'): Promise<void> {
    await this.show(header, message, [{ text: button }]);
  }

  /**
   * Waits for the user and gives the chosen button's text, or undefined after a tap beside it or the back button.
   * Rejects as `dropped` when the user gave no answer: the same question stands already, `until` aborted (a page
   * passes its `left`), or the app closed all windows. With `mustAnswer`, only a button closes it.
   */
  async ask<Text extends string>(
    header: string,
    message: string,
    buttons: Choice<Text>[],
    until?: AbortSignal,
    { mustAnswer = false } = {},
  ): Promise<Text | undefined> {
    const shown = until?.aborted
      ? undefined
      : await this.show(header, message, buttons, mustAnswer);
    if (!shown) throw dropped();
    const withdraw = () => void shown.alert.dismiss();
    if (until?.aborted) withdraw();
    until?.addEventListener('abort', withdraw);
    const { role } = await shown.closed;
    until?.removeEventListener('abort', withdraw);
    if (!role) throw dropped();
    return buttons.find(({ text }) => text === role)?.text;
  }

  /** A line at the top that goes away by itself: `toast('REPORT.CANCELLED', { ms: 6_000, done: true })`. */
  async toast(message: string, options?: ToastOptions): Promise<void> {
    // Loaded on first use: the start needs no toast.
    const { showToast } = await import('./toast');
    const button = options?.button && this.language.text(options.button);
    await showToast(this.injector, this.language.text(message), { ...options, button });
  }

  /** Gives nothing when the same alert is on screen already. */
  private async show(
    header: string,
    message: string,
    buttons: Choice<string>[],
    mustAnswer = false,
  ) {
    const id = `${header} ${message}`;
    if (this.open.has(id)) return undefined;
    this.open.add(id);
    try {
      const title = this.language.text(header);
      const text = this.language.text(message);
      const alert = await this.alerts.create({
        cssClass: 'alert-custom',
        backdropDismiss: !mustAnswer,
        header: title,
        message: text,
        htmlAttributes: { 'aria-label': title || text }, // an alert without a title needs a name too
        buttons: buttons.map(({ text, main }) => ({
          text: this.language.text(text),
          role: text,
          cssClass: main ? 'main' : '',
        })),
      });
      const closed = alert.onDidDismiss().finally(() => this.open.delete(id));
      await alert.present();
      return { alert, closed };
    } catch (error) {
      this.open.delete(id);
      throw error;
    }
  }
}
