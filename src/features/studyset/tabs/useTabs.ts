import { useState } from 'react';
import type { StudySet } from '@/contract/models/studySet';
import { studySetEntryTab } from '@/features/library/model/generation';
import type { StudySetTab } from '@/features/library/model/studyMethods';
import { isStudySetTab, type StudySetTabItem } from '@/features/studyset/tabs/tabList';

export const ALL_TOPICS: readonly string[] = [];

/** The topic filter belongs to the active tab, and ends with it. */
type Tabs = { activeTab: StudySetTab; visitedTabs: readonly StudySetTab[]; selectedTopics: readonly string[] };

function switched(tabs: Tabs, tab: StudySetTab): Tabs {
  if (tab === tabs.activeTab) return tabs;
  const visitedTabs = tabs.visitedTabs.includes(tab) ? tabs.visitedTabs : [...tabs.visitedTabs, tab];
  return { activeTab: tab, visitedTabs, selectedTopics: ALL_TOPICS };
}

const only = (tab: StudySetTab): Tabs => ({ activeTab: tab, visitedTabs: [tab], selectedTopics: ALL_TOPICS });

/** `offered` are the tabs of the tab bar. */
export function useTabs(set: StudySet, offered: readonly StudySetTabItem[], initialTab: string | undefined) {
  const [tabs, setTabs] = useState(() => only(isStudySetTab(initialTab) ? initialTab : studySetEntryTab(set)));

  const [followedTab, setFollowedTab] = useState(initialTab);
  if (initialTab !== followedTab) {
    setFollowedTab(initialTab);
    if (isStudySetTab(initialTab)) setTabs(switched(tabs, initialTab));
  }

  // The active tab's method may have been deleted on another device.
  const isOffered = offered.some(({ id }) => id === tabs.activeTab);

  return {
    ...(isOffered ? tabs : switched(tabs, 'add')),
    switchTab: (tab: StudySetTab) => setTabs((now) => switched(now, tab)),
    selectTopics: (selectedTopics: readonly string[]) => setTabs((now) => ({ ...now, selectedTopics })),
    /** These tabs' bodies start afresh on their next visit. The active one stays. */
    forgetTabs: (gone: readonly StudySetTab[]) =>
      setTabs((now) => ({
        ...now,
        visitedTabs: now.visitedTabs.filter((tab) => tab === now.activeTab || !gone.includes(tab)),
      })),
  };
}
