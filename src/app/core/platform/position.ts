import { Injectable } from '@angular/core';
import type { Point } from '../maps/maps';
import { phone } from './browser-phone';
import { onPhone } from './on-phone';

@Injectable({
  providedIn: 'root',
  useFactory: () => new (onPhone ? PhonePosition : BrowserPosition)(),
})
export abstract class Position {
  /** Where the phone is, asked once and within ten seconds; undefined when the user refuses or there is no signal. */
  abstract current(): Promise<Point | undefined>;
}

class PhonePosition implements Position {
  async current() {
    try {
      const { Geolocation } = await import('@capacitor/geolocation');
      const { coords } = await Geolocation.getCurrentPosition({
        enableHighAccuracy: true,
        timeout: 10_000,
      });
      return { lat: coords.latitude, lng: coords.longitude };
    } catch (error) {
      console.warn(error);
      return undefined;
    }
  }
}

class BrowserPosition implements Position {
  current = async () => phone.position ?? undefined;
}
