import assert from 'node:assert/strict';
import { execFileSync } from 'node:child_process';
import { globSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { test, type TestContext } from 'node:test';
import type { ConfigContext } from 'expo/config';
import appConfig from '../app.config.ts';
import { ROOT } from './lib/folders.ts';

function configWith(t: TestContext, variables: Record<string, string>) {
  t.mock.property(process, 'env', variables as NodeJS.ProcessEnv);
  return appConfig({ config: {} } as ConfigContext);
}

test('a production build that lacks an address is refused', (t) => {
  const variables = { KESTOVA_APP_VARIANT: 'production', KESTOVA_API_URL: 'https://api.example.org' };
  assert.throws(() => configWith(t, variables), /needs KESTOVA_FRONTEND_URL/);
});

test('one that is served as a page needs no address, and gets none', (t) => {
  const config = configWith(t, { KESTOVA_APP_VARIANT: 'production', KESTOVA_SERVED_AS_PAGE: 'yes' });
  assert.deepEqual(JSON.parse(JSON.stringify(config.extra)), { appVariant: 'production' });
  assert.deepEqual(config.android.intentFilters, []);
});

test('an empty setting counts as absent', (t) => {
  const { extra } = configWith(t, { KESTOVA_APP_VARIANT: '', KESTOVA_API_URL: '', KESTOVA_ANALYTICS_KEY: ' ' });
  assert.deepEqual(
    [extra.appVariant, extra.apiUrl, extra.analyticsKey],
    ['development', 'http://localhost:3000', undefined],
  );
});

test('an address loses its last slash', (t) => {
  assert.equal(configWith(t, { KESTOVA_SITE_URL: 'https://example.org/' }).extra.siteUrl, 'https://example.org');
});

for (const name of ['KESTOVA_API_URL', 'KESTOVA_ANALYTICS_HOST', 'KESTOVA_APP_VARIANT']) {
  test(`a wrong ${name} fails the build`, (t) => {
    assert.throws(() => configWith(t, { [name]: 'ftp://example.org' }), new RegExp(name));
  });
}

for (const [KESTOVA_API_URL, mailboxPath] of [
  ['', '/local'],
  ['http://localhost:3001', '/local'],
  ['https://api.example.org', undefined],
] as const) {
  test(`a build for the service at "${KESTOVA_API_URL}" has ${mailboxPath ? 'a' : 'no'} mailbox`, (t) => {
    assert.equal(configWith(t, { KESTOVA_API_URL }).extra.mailboxPath, mailboxPath);
  });
}

for (const [KESTOVA_API_URL, usesCleartextTraffic] of [
  ['', true],
  ['https://api.example.org', undefined],
] as const) {
  test(`a build for the service at "${KESTOVA_API_URL}" may${usesCleartextTraffic ? '' : ' not'} do without TLS`, (t) => {
    const [, options] = configWith(t, { KESTOVA_API_URL }).plugins.at(-1)!;
    assert.partialDeepStrictEqual(options, { android: { usesCleartextTraffic } });
  });
}

type Element = { $: Record<string, string> };
type Manifest = { 'uses-permission': Element[]; application: (Element & { service?: Element[] })[] };

function introspectNativeProject() {
  const output = execFileSync(
    process.execPath,
    ['node_modules/expo/bin/cli', 'config', '--type', 'introspect', '--json'],
    {
      cwd: ROOT,
      env: { ...process.env, KESTOVA_GOOGLE_SERVICES_FILE: './push.json' },
      encoding: 'utf8',
    },
  );
  const { android, _internal } = JSON.parse(output) as {
    android: { googleServicesFile?: string };
    _internal: { modResults: { android: { manifest: { manifest: Manifest } } } };
  };
  return { android, manifest: _internal.modResults.android.manifest.manifest };
}

const { android, manifest } = introspectNativeProject();

// By the time a script could switch mirroring off, the first launch has been laid out.
test('the native project is never mirrored, and takes the push file that the build names', () => {
  assert.equal(manifest.application[0]?.$['android:supportsRtl'], 'false');
  assert.equal(android.googleServicesFile, './push.json');
});

/** What the app and its libraries' own manifests ask for, less what the app blocks. */
function mergedPermissions() {
  const libraries = globSync(join(ROOT, 'node_modules/{*,@*/*}/android/src/main/AndroidManifest.xml'));
  const names = new Set(
    libraries.flatMap((file) =>
      Array.from(readFileSync(file, 'utf8').matchAll(/<uses-permission[^>]*name="(.+?)"/g), ([, name]) => name),
    ),
  );
  for (const { $ } of manifest['uses-permission']) {
    if ($['tools:node'] === 'remove') names.delete($['android:name']);
    else names.add($['android:name']);
  }
  return [...names].map((name) => name?.split('.').at(-1)).sort();
}

// A library brings permissions unasked, and a plug-in told to do without the microphone takes it from all the others.
test('the native project asks for the permissions that the app uses, and no others', () => {
  assert.deepEqual(mergedPermissions(), [
    'ACCESS_NETWORK_STATE',
    'AD_ID',
    'CAMERA',
    'FOREGROUND_SERVICE',
    'FOREGROUND_SERVICE_MEDIA_PLAYBACK',
    'FOREGROUND_SERVICE_MICROPHONE',
    'INTERNET',
    'MODIFY_AUDIO_SETTINGS',
    'POST_NOTIFICATIONS',
    'RECORD_AUDIO',
    'VIBRATE',
    // Up to Android 9, the picker opens the camera only with this.
    'WRITE_EXTERNAL_STORAGE',
  ]);
});

test('the native project may record and play with the screen off', () => {
  const services = manifest.application[0]?.service?.map(({ $ }) => $['android:foregroundServiceType']);
  for (const type of ['microphone', 'mediaPlayback']) assert.ok(services?.includes(type), type);
});
