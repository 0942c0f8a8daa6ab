import { act, renderHook } from '@testing-library/react';
import { useMeasuredRowsHeight } from '@/features/studyset/chat/list/useMeasuredRowsHeight';

test('only rows that are measured and still in the list count', () => {
  const spacing = { paddingTop: 48, paddingBottom: 16, gap: 14 };
  const { result, rerender } = renderHook((keys) => useMeasuredRowsHeight(keys, spacing), { initialProps: ['a', 'b'] });
  expect(result.current.contentMinHeight).toBe(0);

  act(() => result.current.handleRowLayout('a', 40));
  act(() => result.current.handleRowLayout('b', 60));
  expect(result.current.contentMinHeight).toBe(178);

  rerender(['a', 'c']);
  expect(result.current.contentMinHeight).toBe(104);
});
