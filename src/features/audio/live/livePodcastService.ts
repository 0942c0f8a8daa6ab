/*
 * Asks whether a study set can be talked about live, and builds the address of the live socket
 * from the service's base address.
 */
import { LIVE_SOCKET_PATH } from '@/contract/messages/live';
import type { LiveAvailability } from '@/contract/models/podcast';
import { serviceUrl } from '@/service/addresses';
import { api } from '@/service/api';
import { ApiError, isApiError } from '@/service/errors';

function errorCodeOf(error: unknown) {
  if (!(error instanceof ApiError)) return 'CONNECTION_FAILED';
  // Only a 403 passes on its own code. A status without an entry, such as 500, falls through to
  // CONNECTION_FAILED.
  return { 401: 'UNAUTHORIZED', 403: error.code, 429: 'RATE_LIMIT_EXCEEDED' }[error.status] ?? 'CONNECTION_FAILED';
}

export const livePodcastService = {
  /** Never rejects: a call that fails counts as a no. */
  async checkAvailability(studySetId: string): Promise<LiveAvailability> {
    try {
      // The `await` is needed: without it a rejection would pass the `catch` by and reach the
      // caller.
      return await api.studyMethods.podcast.liveAvailability({ id: studySetId });
    } catch (error) {
      const reason = isApiError(error) ? error.data.message : undefined;
      return { available: false, studySetId, reason, errorCode: errorCodeOf(error) };
    }
  },

  getWebSocketUrl(): string {
    // `host` includes the port, so a base on port 8443 gives a socket on 8443.
    const { protocol, host } = new URL(serviceUrl(''));
    return `${protocol === 'https:' ? 'wss' : 'ws'}://${host}${LIVE_SOCKET_PATH}`;
  },
};
