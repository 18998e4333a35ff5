// Plays Android for the production build. Capacitor's own native-bridge.js runs in the page, so the app takes the phone
// versions of core/platform/, and it finds only the methods that the plug-ins' Java and Kotlin sources declare.
import type { Page } from '@playwright/test';
import { globSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import config from '../capacitor.config.ts';
import backEndPaths from '../scripts/proxy.mjs';
import { test as base, expect } from './fixtures.ts';

type Options = Record<string, unknown>;

/** What the bridge posts to the native side. */
interface Call {
  callbackId: string;
  pluginId?: string;
  methodName: string;
  options: Options;
}

interface Android {
  /** What a method answers, by "Plugin.method"; any other answers `{}`. An `Error` rejects the call. */
  answers: Record<string, (options: Options) => unknown>;
  /** Waits until the app has called a method with at least these options. */
  called(method: string, options?: Options): Promise<void>;
  /** Sends a plug-in's event, "Plugin.event", as soon as the app listens to it. */
  emit(event: string, data?: Options): Promise<void>;
}

const root = join(import.meta.dirname, '..');
const read = (file: string) => readFileSync(join(root, file), 'utf8');

/** The back ends' host. It does not exist, so only requests through the phone's own HTTP are answered. */
const SERVER = 'https://back-end.invalid';

/** The plug-ins of the Android project and their methods, in the form in which Capacitor tells them to the page. */
function pluginHeaders() {
  const folders = [...read('android/capacitor.settings.gradle').matchAll(/'\.\.\/(.+)'/g)];
  const sources = ['android/app', ...folders.map(([, folder]) => folder)]
    .flatMap((folder) => globSync(`${folder}/src/main/**/*.{java,kt}`, { cwd: root }))
    .map(read)
    .filter((source) => /^@CapacitorPlugin/m.test(source));
  const inherited = read(
    'node_modules/@capacitor/android/capacitor/src/main/java/com/getcapacitor/Plugin.java',
  );
  return sources.map((source) => ({
    name: (/^@CapacitorPlugin\(\s*name = "(\w+)"/m.exec(source) ?? /class (\w+)/.exec(source))![1],
    methods: [
      ...(source + inherited).matchAll(/^ *@PluginMethod(.*)[^]*?(?:void|fun) (\w+)\(/gm),
    ].map(([, returns, name]) => ({
      name,
      rtype: /RETURN_(NONE|CALLBACK)/.test(returns) ? 'callback' : 'promise',
    })),
  }));
}

/** What Android puts into the page before the app's own scripts. */
const bridgeScript = () => `
  window.androidBridge = { postMessage: (call) => toNative(call).then((r) => r && Capacitor.fromNative(r)) };
  window.CapacitorNativeConfig = { httpEnabled: ${config.plugins.CapacitorHttp.enabled} };
  window.WEBVIEW_SERVER_URL = location.origin;
  window.Capacitor = { Plugins: {} };
  ${read('node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js')};
  Capacitor.PluginHeaders = ${JSON.stringify(pluginHeaders())};
  for (const { name } of Capacitor.PluginHeaders)
    Capacitor.Plugins[name] = { addListener: (event, listener) => Capacitor.addListener(name, event, listener) };

  // The sandbox's addresses are paths; a deployment's have a host of their own.
  const bridgeFetch = fetch;
  const isBackEnd = (url) => ${JSON.stringify(Object.keys(backEndPaths))}.some((path) => String(url).startsWith(path));
  window.fetch = (url, options) => bridgeFetch(isBackEnd(url) ? '${SERVER}' + url : url, options);`;

/** The phone's own HTTP: GET goes through an address that the web view intercepts, all else through a plug-in. */
async function nativeHttp(page: Page, baseURL: string) {
  await page.route('**/_capacitor_http_interceptor_*', async (route) => {
    const url = new URL(route.request().url()).searchParams.get('u')!.replace(SERVER, baseURL);
    await route.fulfill({ response: await route.fetch({ url }) });
  });
  return async ({ url, method, headers, data, dataType }: Options) => {
    const parts = data as { key: string; value: string }[];
    const response = await page.request.fetch(String(url).replace(SERVER, baseURL), {
      method: method as string,
      headers: headers as Record<string, string>,
      data: dataType === 'formData' ? Object.fromEntries(parts.map((p) => [p.key, p.value])) : data,
    });
    const isJson = response.headers()['content-type'].includes('json');
    const body: unknown = await (isJson ? response.json() : response.text());
    return { url, status: response.status(), headers: response.headers(), data: body };
  };
}

export const test = base.extend<{ android: Android }>({
  android: async ({ page, number, baseURL }, use) => {
    const store = new Map<unknown, unknown>();
    const calls: { method: string; options: Options }[] = [];
    const listeners = new Map<string, Call[]>();
    const answers: Android['answers'] = {
      'App.getInfo': () => ({ build: '10000' }),
      'CapacitorHttp.request': await nativeHttp(page, baseURL!),
      'Device.getId': () => ({ identifier: `android-${number}` }),
      'FirebaseMessaging.getToken': () => ({ token: `token-${number}` }),
      'FirebaseMessaging.requestPermissions': () => ({ receive: 'granted' }),
      'Preferences.clear': () => store.clear(),
      'Preferences.get': ({ key }) => ({ value: store.get(key) ?? null }),
      'Preferences.keys': () => ({ keys: [...store.keys()] }),
      'Preferences.remove': ({ key }) => void store.delete(key),
      'Preferences.set': ({ key, value }) => void store.set(key, value),
    };

    await page.exposeFunction('toNative', async (text: string) => {
      const call = JSON.parse(text) as Call;
      const { pluginId, methodName, options } = call;
      if (methodName === 'addListener') {
        const event = `${pluginId}.${options.eventName as string}`;
        listeners.set(event, [...(listeners.get(event) ?? []), call]);
        return undefined;
      }
      const method = `${pluginId}.${methodName}`;
      calls.push({ method, options });
      const data = (await answers[method]?.(options)) ?? {};
      return data instanceof Error
        ? { ...call, success: false, error: { ...data } }
        : { ...call, success: true, data };
    });
    page.on('request', (request) => request.isNavigationRequest() && listeners.clear());
    await page.addInitScript(bridgeScript());

    await use({
      answers,
      called: (method, options = {}) =>
        expect
          .poll(
            () => calls.filter((call) => call.method === method).map((call) => call.options ?? {}),
            method,
          )
          .toContainEqual(expect.objectContaining(options)),
      async emit(event, data = {}) {
        await expect.poll(() => listeners.has(event), `the app listens to ${event}`).toBe(true);
        for (const listener of listeners.get(event)!) {
          const result = JSON.stringify({ ...listener, success: true, save: true, data });
          await page.evaluate(`Capacitor.fromNative(${result})`);
        }
      },
    });
    await page.unrouteAll({ behavior: 'ignoreErrors' });
  },
});
