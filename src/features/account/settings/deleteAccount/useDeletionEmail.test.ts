import { act, renderHook } from '@testing-library/react';
import { useDeletionEmail } from '@/features/account/settings/deleteAccount/useDeletionEmail';
import { showAlert } from '@/platform/view/alert';
import { ApiError } from '@/service/errors';
import { fakeService } from '@/service/testing/fakeService';
import { passTime } from '@/ui/testing/renderWithKit';

const sendMail = fakeService.users.sendDeletionEmail;

jest.mock('@/service/api');
jest.mock('@/platform/view/alert', () => ({ showAlert: jest.fn() }));

const refusal = (status: number) => new ApiError({ status, code: 'NO', data: { status: 'error', errorCode: 'NO' } });

beforeEach(() => {
  jest.useFakeTimers();
  jest.resetAllMocks();
});
afterEach(() => jest.useRealTimers());

test('two quick taps send one mail, and the next has to wait a minute', async () => {
  sendMail.mockResolvedValue({});
  const { result } = renderHook(useDeletionEmail);
  const send = () => result.current.sendDeletionEmail();

  await act(() => Promise.all([send(), send()]));
  expect(result.current).toMatchObject({ isSent: true, isBusy: false, secondsLeft: 60 });
  await passTime(59_000);
  await act(send);
  expect(sendMail).toHaveBeenCalledTimes(1);

  await passTime(1000);
  sendMail.mockRejectedValue(refusal(500));
  await act(send);
  expect(sendMail).toHaveBeenCalledTimes(2);
  expect(result.current.isSent).toBe(true);
});

test.each([
  [429, 60],
  [500, 0],
])('a refusal with %i alerts, and leaves %i seconds to wait', async (status, secondsLeft) => {
  sendMail.mockRejectedValue(refusal(status));
  const { result } = renderHook(useDeletionEmail);

  await act(() => result.current.sendDeletionEmail());

  expect(result.current).toMatchObject({ isSent: false, isBusy: false, secondsLeft });
  expect(showAlert).toHaveBeenCalledWith('Error', 'Something went wrong. Please try again.');
});
