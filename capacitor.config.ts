import type { CapacitorConfig } from '@capacitor/cli';
import settings from './settings/sandbox.json';

export default {
  appId: settings.STORE_APP_ID,
  appName: 'Zintra',
  webDir: 'dist',
} satisfies CapacitorConfig;
