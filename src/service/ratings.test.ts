import { device } from '@/service/testing/fakeDevice';
import { ApiError } from '@/service/errors';
import { rateAs, resendRatings, sendRating } from '@/service/ratings';
import { fakeService, sent } from '@/service/testing/fakeService';

jest.mock('@/service/api');

const WRITE = 'studyMethods.flashcards.updateStatus';
const write = fakeService.studyMethods.flashcards.updateStatus;

const rate = (itemId: string, status: 'learning' | 'familiar' = 'learning') =>
  sendRating({ method: 'flashcards', itemId, id: 'set', status, currentIndex: 0 }).catch(
    (error: Error) => error.message,
  );
const arrived = () =>
  (sent(WRITE) as Record<string, string>[]).map(({ flashcardId, status }) => `${flashcardId} ${status}`);

beforeEach(() => rateAs('ada'));

test('ratings without a connection arrive in order once it is back, before any newer one, and only once', async () => {
  write.mockRejectedValue(new Error('Offline'));
  for (const card of ['a', 'b', 'c']) expect(await rate(card)).toBe('Offline');
  await rate('a', 'familiar');

  write.mockReset().mockResolvedValue({});
  await Promise.all([rate('d'), resendRatings()]);
  expect(arrived()).toEqual(['b learning', 'c learning', 'a familiar', 'd learning']);
  await resendRatings();
  expect(write).toHaveBeenCalledTimes(4);
  expect(device.stored.size).toBe(0);
});

test('they outlast the app, and wait for their own user', async () => {
  write.mockRejectedValue(new ApiError({ status: 401, code: 'UNAUTHORIZED' }));
  await rate('a');

  write.mockReset().mockResolvedValue({});
  rateAs('ben');
  await rate('z');
  expect(arrived()).toEqual(['z learning']);
  rateAs('ada');
  await resendRatings();
  expect(arrived()).toEqual(['z learning', 'a learning']);
});

test('one that the service refuses is not sent again, and holds up no other', async () => {
  write.mockRejectedValue(new Error('Offline'));
  await rate('deleted');
  await rate('b');

  write
    .mockReset()
    .mockResolvedValue({})
    .mockRejectedValueOnce(new ApiError({ status: 404, code: 'GONE' }));
  await resendRatings();
  expect(arrived()).toEqual(['deleted learning', 'b learning']);
  expect(device.stored.size).toBe(0);
});
