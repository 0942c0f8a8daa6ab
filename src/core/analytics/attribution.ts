import { isUserTrackingAllowed } from '@/core/analytics/permissions';
import { buildSettings } from '@/platform/system/buildSettings';
import { attributionSdk } from '@/platform/tracking/attribution';
import type { AttributionSdk } from '@/platform/tracking/attribution.types';

type AttributedUser = { id: string; name?: string | null; email?: string | null; createdAt?: string | null };

/** An account younger than this was made by the sign-in that is being reported. */
const REGISTRATION_WINDOW_MS = 300_000;

let started: Promise<boolean> | undefined;
let sdkWork = Promise.resolve();
let identifiedUserId: string | undefined;

async function start(): Promise<boolean> {
  const {
    tikTokAndroidStoreAppId: storeAppId,
    tikTokAndroidAppId: tikTokAppId,
    tikTokAndroidAccessToken: accessToken,
  } = buildSettings;
  if (!attributionSdk || !storeAppId || !tikTokAppId || !accessToken) return false;
  try {
    const debug = buildSettings.appVariant !== 'production';
    await attributionSdk.start({ storeAppId, tikTokAppId, accessToken, debug, disablePaymentTracking: true });
    return true;
  } catch (error) {
    console.error('ERROR - TikTok SDK initialization failed:', error);
    return false;
  }
}

/** Starts the SDK on the first call. A start that failed or was refused stays so for the run. */
export function initializeTikTok(): Promise<boolean> {
  return (started ??= start());
}

/** Actions take turns, or a logout could overtake the identify before it. */
function onceStarted(label: string, action: (sdk: AttributionSdk) => Promise<void>) {
  sdkWork = sdkWork
    .then(async () => {
      if ((await initializeTikTok()) && attributionSdk) await action(attributionSdk);
    })
    .catch((error) => console.warn(`WARN - TikTok ${label} failed:`, error));
}

async function logout(sdk: AttributionSdk) {
  identifiedUserId = undefined;
  await sdk.logout();
}

async function identify(sdk: AttributionSdk, { id, name, email }: AttributedUser) {
  if (identifiedUserId !== undefined && identifiedUserId !== id) await logout(sdk);
  if (!isUserTrackingAllowed()) return;
  await sdk.identify({ externalId: id, name: name || undefined, email: email || undefined });
  identifiedUserId = id;
}

export function identifyTikTokUser(user: AttributedUser): void {
  onceStarted('identify', (sdk) => identify(sdk, user));
}

export function logoutTikTokUser(): void {
  onceStarted('logout', logout);
}

export function trackTikTokSignIn(user: AttributedUser, { isVerifiedSignUp = false } = {}): void {
  const isNewAccount = Date.now() - Date.parse(user.createdAt ?? '') < REGISTRATION_WINDOW_MS;
  const event = isVerifiedSignUp || isNewAccount ? 'Registration' : 'Login';
  onceStarted(event, async (sdk) => {
    await identify(sdk, user);
    await sdk.track(event);
    await sdk.flush();
  });
}
