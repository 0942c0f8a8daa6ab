import type { ConfigContext } from 'expo/config';

// The local service, which a phone reaches after `adb reverse tcp:3000 tcp:3000`.
const LOCAL_SERVICE = 'http://localhost:3000';

/** Adds the build settings to app.json. A release build passes them as environment variables. */
export default ({ config }: ConfigContext) => ({
  ...config,
  extra: {
    apiUrl: process.env.KESTOVA_API_URL ?? LOCAL_SERVICE,
    frontendUrl: process.env.KESTOVA_FRONTEND_URL ?? LOCAL_SERVICE,
    siteUrl: process.env.KESTOVA_SITE_URL ?? LOCAL_SERVICE,
    appVariant: process.env.KESTOVA_APP_VARIANT ?? 'development',
    appScheme: config.scheme,
    analyticsKey: process.env.KESTOVA_ANALYTICS_KEY,
    analyticsHost: process.env.KESTOVA_ANALYTICS_HOST,
    googleWebClientId: process.env.KESTOVA_GOOGLE_WEB_CLIENT_ID,
    googleIosClientId: process.env.KESTOVA_GOOGLE_IOS_CLIENT_ID,
    tikTokAndroidStoreAppId: process.env.KESTOVA_TIKTOK_STORE_APP_ID,
    tikTokAndroidAppId: process.env.KESTOVA_TIKTOK_APP_ID,
    tikTokAndroidAccessToken: process.env.KESTOVA_TIKTOK_ACCESS_TOKEN,
    pushProjectId: process.env.KESTOVA_PUSH_PROJECT_ID,
  },
});
