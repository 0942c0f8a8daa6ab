import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { ProgressMethod, StudyStatus } from '@/contract/constants';
import type { StudyItem } from '@/contract/models/studyItems';
import { useTranslate } from '@/core/localisation/useTranslate';
import { ITEM_KINDS, type DraftOf, type ItemChange, type ItemOf } from '@/features/study/items/itemKinds';
import { logApiError } from '@/service/errors';
import { unsentStatuses } from '@/service/ratings';

type List<Item> = { items: Item[]; currentIndex: number; load: 'running' | 'done' | 'failed' };

function patched<Item extends StudyItem>(list: List<Item>, itemId: string, fields: object): List<Item> {
  return { ...list, items: list.items.map((item) => (item._id === itemId ? { ...item, ...fields } : item)) };
}

/**
 * One kind of a study set's items, for a study mode or an editor. The list lives in the screen rather than the cache:
 * a re-read in the background would move the items under a running round. It is read whenever `enabled` turns on.
 */
export function useStudyItems<Method extends ProgressMethod>(
  method: Method,
  id: string,
  randomize = false,
  enabled = true,
) {
  const translate = useTranslate();
  const kind = ITEM_KINDS[method];
  const [list, setList] = useState<List<ItemOf<Method>>>({ items: [], currentIndex: 0, load: 'running' });
  const latestLoad = useRef(0);

  /** An overtaken load would bring back old statuses, so only the latest one counts. */
  async function load(shuffled: boolean) {
    latestLoad.current += 1;
    const thisLoad = latestLoad.current;
    const unsent = unsentStatuses(id);
    const outcome = await kind.list({ id, randomize: shuffled ? 'true' : 'false' }).then(
      async ({ items, currentIndex }) => {
        const statuses = await unsent;
        return {
          items: items.map((item) => ({ ...item, status: statuses.get(item._id) ?? item.status })),
          currentIndex: currentIndex ?? 0,
          load: 'done' as const,
        };
      },
      (error) => {
        logApiError(error, `ERROR - fetching ${kind.logNames.list}:`);
        return { load: 'failed' as const };
      },
    );
    if (thisLoad === latestLoad.current) setList((before) => ({ ...before, ...outcome }));
    return 'items' in outcome ? outcome.items : [];
  }

  const markRunning = () => setList((before) => ({ ...before, load: 'running' }));

  // Marked while rendering, so that no frame passes the old list off as the one asked for.
  const request = enabled ? `${method} ${id} ${randomize}` : null;
  const [lastRequest, setLastRequest] = useState(request);
  if (request !== lastRequest) {
    setLastRequest(request);
    if (request) markRunning();
  }
  const loadRequested = useEffectEvent(() => void load(randomize));
  useEffect(() => {
    if (request) loadRequested();
  }, [request]);

  /** Answers what it read. Never rejects: a failure keeps the list and sets `error`. */
  function refetch(shuffled = false) {
    markRunning();
    return load(shuffled);
  }

  /** After a failed load, takes the items of the one before. */
  function settleForLoaded() {
    setList((before) => (before.load === 'failed' && before.items.length > 0 ? { ...before, load: 'done' } : before));
  }

  const patch = (itemId: string, fields: object) => setList((before) => patched(before, itemId, fields));

  /** A status that the item has already changes nothing, and so draws nothing. */
  function setStatus(itemId: string, status: StudyStatus) {
    setList((before) =>
      before.items.some((item) => item._id === itemId && item.status !== status)
        ? patched(before, itemId, { status })
        : before,
    );
  }

  function drop(itemIds: readonly string[]) {
    const gone = new Set(itemIds);
    setList((before) => ({ ...before, items: before.items.filter((item) => !gone.has(item._id)) }));
  }

  /** Rejects with the call's failure, which leaves the list as it was. */
  async function change(name: ItemChange, doing: string, call: Promise<unknown>, apply?: () => void) {
    await call.catch((error) => {
      logApiError(error, `ERROR - ${doing}:`);
      throw error;
    });
    apply?.();
    if (kind.reloadsAfter.includes(name)) await refetch(randomize);
  }

  const names = kind.logNames;
  return {
    items: list.items,
    /** Where the service says that the session resumes. */
    currentIndex: list.currentIndex,
    loading: list.load === 'running',
    error: list.load === 'failed' ? translate(kind.loadFailure) : null,
    refetch,
    settleForLoaded,

    // These two change only the loaded list.
    setStatus,
    storeExplanation: (itemId: string, explanation: string) => patch(itemId, { explanation }),

    add: (draft: DraftOf<Method>) => change('add', `adding ${names.item}`, kind.add(id, draft)),
    edit: (itemId: string, draft: DraftOf<Method>) =>
      change('edit', `editing ${names.item}`, kind.edit(id, itemId, draft), () => patch(itemId, draft)),
    remove: (itemId: string) =>
      change('remove', `deleting ${names.item}`, kind.remove(id, itemId), () => drop([itemId])),
    removeMany: (itemIds: string[]) =>
      change('removeMany', `deleting multiple ${names.selection}`, kind.removeMany(id, itemIds), () => drop(itemIds)),
  };
}
