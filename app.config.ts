import type { ConfigContext } from 'expo/config';
import { z } from 'zod';
import { SHARED_FILE_TYPES } from './src/contract/rules/sourceFiles.ts';
import type { BuildSettings } from './src/platform/system/buildSettings.types.ts';

// The local service, which a phone reaches after `adb reverse tcp:3000 tcp:3000`.
const LOCAL_SERVICE = 'http://localhost:3000';

/** A build service passes a variable that nobody filled in as an empty one. */
const setting = (name: string) => process.env[name]?.trim() || undefined;

/** A wrong setting fails the build, rather than the app's start on a student's phone. */
function checked<Value>(name: string, schema: z.ZodType<Value>) {
  const { data, error } = schema.optional().safeParse(setting(name));
  if (error) throw new Error(`${name} is wrong. ${z.prettifyError(error)}`);
  return data;
}

const WEB_ADDRESS = z.url({ protocol: /^https?$/ }).transform((url) => url.replace(/\/+$/, ''));
const VARIANT = z.enum(['development', 'preview', 'production']);

const appVariant = () => checked('KESTOVA_APP_VARIANT', VARIANT) ?? 'development';

/** A release must never talk to whatever listens on the student's own phone. */
const address = (name: string) =>
  checked(name, WEB_ADDRESS) ?? (appVariant() === 'production' ? undefined : LOCAL_SERVICE);

/** An installed app can't start, or reaches nobody, without it. A page finds both at its own host. */
function neededAddress(name: string) {
  const url = address(name);
  if (!url && !setting('KESTOVA_SERVED_AS_PAGE')) throw new Error(`A production build needs ${name}.`);
  return url;
}

/** The local service, on whichever port, keeps its mails on a page instead of sending them. */
const isLocal = (apiUrl = '') => /^http:\/\/localhost[:/]/.test(apiUrl);

/** Mailed and shared links open the app. Android does that unasked only once the front end vouches for the app. */
function appLinks(frontendUrl: string | undefined) {
  if (!frontendUrl) return [];
  const { protocol, hostname } = new URL(frontendUrl);
  const paths = ['/auth-result', '/reset-password', '/delete-account', '/shared/'];
  return [
    {
      action: 'VIEW',
      category: ['BROWSABLE', 'DEFAULT'],
      autoVerify: protocol === 'https:',
      data: paths.map((pathPrefix) => ({ scheme: protocol.slice(0, -1), host: hostname, pathPrefix })),
    },
  ];
}

const shareTarget = {
  enabled: true,
  singleShareMimeTypes: SHARED_FILE_TYPES,
  multipleShareMimeTypes: SHARED_FILE_TYPES,
};

/** What the attribution library finds by its name, which a release would shorten. */
const KEPT_CLASSES = [
  'com.tiktok',
  'com.android.billingclient.api',
  'com.android.installreferrer',
  'androidx.lifecycle',
];

const nativeBuild = () => ({
  extraProguardRules: KEPT_CLASSES.map((name) => `-keep class ${name}.** { *; }`).join('\n'),
  // Or a release build would reach no service without TLS, the local one included.
  usesCleartextTraffic: address('KESTOVA_API_URL')?.startsWith('http:') || undefined,
});

/** Adds the build settings to app.json. A release build passes them as environment variables. */
export default ({ config }: ConfigContext) => ({
  ...config,
  android: {
    ...config.android,
    intentFilters: appLinks(address('KESTOVA_FRONTEND_URL')),
    // The push service's file for this app. Without it a phone gets no push token.
    googleServicesFile: setting('KESTOVA_GOOGLE_SERVICES_FILE'),
  },
  plugins: [
    ...(config.plugins ?? []),
    ['expo-sharing', { android: shareTarget }],
    ['expo-build-properties', { android: nativeBuild() }],
  ],
  extra: {
    apiUrl: neededAddress('KESTOVA_API_URL'),
    frontendUrl: neededAddress('KESTOVA_FRONTEND_URL'),
    siteUrl: address('KESTOVA_SITE_URL'),
    documentViewerUrl: checked('KESTOVA_DOCUMENT_VIEWER_URL', WEB_ADDRESS),
    storageUrl: checked('KESTOVA_STORAGE_URL', WEB_ADDRESS),
    mailboxPath: isLocal(address('KESTOVA_API_URL')) ? '/local' : undefined,
    appVariant: appVariant(),
    appScheme: config.scheme as string,
    analyticsKey: setting('KESTOVA_ANALYTICS_KEY'),
    analyticsHost: checked('KESTOVA_ANALYTICS_HOST', WEB_ADDRESS),
    googleWebClientId: setting('KESTOVA_GOOGLE_WEB_CLIENT_ID'),
    googleIosClientId: setting('KESTOVA_GOOGLE_IOS_CLIENT_ID'),
    tikTokAndroidStoreAppId: setting('KESTOVA_TIKTOK_STORE_APP_ID'),
    tikTokAndroidAppId: setting('KESTOVA_TIKTOK_APP_ID'),
    tikTokAndroidAccessToken: setting('KESTOVA_TIKTOK_ACCESS_TOKEN'),
    pushProjectId: setting('KESTOVA_PUSH_PROJECT_ID'),
  } satisfies BuildSettings,
});
