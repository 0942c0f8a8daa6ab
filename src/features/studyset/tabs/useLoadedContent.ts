import { useState } from 'react';
import { PROGRESS_METHODS, type ProgressMethod } from '@/contract/constants';
import type { ItemOf } from '@/features/study/items/itemKinds';

/** What the tabs' bodies last reported, for the menu that prints and filters it. */
export type LoadedContent = { [Method in ProgressMethod]?: ItemOf<Method>[] } & {
  notes?: { content: string; keypoints: string[] };
};

export type ReportContent = (content: LoadedContent) => void;

export const hasItems = (method: string): method is ProgressMethod => PROGRESS_METHODS.some((each) => each === method);

export function useLoadedContent() {
  const [loaded, setLoaded] = useState<LoadedContent>({});
  const report: ReportContent = (content) => setLoaded((before) => ({ ...before, ...content }));
  return { loaded, report };
}
