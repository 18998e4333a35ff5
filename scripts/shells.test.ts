import { deepEqual, equal, match } from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { test } from 'node:test';
import settings from '../settings/sandbox.json' with { type: 'json' };

const read = (path: string) => readFileSync(new URL(`../${path}`, import.meta.url), 'utf8');
const { dependencies, version } = JSON.parse(read('package.json'));
const plugins = Object.keys(dependencies).filter(
  (name) => JSON.parse(read(`node_modules/${name}/package.json`)).capacitor,
);

for (const [shell, file, form] of [
  ['android', 'capacitor.settings.gradle', /'\.\.\/node_modules\/(.+)\/android'/g],
  ['ios', 'App/CapApp-SPM/Package.swift', /path: "\.\.\/\.\.\/\.\.\/node_modules\/(.+)"/g],
] as const)
  test(`${shell}/ knows the plug-ins of package.json; if not: npx cap update`, () => {
    const known = [...read(`${shell}/${file}`).matchAll(form)].map(([, name]) => name);
    deepEqual(known.filter((name) => name !== '@capacitor/ios').sort(), plugins.sort());
  });

test('both shells are the app of the settings, in its version, and open its links', () => {
  const gradle = read('android/app/build.gradle');
  const project = read('ios/App/App.xcodeproj/project.pbxproj');
  equal(/applicationId "(.+)"/.exec(gradle)?.[1], settings.STORE_APP_ID);
  equal(/PRODUCT_BUNDLE_IDENTIFIER = (.+);/.exec(project)?.[1], settings.STORE_APP_ID);
  for (const [, name] of project.matchAll(/MARKETING_VERSION = (.+);/g)) equal(name, version);
  // The version gate compares this number: one left behind locks every iPhone out.
  const code = version.split('.').reduce((code: number, part: string) => code * 100 + +part, 0);
  for (const [, build] of project.matchAll(/CURRENT_PROJECT_VERSION = (.+);/g)) equal(+build, code);
  match(read('android/app/src/main/AndroidManifest.xml'), /android:scheme="zintra"/);
  match(read('ios/App/App/Info.plist'), /CFBundleURLSchemes<\/key>\s*<array>\s*<string>zintra</);
});

test('both shells may use what the app uses, and iOS says why', () => {
  for (const permission of ['ACCESS_FINE_LOCATION', 'POST_NOTIFICATIONS'])
    match(
      read('android/app/src/main/AndroidManifest.xml'),
      new RegExp(`permission.${permission}"`),
    );
  for (const use of ['Camera', 'LocationWhenInUse', 'PhotoLibrary'])
    match(
      read('ios/App/App/Info.plist'),
      new RegExp(`NS${use}UsageDescription</key>\\s*<string>Para `),
    );
});
