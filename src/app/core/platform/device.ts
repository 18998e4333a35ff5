import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { phone } from './browser-phone';
import { onPhone } from './on-phone';

@Injectable({ providedIn: 'root', useFactory: () => new (onPhone ? PhoneDevice : BrowserDevice)() })
export abstract class Device {
  abstract readonly platform: 'android' | 'ios';
  /** The identifier that the insurer knows this phone by. */
  abstract id(): Promise<string>;
  /** The installed version code; fails when it cannot be read. */
  abstract version(): Promise<number>;
}

class PhoneDevice implements Device {
  readonly platform = Capacitor.getPlatform() as Device['platform'];

  async id() {
    const { Device } = await import('@capacitor/device');
    return (await Device.getId()).identifier;
  }

  async version() {
    const { App } = await import('@capacitor/app');
    return Number((await App.getInfo()).build);
  }
}

class BrowserDevice implements Device {
  get platform() {
    return phone.platform;
  }
  id = async () => phone.deviceId;
  version = async () => phone.versionCode;
}
