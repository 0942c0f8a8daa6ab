import { useNavigation } from '@react-navigation/native';
import type { Ref } from 'react';
import type { StudySet } from '@/contract/models/studySet';
import type { RootNavigation } from '@/core/navigation/routes';
import type { ShownStudyMethod } from '@/features/library/model/studyMethods';
import type { TutorLessonHandle } from '@/features/study/reading/TutorLessonScreen';
import { lazyBody } from '@/features/studyset/tabs/lazyBody';
import type { ReportContent } from '@/features/studyset/tabs/useLoadedContent';

const FlashCardScreen = lazyBody(
  async () => (await import('@/features/study/flashcards/FlashCardScreen')).FlashCardScreen,
);
const MultipleChoiceScreen = lazyBody(
  async () => (await import('@/features/study/quiz/MultipleChoiceScreen')).MultipleChoiceScreen,
);
const FillInTheBlankScreen = lazyBody(
  async () => (await import('@/features/study/fillInTheBlank/FillInTheBlankScreen')).FillInTheBlankScreen,
);
const WrittenTestScreen = lazyBody(
  async () => (await import('@/features/study/writtenTest/WrittenTestScreen')).WrittenTestScreen,
);
const NotesScreen = lazyBody(async () => (await import('@/features/study/reading/NotesScreen')).NotesScreen);
const TutorLessonScreen = lazyBody(
  async () => (await import('@/features/study/reading/TutorLessonScreen')).TutorLessonScreen,
);
const PodcastScreen = lazyBody(async () => (await import('@/features/audio/podcast/tab/PodcastScreen')).PodcastScreen);

type Props = {
  method: ShownStudyMethod;
  studySet: StudySet;
  isActiveTab: boolean;
  selectedTopics: readonly string[];
  notesRefreshKey?: number;
  lessonRef: Ref<TutorLessonHandle>;
  onLoaded: ReportContent;
  onPodcastMissing?: () => void;
};

/** The screen that studies a method, as a tab. */
export function MethodBody(props: Props) {
  const { method, studySet, isActiveTab, selectedTopics, notesRefreshKey, lessonRef, onLoaded, onPodcastMissing } =
    props;
  const navigation = useNavigation<RootNavigation>();
  const route = { params: { studySetData: studySet } };
  const mode = { route, navigation, embedded: true, selectedTopics, isActiveTab };

  switch (method) {
    case 'flashcards':
      return <FlashCardScreen {...mode} onFlashcardsLoaded={(flashcards) => onLoaded({ flashcards })} />;
    case 'quiz':
      return <MultipleChoiceScreen {...mode} onQuestionsLoaded={(quiz) => onLoaded({ quiz })} />;
    case 'fillInTheBlank':
      return (
        <FillInTheBlankScreen {...mode} onFillInTheBlanksLoaded={(fillInTheBlank) => onLoaded({ fillInTheBlank })} />
      );
    case 'writtenTests':
      return <WrittenTestScreen {...mode} onTestsLoaded={(writtenTests) => onLoaded({ writtenTests })} />;
    case 'notes':
      return (
        <NotesScreen
          route={route}
          embedded
          notesRefreshKey={notesRefreshKey}
          onNotesLoaded={(content, keypoints) => onLoaded({ notes: { content, keypoints } })}
        />
      );
    case 'personalTutor':
      return <TutorLessonScreen ref={lessonRef} studySetData={studySet} />;
    case 'podcast':
      return <PodcastScreen {...{ route, navigation, isActiveTab, onPodcastMissing }} embedded />;
  }
}
