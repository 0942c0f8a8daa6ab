import { act, renderHook } from '@testing-library/react';
import { useOneAtATime } from '@/core/useOneAtATime';

test('of two taps before a redraw only the first counts, and after a failure the next one does', async () => {
  const work = jest.fn((_name: string) => Promise.resolve());
  const { result } = renderHook(() => useOneAtATime(work));
  const tap = (name: string) => result.current.start(name).catch(() => {});

  work.mockRejectedValueOnce(new Error('Refused'));
  const taps = act(() => Promise.all([tap('first'), tap('second')]));
  expect(work).toHaveBeenCalledTimes(1);
  await taps;
  expect(result.current.isRunning).toBe(false);

  await act(() => tap('third'));
  expect(work.mock.calls).toEqual([['first'], ['third']]);
});
