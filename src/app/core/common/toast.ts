import { Injector } from '@angular/core';
import { ToastController } from '@ionic/angular/toast-controller';
import checkCircleBold from '@phosphor-icons/core/bold/check-circle-bold.svg';
import { useIcons } from '../ui/icons';
import type { ToastOptions } from './alerts.service';

useIcons({ checkCircleBold });

/** For `AlertsService.toast`. A new toast replaces the one on screen: they would cover each other. */
export async function showToast(
  injector: Injector,
  message: string,
  { ms = 4_000, done, button }: ToastOptions,
): Promise<void> {
  const toasts = injector.get(ToastController);
  await (await toasts.getTop())?.dismiss();
  const toast = await toasts.create({
    message,
    duration: ms,
    position: 'top',
    swipeGesture: 'vertical',
    icon: done ? 'check-circle-bold' : undefined,
    buttons: button ? [{ text: button, role: 'cancel' }] : [],
  });
  await toast.present();
}
