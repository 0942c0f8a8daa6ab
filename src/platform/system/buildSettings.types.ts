/** Addresses have no slash at their end. */
export type BuildSettings = {
  apiUrl?: string;
  frontendUrl?: string;
  /** The public web site, with the terms and privacy pages. */
  siteUrl?: string;
  documentViewerUrl?: string;
  /** Where the service stores files, if not on its own origin. */
  storageUrl?: string;
  /** Where the service shows its mails, if it sends none. */
  mailboxPath?: string;
  appVariant: 'development' | 'preview' | 'production';
  appScheme: string;
  analyticsKey?: string;
  analyticsHost?: string;
  googleWebClientId?: string;
  googleIosClientId?: string;
  tikTokAndroidStoreAppId?: string;
  tikTokAndroidAppId?: string;
  tikTokAndroidAccessToken?: string;
  pushProjectId?: string;
};
