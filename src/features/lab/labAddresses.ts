import { LAB_APP_PATHS, labThumbnailPath, type LAB_THUMBNAIL_WIDTHS, type LabAppId } from '@/contract/messages/lab';
import { FRONTEND_URL } from '@/service/addresses';

export function labAppUrl(app: LabAppId): string {
  return new URL(LAB_APP_PATHS[app], FRONTEND_URL).href;
}

export function labThumbnailUrl(app: LabAppId, width: (typeof LAB_THUMBNAIL_WIDTHS)[number]): string {
  return new URL(labThumbnailPath(app, width), FRONTEND_URL).href;
}

export function isLabSiteUrl(url: string): boolean {
  try {
    return new URL(url).origin === new URL(FRONTEND_URL).origin;
  } catch {
    return false;
  }
}

/** An app's page, or one below it. */
export function isLabPageUrl(url: string): boolean {
  return (
    isLabSiteUrl(url) && Object.values(LAB_APP_PATHS).some((path) => `${new URL(url).pathname}/`.startsWith(`${path}/`))
  );
}
