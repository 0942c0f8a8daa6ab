const { origin } = window.location;

/** A script can't set the "Cookie" header, so in a browser everything is served from the page's own origin. */
export const hostAddresses: Record<string, string> = { apiUrl: origin, frontendUrl: origin, siteUrl: origin };
