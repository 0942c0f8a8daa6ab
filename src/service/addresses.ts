import { buildSettings, developmentHost } from '@/platform/system/buildSettings';

const onDevelopmentHost = (port: number) => (developmentHost ? `http://${developmentHost}:${port}` : undefined);

function frontendUrl() {
  const fallback = buildSettings.appVariant === 'development' ? onDevelopmentHost(5173) : undefined;
  const url = buildSettings.frontendUrl ?? fallback;
  if (!url) throw new Error('The front-end URL is missing from the build configuration.');
  return url;
}

/** The service's origin. A build without one reaches no service. */
export const API_URL = buildSettings.apiUrl ?? onDevelopmentHost(3000);

/** The web front end's origin: shared links, the captcha page and the Lab pages. */
export const FRONTEND_URL = frontendUrl();

/** The public web site, with the terms and privacy pages. */
export const SITE_URL = buildSettings.siteUrl ?? FRONTEND_URL;

/** The origin of the service that shows PDFs and office files. The front end has one of its own. */
export const DOCUMENT_VIEWER_URL = buildSettings.documentViewerUrl ?? FRONTEND_URL;

/** The full address of a path on the service. Throws rather than let a request go astray. */
export function serviceUrl(path: string) {
  if (!API_URL) throw new Error('The service URL is missing from the build configuration.');
  return API_URL + path;
}
