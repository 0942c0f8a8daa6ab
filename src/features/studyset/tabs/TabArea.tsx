import type { ReactNode, Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import type { StudySet } from '@/contract/models/studySet';
import { studyMethodForTab, type ShownStudyMethod, type StudySetTab } from '@/features/library/model/studyMethods';
import type { TutorLessonHandle } from '@/features/study/reading/TutorLessonScreen';
import { isBeyondRetry } from '@/features/studyset/addMethod/readingFailures';
import { MethodFailedState, MethodGeneratingState } from '@/features/studyset/generation/MethodOverlays';
import { lazyBody } from '@/features/studyset/tabs/lazyBody';
import { MethodBody } from '@/features/studyset/tabs/MethodBody';
import type { StudySetTabItem } from '@/features/studyset/tabs/tabList';
import type { ReportContent } from '@/features/studyset/tabs/useLoadedContent';
import { ALL_TOPICS } from '@/features/studyset/tabs/useTabs';
import { KEPT_HIDDEN } from '@/platform/view/keptHidden';

const ContentViewerScreen = lazyBody(
  async () => (await import('@/features/studyset/sources/ContentViewerScreen')).ContentViewerScreen,
);

type Props = {
  studySet: StudySet;
  tabs: readonly StudySetTabItem[];
  activeTab: StudySetTab;
  visitedTabs: readonly StudySetTab[];
  selectedTopics: readonly string[];
  notesRefreshKey: number;
  addTab: ReactNode;
  lessonRef: Ref<TutorLessonHandle>;
  onLoaded: ReportContent;
  onPodcastMissing: () => void;
  onSwitchTab: (tab: StudySetTab) => void;
  onRetry: (method: ShownStudyMethod) => Promise<void>;
};

/** What lies under the tab bar: every visited tab's body, or, alone, the word that the active method isn't ready. */
export function TabArea(props: Props) {
  const { studySet, tabs, activeTab, visitedTabs, selectedTopics, notesRefreshKey, addTab, lessonRef, onLoaded } =
    props;
  const activeMethod = studyMethodForTab(activeTab);
  const state = tabs.find(({ id }) => id === activeTab)?.state;

  if (activeMethod && state === 'generating')
    return <MethodGeneratingState studySet={studySet} method={activeMethod} />;
  if (activeMethod && state === 'failed') return <FailedTab {...props} method={activeMethod} />;

  function bodyOf(tab: StudySetTab, isActive: boolean) {
    if (tab === 'add') return addTab;
    if (tab === 'content') return <ContentViewerScreen studySetData={studySet} isActiveTab={isActive} />;
    const method = studyMethodForTab(tab);
    if (!method || tabs.find(({ id }) => id === tab)?.state !== 'ready') return null;
    return (
      <MethodBody
        key={`${studySet.componentStatus?.[method]}-${studySet.regenerationCounts?.[method] ?? 0}`}
        method={method}
        studySet={studySet}
        isActiveTab={isActive}
        selectedTopics={isActive ? selectedTopics : ALL_TOPICS}
        notesRefreshKey={method === 'notes' ? notesRefreshKey : undefined}
        lessonRef={lessonRef}
        onLoaded={onLoaded}
        onPodcastMissing={method === 'podcast' ? props.onPodcastMissing : undefined}
      />
    );
  }

  return (
    <View style={styles.area}>
      {visitedTabs.map((tab) => (
        <View
          key={tab}
          role="tabpanel"
          aria-hidden={tab !== activeTab}
          style={[StyleSheet.absoluteFill, tab !== activeTab && KEPT_HIDDEN]}
        >
          {bodyOf(tab, tab === activeTab)}
        </View>
      ))}
    </View>
  );
}

function FailedTab({ studySet, tabs, method, onSwitchTab, onRetry }: Props & { method: ShownStudyMethod }) {
  // Nothing can be made until the material has been read, which is retried on the add tab, if that can help.
  const retry = async () => (studySet.generationStatus === 'failed' ? onSwitchTab('add') : await onRetry(method));
  const isLost = isBeyondRetry(studySet);

  return (
    <MethodFailedState
      studySetId={studySet._id}
      regenerationCount={studySet.regenerationCounts?.[method] ?? 0}
      method={method}
      isUnfit={isLost || !!studySet.unfitMethods?.includes(method)}
      hasOtherReadyMethods={tabs.some(({ id, state }) => state === 'ready' && studyMethodForTab(id))}
      onRetry={isLost ? undefined : () => retry().catch(() => {})}
      onChooseAnotherMethod={tabs.some(({ id }) => id === 'add') ? () => onSwitchTab('add') : undefined}
    />
  );
}

const styles = StyleSheet.create({ area: { flex: 1 } });
