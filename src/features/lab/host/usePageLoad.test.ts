import { act, renderHook } from '@testing-library/react';
import { usePageLoad } from '@/features/lab/host/usePageLoad';

jest.mock('@/service/addresses', () => ({ FRONTEND_URL: 'https://front.example' }));
jest.useFakeTimers();

type Step = 'ready' | 'failed' | 'crashed' | 'retried' | number;

// A number is that many seconds passing.
test.each<[Step[], string, number]>([
  [[29], 'loading', 0],
  [[30], 'failed', 0],
  [[31, 'ready'], 'ready', 0],
  [['ready', 60], 'ready', 0],
  [['ready', 'failed'], 'failed', 0],
  [[20, 'crashed', 29], 'loading', 1],
  [[20, 'crashed', 30], 'failed', 1],
  [['crashed', 'crashed'], 'failed', 1],
  [['crashed', 'ready', 'crashed'], 'loading', 2],
  [['crashed', 'crashed', 'retried', 'crashed'], 'loading', 3],
])('after %j the page is %s, with %d reloads', (steps, state, generation) => {
  const { result } = renderHook(() => usePageLoad('https://front.example/apps/cell-explorer'));
  for (const step of steps) {
    act(() =>
      typeof step === 'number' ? void jest.advanceTimersByTime(step * 1000) : result.current[1]({ type: step }),
    );
  }
  expect(result.current[0]).toMatchObject({ state, generation });
});
