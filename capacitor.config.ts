import type { CapacitorConfig } from '@capacitor/cli';
import settings from './settings/sandbox.json';

export default {
  appId: settings.STORE_APP_ID,
  appName: 'Zintra',
  webDir: 'dist',
  plugins: {
    // The web view's own requests would need each back end's consent (CORS).
    CapacitorHttp: { enabled: true },
    // A message that arrives while the app is open is the app's to show.
    FirebaseMessaging: { presentationOptions: [] },
  },
} satisfies CapacitorConfig;
