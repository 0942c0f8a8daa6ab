// Runs the library's hooks on the real cache, with fake timers and a service that answers when the test says so.
// Import it before the code under test.
import { notifyManager, QueryClientProvider } from '@tanstack/react-query';
import { act, cleanup, renderHook } from '@testing-library/react';
import { createContext, use, type ReactNode } from 'react';
import type { StudySet, StudySetListPage } from '@/contract/models/studySet';
import type { PagedStudySets } from '@/features/library/data/studySetPages';
import { ApiError } from '@/service/errors';
import { queryClient } from '@/service/queryClient';
import { sent, waitingCall, type AnswerOf, type ProcedureName } from '@/service/testing/fakeService';
import { ToastContext } from '@/ui/toasts/useToast';

const FocusContext = createContext(true);
const mockUseFocus = function useFocus() {
  return use(FocusContext);
};

jest.mock('@/ui/focus/useIsScreenFocused', () => ({ useIsScreenFocused: () => mockUseFocus() }));
jest.mock('@/service/api');

// The cache tells its observers through a timer, which would make every change cost fake time.
notifyManager.setScheduler((notify) => void Promise.resolve().then(notify));

beforeEach(() => void jest.useFakeTimers());

afterEach(() => {
  cleanup();
  queryClient.clear();
  jest.useRealTimers();
});

export const cache = queryClient;

/** Does something, then lets the time pass and the cache tell its observers. */
export async function perform(action: () => unknown, ms = 0) {
  await act(async () => {
    action();
    await jest.advanceTimersByTimeAsync(ms);
  });
  await act(() => jest.advanceTimersByTimeAsync(0));
}

export const wait = (ms: number) => perform(() => {}, ms);

export { sent };

/** Answers the oldest waiting call of a procedure. */
export const answer = <Name extends ProcedureName>(name: Name, result?: AnswerOf<Name>) =>
  perform(() => waitingCall(name).answer(result));

export const refuse = (name: ProcedureName, status = 500) =>
  perform(() => waitingCall(name).fail(new ApiError({ status, code: 'REFUSED' })));

/** Refuses a read, and also the second try that the cache gives it. */
export async function failRead(name: ProcedureName, status?: number) {
  await refuse(name, status);
  await wait(1000);
  await refuse(name, status);
}

/** Mounts a hook on a screen that is in front. */
export async function mountHook<Result, Props = undefined>(
  useHook: (props: Props) => Result,
  initialProps?: NoInfer<Props>,
) {
  const toasts = { showToast: jest.fn() };
  let isFocused = true;
  const wrapper = ({ children }: { children: ReactNode }) => {
    'use no memo';
    return (
      <QueryClientProvider client={cache}>
        <ToastContext value={toasts}>
          <FocusContext value={isFocused}>{children}</FocusContext>
        </ToastContext>
      </QueryClientProvider>
    );
  };
  const view = renderHook(useHook, { wrapper, initialProps });
  await wait(0);

  function setFocused(value: boolean) {
    isFocused = value;
    return perform(() => view.rerender(initialProps));
  }
  return { ...view, ...toasts, setFocused };
}

export function studySet(_id: string, fields: Partial<StudySet> = {}): StudySet {
  const time = '2026-01-01T00:00:00.000Z';
  return {
    _id,
    name: _id,
    folderId: null,
    createdAt: time,
    lastModified: time,
    generationStatus: 'completed',
    ...fields,
  };
}

/** "ABC" is a page of the sets A, B and C; "ABC+" announces more. */
export function page(letters: string, fields?: Partial<StudySet>): StudySetListPage {
  return { studySets: [...letters.replace('+', '')].map((id) => studySet(id, fields)), hasMore: letters.endsWith('+') };
}

export function paged(...pages: StudySetListPage[]): PagedStudySets {
  return { pages, pageParams: pages.map((_, index) => pages[index - 1]?.studySets.at(-1)?._id) };
}

export const lettersOf = (sets: readonly StudySet[]) => sets.map((set) => set._id).join('');
