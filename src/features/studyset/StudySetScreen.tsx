import { useEffect, useRef, useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { PROGRESS_METHODS } from '@/contract/constants';
import type { StudyMethodOptions } from '@/contract/inputs/studySets';
import { useLocale, useTranslate } from '@/core/localisation/useTranslate';
import { removeRootRoute } from '@/core/navigation/removeRootRoute';
import type { RootScreenProps } from '@/core/navigation/routes';
import { useBroughtPhotos } from '@/core/navigation/useBroughtPhotos';
import { useAudioPlaybackActions } from '@/features/audio/playback/AudioPlaybackProvider';
import { usePlayerOnScreen } from '@/features/audio/playback/usePlayerOnScreen';
import { STUDY_METHOD_TAB, studyMethodForTab, type ShownStudyMethod } from '@/features/library/model/studyMethods';
import { useStudySetReadyEvents, useStudySetReturnedEvent } from '@/features/library/model/useStudySetEvents';
import { StudySetChatProvider } from '@/features/study/chatContext/StudySetChatProvider';
import type { TutorLessonHandle } from '@/features/study/reading/TutorLessonScreen';
import { AddMethodScreen } from '@/features/studyset/addMethod/AddMethodScreen';
import { HeaderChatButton, LessonChatButton } from '@/features/studyset/chat/ChatButtons';
import { addToDraft } from '@/features/studyset/chat/composer/draft';
import { StudySetChatSheet } from '@/features/studyset/chat/StudySetChatSheet';
import { useGeneration } from '@/features/studyset/generation/useGeneration';
import { MethodMenu } from '@/features/studyset/menus/MethodMenu';
import { useStudySetMenuItems } from '@/features/studyset/menus/useStudySetMenuItems';
import { useLanguagePicker } from '@/features/studyset/options/useLanguagePicker';
import { MethodCustomizationSheet } from '@/features/studyset/regenerate/MethodCustomizationSheet';
import { StudySetTabBar } from '@/features/studyset/tabs/StudySetTabBar';
import { TabArea } from '@/features/studyset/tabs/TabArea';
import { studySetTabs } from '@/features/studyset/tabs/tabList';
import { useLoadedContent } from '@/features/studyset/tabs/useLoadedContent';
import { ALL_TOPICS, useTabs } from '@/features/studyset/tabs/useTabs';
import { useCurrentStudySet } from '@/features/studyset/view/useCurrentStudySet';
import { useRecordStudySetView } from '@/features/studyset/view/useRecordStudySetView';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { Header } from '@/ui/header/Header';
import { MethodActionsMenu } from '@/ui/menus/MethodActionsMenu';
import { appLocaleOption, type AppLocaleOption } from '@/ui/selectors/useAppLocaleOptions';
import { themedStyles } from '@/ui/theme/themedStyles';

type Props = RootScreenProps<'StudySet'>;

/** A set's own screen: a tab for each of its methods, its material, and the methods that it may still get. */
export function StudySetScreen(props: Props) {
  // Navigating to the open screen with another set only changes its params, and nothing of the first may stay.
  return (
    <StudySetChatProvider key={props.route.params.studySetData._id}>
      <StudySetHub {...props} />
    </StudySetChatProvider>
  );
}

function StudySetHub({ route }: Props) {
  const { studySetData, initialTab } = route.params;
  const styles = useStyles();
  const translate = useTranslate();
  // A sheet may lie on top, which is what going back would close.
  const leave = () => removeRootRoute(route.key);
  const studySet = useCurrentStudySet(studySetData, leave);
  const id = studySet._id;

  const { methodStates, startGeneration, deleteMethod, reportPodcastMissing } = useGeneration(studySet);
  const tabs = studySetTabs(studySet, methodStates);
  const { activeTab, visitedTabs, selectedTopics, switchTab, selectTopics, forgetTabs } = useTabs(
    studySet,
    tabs,
    initialTab,
  );
  const { loaded, report } = useLoadedContent();
  const [studySetLanguage, setStudySetLanguage] = useState(appLocaleOption(useLocale()));
  const [regenerateTarget, setRegenerateTarget] = useState<ShownStudyMethod>();
  const [isChatOpen, setIsChatOpen] = useState(false);
  const [notesRefreshKey, setNotesRefreshKey] = useState(0);
  const lessonRef = useRef<TutorLessonHandle>(null);
  const openLanguagePicker = useLanguagePicker();
  const activeMethod = studyMethodForTab(activeTab);
  const lessonStatus = studySet.componentStatus?.personalTutor;
  const isLessonBeingWritten =
    lessonStatus === 'pending' ||
    lessonStatus === 'generating' ||
    methodStates.generatingComponents.has('personalTutor');

  useRecordStudySetView(id);
  usePlayerOnScreen(id, 'content', activeTab === 'content');
  useStudySetReturnedEvent(studySetData);
  useStudySetReadyEvents(studySet, activeMethod ? 'method' : activeTab === 'content' ? 'content' : 'other');

  const { registerTabSwitcher, unregisterTabSwitcher } = useAudioPlaybackActions();
  useEffect(() => {
    registerTabSwitcher(id, switchTab);
    return () => unregisterTabSwitcher(id);
  }, [id, switchTab, registerTabSwitcher, unregisterTabSwitcher]);

  const studySetMenuItems = useStudySetMenuItems({
    isOffered: !activeMethod,
    studySet,
    initialFolderId: studySetData.folderId,
    // A kept tab would go on from the stages that it read before.
    onReset: () => forgetTabs(PROGRESS_METHODS),
    onDeleted: leave,
  });

  const generate = (methods: ShownStudyMethod[], options: StudyMethodOptions) =>
    startGeneration(methods, options, studySetLanguage.code);

  async function confirmRegenerate(method: ShownStudyMethod, options: StudyMethodOptions, language: AppLocaleOption) {
    await startGeneration([method], options, language.code);
    selectTopics(ALL_TOPICS);
    setRegenerateTarget(undefined);
    switchTab(STUDY_METHOD_TAB[method]);
  }

  async function handleDeleteMethod(method: ShownStudyMethod) {
    if (!(await deleteMethod(method))) return;
    switchTab('add');
    forgetTabs([STUDY_METHOD_TAB[method]]);
  }

  useBroughtPhotos((photos) => {
    addToDraft(id, photos);
    setIsChatOpen(true);
  });

  function openChat() {
    void impactAsync(ImpactFeedbackStyle.Light);
    setIsChatOpen(true);
  }

  return (
    <View testID={`study-set.${id}.${activeTab}`} aria-hidden={isChatOpen} style={styles.screen}>
      <Header
        showBackButton
        title={activeTab === 'add' ? translate('Choose Methods') : studySet.name}
        rightComponent={
          <HeaderControls>
            <HeaderChatButton onPress={openChat} />
            {activeMethod ? (
              <MethodMenu
                studySet={studySet}
                method={activeMethod}
                isGenerating={methodStates.generatingComponents.has(activeMethod)}
                loaded={loaded}
                selectedTopics={selectedTopics}
                onSelectTopics={selectTopics}
                onExportLesson={() => lessonRef.current?.handleExportLesson()}
                onRegenerate={() => setRegenerateTarget(activeMethod)}
                onDelete={() => void handleDeleteMethod(activeMethod)}
              />
            ) : (
              <MethodActionsMenu
                analyticsId="study_set.actions_menu"
                accessibilityLabel={translate('Study set actions')}
                items={studySetMenuItems}
              />
            )}
          </HeaderControls>
        }
      />
      <StudySetTabBar tabs={tabs} activeTab={activeTab} onTabPress={switchTab} />
      <TabArea
        studySet={studySet}
        tabs={tabs}
        activeTab={activeTab}
        visitedTabs={visitedTabs}
        selectedTopics={selectedTopics}
        notesRefreshKey={notesRefreshKey}
        lessonRef={lessonRef}
        onLoaded={report}
        onPodcastMissing={reportPodcastMissing}
        onSwitchTab={switchTab}
        onRetry={(method) => generate([method], {})}
        addTab={
          <AddMethodScreen
            studySetData={studySet}
            methodStates={methodStates}
            studySetLanguage={studySetLanguage}
            onGenerateStart={generate}
            onNavigateToTab={switchTab}
            onOpenLanguageModal={() => openLanguagePicker(studySetLanguage, setStudySetLanguage)}
            onDeleted={leave}
          />
        }
      />
      <LessonChatButton visible={activeTab === 'tutorLesson' && !isLessonBeingWritten} onPress={openChat} />
      <StudySetChatSheet
        visible={isChatOpen}
        studySetId={id}
        studySetName={studySet.name}
        chatSuggestions={studySet.chatSuggestions}
        currentTab={activeTab}
        onNotesAppended={() => setNotesRefreshKey((key) => key + 1)}
        onClose={() => setIsChatOpen(false)}
      />
      <MethodCustomizationSheet
        studySetId={id}
        methodKey={regenerateTarget}
        initialLanguage={studySetLanguage}
        onClose={() => setRegenerateTarget(undefined)}
        onConfirm={confirmRegenerate}
      />
    </View>
  );
}

/** The header hands its one control press handlers; these two have their own. */
function HeaderControls({ children }: { children: ReactNode }) {
  return <View style={useStyles().headerControls}>{children}</View>;
}

const useStyles = themedStyles((colors) => ({
  screen: { flex: 1, backgroundColor: colors.surfacePage },
  headerControls: { flexDirection: 'row', alignItems: 'center', marginEnd: -10 },
}));
