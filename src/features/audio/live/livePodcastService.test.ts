/*
 * Checks that a failed availability call still resolves, as a no with an error code, and that the
 * socket address is built from the service's base address. The API and the base address are
 * mocked, so each case sets what they answer.
 */
import { livePodcastService } from '@/features/audio/live/livePodcastService';
import { serviceUrl } from '@/service/addresses';
import { ApiError, decodeApiErrorResponse } from '@/service/errors';
import { fakeService } from '@/service/testing/fakeService';

jest.mock('@/service/api');
jest.mock('@/service/addresses', () => ({ serviceUrl: jest.fn() }));

/**
 * Goes through the real decoder, so the error has the shape that a decoded answer of the service
 * has.
 */
const refusal = (status: number, errorCode: string) =>
  decodeApiErrorResponse({ status: 'error', errorCode, message: 'No' }, { status });

// A 401 loses its own code and a 403 keeps it. The HTML body of the 429 holds no message, so there
// is no reason.
test.each([
  [refusal(401, 'SESSION_EXPIRED'), 'UNAUTHORIZED', 'No'],
  [refusal(403, 'ACCOUNT_PENDING_DELETION'), 'ACCOUNT_PENDING_DELETION', 'No'],
  [refusal(500, 'SERVER_ERROR'), 'CONNECTION_FAILED', 'No'],
  [new ApiError({ status: 429, code: 'TOO_MANY', data: '<html>' }), 'RATE_LIMIT_EXCEEDED', undefined],
  [new TypeError('Failed to fetch'), 'CONNECTION_FAILED', undefined],
])('an availability call that fails with %s is a no with %s', async (error, errorCode, reason) => {
  fakeService.studyMethods.podcast.liveAvailability.mockRejectedValue(error);
  const answer = await livePodcastService.checkAvailability('set');
  expect(answer).toEqual({ available: false, studySetId: 'set', errorCode, reason });
});

// The port is kept, while the path and the query of the base fall away.
test.each([
  ['https://api.example.org:8443/base?key=1', 'wss://api.example.org:8443'],
  ['http://localhost:3000', 'ws://localhost:3000'],
])('the socket of %s lies under %s', (base, origin) => {
  jest.mocked(serviceUrl).mockReturnValue(base);
  expect(livePodcastService.getWebSocketUrl()).toBe(`${origin}/api/v2/studysets/podcast/live`);
});
