import type { StudySetSubject } from '../constants.ts';
import { checked, contractBuilder, result, route, wrapped } from '../contractBuilder.ts';
import { listPublicStudySetsQuerySchema, publicStudySetParamsSchema } from '../inputs/public.ts';
import type { AppVersionLimits } from '../models/appVersion.ts';
import type { StudySetPodcast } from '../models/podcast.ts';
import type { PublicStudySet } from '../models/publicStudySet.ts';
import type { StudySetNotes, TutorLesson } from '../models/reading.ts';
import type { FillInTheBlankQuestion, Flashcard, QuizQuestion, WrittenTest } from '../models/studyItems.ts';
import type { StudySetSource } from '../models/studySet.ts';

const publicStudySetRoute = <Result>(suffix = '') =>
  route('GET', `/studysets/{subject}/{slug}${suffix}`)
    .input(checked(() => publicStudySetParamsSchema))
    .output(result<Result>());

/** What can be read without an account. */
export const publicContract = contractBuilder.prefix('/public').router({
  getAppVersion: route('GET', '/app-version').output(wrapped<AppVersionLimits>()),
  listStudySets: route('GET', '/studysets')
    .input(checked(() => listPublicStudySetsQuerySchema))
    .output(result<{ studySets: PublicStudySet[]; hasMore: boolean }>()),
  listSubjects: route('GET', '/studysets/subjects').output(result<{ subjects: StudySetSubject[] }>()),
  listSitemapStudySets: route('GET', '/studysets/sitemap').output(result<{ studySets: PublicStudySet[] }>()),
  getStudySet: publicStudySetRoute<PublicStudySet>(),
  getQuestions: publicStudySetRoute<{ questions: QuizQuestion[] }>('/questions'),
  getFlashcards: publicStudySetRoute<{ flashcards: Flashcard[] }>('/flashcards'),
  getFillInTheBlanks: publicStudySetRoute<{ fillInTheBlankQuestions: FillInTheBlankQuestion[] }>('/fill-in-the-blank'),
  getWrittenTests: publicStudySetRoute<{ writtenTests: WrittenTest[] }>('/tests'),
  getNote: publicStudySetRoute<StudySetNotes>('/notes'),
  getTutor: publicStudySetRoute<{ lesson: TutorLesson }>('/tutor'),
  getContent: publicStudySetRoute<StudySetSource>('/content'),
  getPodcast: publicStudySetRoute<StudySetPodcast>('/podcast'),
});
