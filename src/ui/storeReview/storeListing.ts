import { openLink } from '@/platform/otherApps/links';

/** The Android package of app.json. */
const LISTING = 'details?id=app.kestova';

/** Opens the app's page in the store: as a web link, or failing that through the store app. Never rejects. */
export async function openStoreListing(): Promise<void> {
  try {
    await openLink(`https://play.google.com/store/apps/${LISTING}`);
  } catch (error) {
    console.error('ERROR - Error opening store:', error);
    await openLink(`market://${LISTING}`).catch(() => {});
  }
}
