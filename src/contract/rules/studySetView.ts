import type { StudyProgress } from '../models/progress.ts';
import type { StudySetSort } from '../models/studySet.ts';

/** The news that a set was opened. */
export type StudySetView = { _id: string; lastViewed: string; progress?: StudyProgress };

type ViewedSet = { _id: string; lastViewed?: string; lastModified?: string; progress?: StudyProgress };

/** A missing or unreadable time counts as the epoch. */
const instant = (time = '') => Date.parse(time) || 0;

function compareByLastView(a: ViewedSet, b: ViewedSet): number {
  return (
    instant(a.lastViewed) - instant(b.lastViewed) ||
    instant(a.lastModified) - instant(b.lastModified) ||
    Number(a._id > b._id) - Number(a._id < b._id)
  );
}

/** Applies a view to a cached list. Gives back the very same list when nothing changes, so callers can skip the write. */
export function updateStudySetView<Entry extends ViewedSet>(
  list: Entry[],
  view: StudySetView,
  sort?: StudySetSort,
  hasMore = false,
): Entry[] {
  const viewed = list.find(({ _id }) => _id === view._id);
  const viewedAt = Date.parse(view.lastViewed);
  if (!viewed || Number.isNaN(viewedAt) || Date.parse(viewed.lastViewed ?? '') >= viewedAt) return list;

  const changes = { lastViewed: view.lastViewed, ...(view.progress && { progress: view.progress }) };
  const updated = list.map((entry) => (entry === viewed ? { ...entry, ...changes } : entry));
  if (sort?.sortBy !== 'lastViewed') return updated;
  if (sort.sortDirection !== 'asc') return updated.sort((a, b) => compareByLastView(b, a));

  // In ascending order the set now belongs at the very end, which may be a page that is not loaded yet.
  return hasMore ? list.filter((entry) => entry !== viewed) : updated.sort(compareByLastView);
}

export function latestViewedAt(list: readonly { lastViewed?: string }[]): string | undefined {
  let latest: string | undefined;
  for (const { lastViewed } of list) {
    if (lastViewed && (!latest || instant(lastViewed) > instant(latest))) latest = lastViewed;
  }
  return latest;
}
