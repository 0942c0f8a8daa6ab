import { useQueryClient } from '@tanstack/react-query';
import { useRef } from 'react';
import type { StudySetSort } from '@/contract/models/studySet';
import { studySetListKey } from '@/features/library/data/queryKeys';
import { pageHolding, replaceStudySetListPage, type PagedStudySets } from '@/features/library/data/studySetPages';
import { useRefetchOnFocus } from '@/features/library/data/useRefetchOnFocus';
import { readStudySetListPage } from '@/features/library/data/useStudySetList';
import { isNotFoundError } from '@/service/errors';

/** Of a list with more pages, a return reads only the first and those in view; the others follow when they are. */
const READ_WHOLE_UP_TO = 3;
/** At least as many as a window shows. */
const CARDS_IN_VIEW = 8;

/** Reads a list again on each return to the screen. Gives the way to tell which card is the first in view. */
export function useRereadOnReturn(scope: string, sort: StudySetSort, rereadWhole: () => Promise<unknown>) {
  const cache = useQueryClient();
  const queryKey = studySetListKey(scope, sort);
  const firstInView = useRef(0);
  /** The pages that haven't been read since the return. */
  const due = useRef(new Set<number>());
  const isReading = useRef(false);

  const held = () => cache.getQueryData<PagedStudySets>(queryKey)?.pages ?? [];

  async function readPage(index: number) {
    due.current.delete(index);
    const after = held()
      .slice(0, index)
      .flatMap((page) => page.studySets.slice(-1))
      .at(-1)?._id;
    const page = await cache.fetchQuery({
      // Beneath the list's own key: whoever keeps late answers from the list stops this one too.
      queryKey: [...queryKey, { after }],
      queryFn: () => readStudySetListPage(cache, scope, { ...sort, after }),
      gcTime: 0,
    });
    replaceStudySetListPage(cache, queryKey, after, page);
  }

  function duePageInView() {
    const { current: first } = firstInView;
    return [first, first + CARDS_IN_VIEW]
      .map((card) => pageHolding(held(), card))
      .find((page) => due.current.has(page));
  }

  async function readDuePages(isTopDue = false) {
    if (isReading.current) return;
    isReading.current = true;
    try {
      if (isTopDue) await readPage(0);
      for (let page = duePageInView(); page !== undefined; page = duePageInView()) await readPage(page);
    } catch (error) {
      // Any other page that can't be read stays as it is until the next return.
      if (!isNotFoundError(error)) return;
      due.current.clear();
      await rereadWhole();
    } finally {
      isReading.current = false;
    }
  }

  useRefetchOnFocus(async () => {
    due.current = new Set(held().keys());
    if (due.current.size > READ_WHOLE_UP_TO) return readDuePages(true);
    due.current.clear();
    return rereadWhole();
  });

  return (card: number) => {
    firstInView.current = card;
    if (due.current.size > 0) void readDuePages();
  };
}
