import type { StudySet } from '@/contract/models/studySet';

/** The collection's own copy of its list, in which the user's changes show before the service has answered. */
export type DisplayedList = {
  /** The list last handed to the collection. */
  source: StudySet[];
  /** The collection has set an order of its own since, which `source` must not undo. */
  isSourceIgnored: boolean;
  studySets: StudySet[];
  /** Taken off the screen by the user. No arriving list shows them again, unless the change fails. */
  pendingRemovals: ReadonlySet<string>;
  /** During a drag the list holds still, and only grows at its end. */
  isDragging: boolean;
};

export type ListEvent =
  | { type: 'received'; source: StudySet[] }
  | { type: 'dragStarted' }
  | { type: 'dragEnded' }
  | { type: 'reordered'; studySets: StudySet[] }
  | { type: 'orderRefused'; studySets: StudySet[] }
  | { type: 'edited'; ids: string[]; fields: Partial<StudySet> }
  | { type: 'removed'; ids: string[] }
  | { type: 'deleteRefused'; ids: string[]; studySetsBefore: StudySet[] }
  | { type: 'removalRefused'; studySets: StudySet[] };

export const idsOf = (studySets: readonly StudySet[]) => studySets.map((set) => set._id);

export function displayList(source: StudySet[]): DisplayedList {
  return { source, isSourceIgnored: false, studySets: source, pendingRemovals: new Set(), isDragging: false };
}

export function changeDisplayedList(list: DisplayedList, event: ListEvent): DisplayedList {
  switch (event.type) {
    case 'received':
      return followSource({ ...list, source: event.source, isSourceIgnored: false });
    case 'dragStarted':
      return { ...list, isDragging: true };
    case 'dragEnded':
      return followSource({ ...list, isDragging: false });
    case 'reordered':
      return { ...list, studySets: event.studySets, isSourceIgnored: true };
    case 'orderRefused':
      if (list.isDragging) return { ...list, isSourceIgnored: false };
      return { ...list, studySets: event.studySets, isSourceIgnored: true };
    case 'edited':
      return {
        ...list,
        studySets: list.studySets.map((set) => (event.ids.includes(set._id) ? { ...set, ...event.fields } : set)),
      };
    case 'removed':
      return {
        ...list,
        studySets: without(list.studySets, event.ids),
        pendingRemovals: new Set([...list.pendingRemovals, ...event.ids]),
      };
    case 'deleteRefused': {
      const pendingRemovals = stillPending(list, event.ids);
      return { ...list, studySets: without(event.studySetsBefore, pendingRemovals), pendingRemovals };
    }
    case 'removalRefused':
      return {
        ...list,
        studySets: [...list.studySets, ...without(event.studySets, idsOf(list.studySets))],
        pendingRemovals: stillPending(list, idsOf(event.studySets)),
      };
  }
}

/** The sets of the confirmed order come first, in that order; the others follow as they stand. */
export function restoreStudySetOrder({ studySets, pendingRemovals }: DisplayedList, confirmedIds: string[]) {
  const ranks = new Map(confirmedIds.map((id, rank) => [id, rank]));
  const rankOf = (set: StudySet) => ranks.get(set._id) ?? confirmedIds.length;
  return without(studySets, pendingRemovals).sort((a, b) => rankOf(a) - rankOf(b));
}

function followSource(list: DisplayedList): DisplayedList {
  if (list.isSourceIgnored) return list;
  const wanted = without(list.source, list.pendingRemovals);
  if (list.isDragging) return { ...list, studySets: [...list.studySets, ...without(wanted, idsOf(list.studySets))] };

  const pendingRemovals = new Set(idsOf(list.source).filter((id) => list.pendingRemovals.has(id)));
  return { ...list, studySets: wanted, pendingRemovals };
}

function without(studySets: StudySet[], ids: Iterable<string>) {
  const unwanted = new Set(ids);
  return studySets.filter((set) => !unwanted.has(set._id));
}

function stillPending({ pendingRemovals }: DisplayedList, endedIds: string[]) {
  return new Set([...pendingRemovals].filter((id) => !endedIds.includes(id)));
}
