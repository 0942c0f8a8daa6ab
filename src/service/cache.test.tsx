import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import { useHandleExtractionFailedError } from '@/service/errorFlags';
import { ApiError, hasErrorCode, logApiError, TimeoutError } from '@/service/errors';
import { useFolders } from '@/service/queries/folders';
import { clearQueryCache, queryClient, refetchQueryCache } from '@/service/queryClient';
import { fakeService } from '@/service/testing/fakeService';

const listFolders = fakeService.folders.list;
jest.mock('@/service/api');

const refusal = (status: number, code: string) =>
  new ApiError({ status, code, message: 'Refused', data: { status: 'error', errorCode: code } });
const pendingDeletion = refusal(403, 'ACCOUNT_PENDING_DELETION');

afterEach(() => {
  clearQueryCache();
  jest.useRealTimers();
});

test.each([
  [refusal(413, 'FILE_TOO_LARGE'), true],
  [new Error('FILE_TOO_LARGE'), true],
  [new Error('Upload failed'), false],
  [null, false],
])('hasErrorCode of %p is %p', (error, expected) => {
  expect(hasErrorCode(error, 'EXTRACTION_FAILED', 'FILE_TOO_LARGE')).toBe(expected);
});

test('logApiError is silent only about an account that awaits deletion', () => {
  const log = jest.spyOn(console, 'error').mockImplementation();
  const forbidden = refusal(403, 'FORBIDDEN');

  logApiError(pendingDeletion);
  logApiError(forbidden);
  expect(log.mock.calls).toEqual([['API request failed:', forbidden]]);
});

test.each([
  [refusal(503, 'SERVER_ERROR'), 2],
  [pendingDeletion, 1],
  [new TimeoutError(), 1],
])('a query that fails with %p runs %d times', async (error, times) => {
  const queryFn = jest.fn().mockRejectedValue(error);
  const { retry } = queryClient.getDefaultOptions().queries ?? {};
  await expect(queryClient.fetchQuery({ queryKey: ['any'], queryFn, retry, retryDelay: 0 })).rejects.toBe(error);
  expect(queryFn).toHaveBeenCalledTimes(times);
});

test('the folder list is fetched once for all its readers, and again after a refetch of the cache', async () => {
  listFolders.mockResolvedValue({ folders: [{ _id: 'f1', name: 'Biology' }], totalStudySetCount: 4 });
  const wrapper = ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
  );

  const { result } = renderHook(() => useFolders().data, { wrapper });
  await waitFor(() =>
    expect(result.current).toEqual({ folders: [{ _id: 'f1', id: 'f1', name: 'Biology' }], totalStudySetCount: 4 }),
  );
  renderHook(() => useFolders(), { wrapper });
  expect(listFolders.mock.calls).toEqual([[{ sortBy: 'updatedAt' }]]);

  refetchQueryCache();
  await waitFor(() => expect(listFolders).toHaveBeenCalledTimes(2));
});

test('an error flag answers only its own code, and the first timer clears it', () => {
  jest.useFakeTimers();
  const { result } = renderHook(useHandleExtractionFailedError);
  const failExtraction = () =>
    expect(result.current.handleExtractionFailedError(new Error('EXTRACTION_FAILED'))).toBe(true);

  expect(result.current.handleExtractionFailedError(new Error('FILE_TOO_LARGE'))).toBe(false);
  act(failExtraction);
  act(() => void jest.advanceTimersByTime(2999));
  expect(result.current.isExtractionFailed).toBe(true);

  act(failExtraction);
  act(() => void jest.advanceTimersByTime(1));
  expect(result.current.isExtractionFailed).toBe(false);
});
