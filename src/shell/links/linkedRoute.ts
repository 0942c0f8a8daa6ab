import type { RootStackParams } from '@/core/navigation/routes';
import { buildSettings } from '@/platform/system/buildSettings';
import { FRONTEND_URL } from '@/service/addresses';

export type LinkedRoute = { [Name in 'SignIn' | 'Kit']: { name: Name; params: RootStackParams[Name] } }[
  'SignIn' | 'Kit'];

/** The route that a link on the front end opens. Other links have handlers of their own: shares, verification, deletion. */
export function linkedRoute(link: string | null): LinkedRoute | undefined {
  if (!link?.startsWith(`${FRONTEND_URL}/`)) return undefined;
  const { pathname, searchParams } = new URL(link.slice(FRONTEND_URL.length).replace(/^\/+/, ''), 'https://app/');
  const query = (name: string) => searchParams.get(name) ?? undefined;

  if (/^\/reset-password\/?$/.test(pathname)) {
    return { name: 'SignIn', params: { token: query('token'), email: query('email'), error: query('error') } };
  }

  const kit = /^\/kit(?:\/([\w-]*))?$/.exec(pathname);
  if (kit && buildSettings.appVariant === 'development') return { name: 'Kit', params: { section: kit[1] } };
  return undefined;
}
