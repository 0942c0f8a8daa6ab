import { API_VERSION, API_VERSION_HEADER } from '@/contract/constants';
import { currentLocale } from '@/core/localisation/i18n';
import { authClient } from '@/service/auth/authClient';

/** The headers of every request to the service, read afresh each time. */
export async function authRequestHeaders(): Promise<Record<string, string>> {
  const cookie = await authClient.getCookie();
  return {
    'Accept-Language': currentLocale(),
    'X-Platform': 'android',
    [API_VERSION_HEADER]: API_VERSION,
    ...(cookie && { Cookie: cookie }),
  };
}
