import type { StudyStatus } from '@/contract/constants';
import type { StudyItem } from '@/contract/models/studyItems';

export function inTopics<Item extends StudyItem>(items: Item[], topics: readonly string[]): Item[] {
  return topics.length === 0 ? items : items.filter(({ topic }) => !!topic && topics.includes(topic));
}

/** The service counts in the full list. The session starts at that item, or at its own first if it lacks that one. */
export function startPosition(items: readonly StudyItem[], sessionItems: readonly StudyItem[], resumeIndex: number) {
  const resumeItem = items[Math.min(resumeIndex, items.length - 1)];
  return resumeItem ? Math.max(0, sessionItems.indexOf(resumeItem)) : 0;
}

/** Where a later session resumes once this item is answered: behind it in the full list, and after the last at 0. */
export function resumeIndexAfter(items: readonly StudyItem[], itemId: string): number {
  const next = items.findIndex(({ _id }) => _id === itemId) + 1;
  return next < items.length ? next : 0;
}

export function withStatus(items: readonly StudyItem[], itemId: string, status: StudyStatus): StudyItem[] {
  return items.map((item) => (item._id === itemId ? { ...item, status } : item));
}
