import Constants from 'expo-constants';
import { z } from 'zod';
import { hostAddresses } from '@/platform/system/hostAddresses';

const address = z.url({ protocol: /^https?$/ }).transform((url) => url.replace(/\/+$/, ''));
const optionalText = z.string().min(1).optional();

const buildSettingsSchema = z.object({
  apiUrl: address.optional(),
  frontendUrl: address.optional(),
  /** The public web site, with the terms and privacy pages. */
  siteUrl: address.optional(),
  documentViewerUrl: address.optional(),
  /** Where the service shows its mails, if it sends none. */
  mailboxPath: optionalText,
  appVariant: z.enum(['development', 'preview', 'production']),
  appScheme: z.string().min(1),
  analyticsKey: optionalText,
  analyticsHost: address.optional(),
  googleWebClientId: optionalText,
  googleIosClientId: optionalText,
  tikTokAndroidStoreAppId: optionalText,
  tikTokAndroidAppId: optionalText,
  tikTokAndroidAccessToken: optionalText,
  pushProjectId: optionalText,
});

/** What app.config.ts fixed when the app was built. */
export const buildSettings = buildSettingsSchema.parse({ ...Constants.expoConfig?.extra, ...hostAddresses });

/** The host of the development server that delivered the app's script, if one did. */
export const developmentHost = Constants.expoConfig?.hostUri?.split(':')[0];
