import { renderHook } from '@testing-library/react';
import { useLibraryGreeting } from '@/features/creation/home/useLibraryGreeting';

const LOADING = { firstName: 'Ada', hasStudySets: false, isLibraryLoaded: false };

test('a user without a name is greeted at once', () => {
  const { result } = renderHook(useLibraryGreeting, { initialProps: { ...LOADING, firstName: '' } });
  expect(result.current).toBe('What do you wanna master?');
});

test('the greeting is chosen when the library has loaded; after that only the name follows', () => {
  const initialProps = { ...LOADING, lastViewedAt: '2020-01-01T00:00:00.000Z' };
  const { result, rerender } = renderHook(useLibraryGreeting, { initialProps });
  expect(result.current).toBeUndefined();

  rerender({ ...initialProps, hasStudySets: true, isLibraryLoaded: true });
  expect(result.current).toBe('Welcome back, Ada. What are we picking up?');
  rerender({ ...initialProps, firstName: 'Grace', isLibraryLoaded: true });
  expect(result.current).toBe('Welcome back, Grace. What are we picking up?');
});
