import type { CapacitorConfig } from '@capacitor/cli';
import settings from './settings/sandbox.json' with { type: 'json' };

export default {
  appId: settings.STORE_APP_ID,
  appName: 'Zintra',
  // For an emulator: the app and the sandbox come from `npm start`; Capacitor still wants a folder to copy. Without
  // APP_URL it is the one of `npm run release`: dist/ has the sandbox's settings and must not reach a store.
  webDir: process.env.APP_URL ? 'dist' : 'release',
  server: { url: process.env.APP_URL },
  plugins: {
    // The web view's own requests would need each back end's consent (CORS).
    CapacitorHttp: { enabled: true },
    // A message that arrives while the app is open is the app's to show.
    FirebaseMessaging: { presentationOptions: [] },
  },
} satisfies CapacitorConfig;
