import { act, renderHook } from '@testing-library/react';
import type { StudySet } from '@/contract/models/studySet';
import type { MethodStates } from '@/features/studyset/generation/useGeneration';
import { studySetTabs } from '@/features/studyset/tabs/tabList';
import { useTabs } from '@/features/studyset/tabs/useTabs';

const NONE: MethodStates = {
  generatingComponents: new Set(),
  failedComponents: new Set(),
};
const setWith = (...methods: string[]) =>
  ({ studyMethods: Object.fromEntries(methods.map((method) => [method, true])) }) as unknown as StudySet;

test('the tab of a method that was deleted on another device gives way to the add tab', () => {
  const { result, rerender } = renderHook((set) => useTabs(set, studySetTabs(set, NONE), 'quiz'), {
    initialProps: setWith('quiz', 'notes'),
  });
  act(() => result.current.selectTopics(['Cells']));
  expect(result.current).toMatchObject({ activeTab: 'quiz', visitedTabs: ['quiz'], selectedTopics: ['Cells'] });

  rerender(setWith('notes'));
  expect(result.current).toMatchObject({ activeTab: 'add', visitedTabs: ['quiz', 'add'], selectedTopics: [] });
  act(() => result.current.switchTab('notes'));
  expect(result.current.activeTab).toBe('notes');
});
