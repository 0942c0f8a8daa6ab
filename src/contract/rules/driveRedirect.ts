export const DRIVE_RETURN_NAME = 'google-drive';

/** Who asked for the authorisation: the app on a phone, or a page in a browser. */
export type DriveReturnTarget = { appScheme: string } | { webOrigin: string };

/** Where the consent page sends the user back to. */
export function driveRedirectAddress(target: DriveReturnTarget): string {
  return `${'appScheme' in target ? `${target.appScheme}:/` : target.webOrigin}/${DRIVE_RETURN_NAME}`;
}
