import { Capacitor } from '@capacitor/core';

/** On a phone, not in a browser. */
export const onPhone = Capacitor.isNativePlatform();
