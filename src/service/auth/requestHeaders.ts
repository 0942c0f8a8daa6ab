import { authClient } from '@/service/auth/authClient';
import { API_VERSION, API_VERSION_HEADER } from '@/service/contract/constants';
import { currentLocale } from '@/shell/localisation/i18n';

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
