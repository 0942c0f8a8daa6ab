import type {
  ComponentGenerationStatus,
  GenerationStatus,
  ProgressMethod,
  StudyMethod,
  StudySetSortBy,
  StudySetSortDirection,
} from '../constants.ts';
import type { StudyProgress } from './progress.ts';

export type StudySetFileType =
  'text' | 'website' | 'youtube' | 'audio' | 'pdf' | 'doc' | 'docx' | 'ppt' | 'pptx' | 'epub' | 'image' | 'multifile';

/** Its source holds nothing that can be read, can't be reached, takes too long or is a recording where nothing hears. */
export type ReadingFailure = 'unreadable' | 'unreachable' | 'tooLarge' | 'unheard';

/** Times are ISO 8601 texts. */
export type StudySet = {
  _id: string;
  name: string;
  folderId: string | null;
  createdAt: string;
  lastModified: string;
  lastViewed?: string;
  generationStartedAt?: string;
  lastComponentGenerationStartedAt?: string;
  generationStatus: GenerationStatus;
  /** Why its generation status is "failed", where more is known than that. */
  readingFailure?: ReadingFailure;
  /** A chosen method without an entry counts as ready. */
  componentStatus?: Partial<Record<StudyMethod, ComponentGenerationStatus>>;
  /** The failed methods for which the material has nothing, so that another try would fail as well. */
  unfitMethods?: StudyMethod[];
  /** True for the methods that the user chose. */
  studyMethods?: Partial<Record<StudyMethod, boolean>>;
  regenerationCounts?: Partial<Record<StudyMethod, number>>;
  progress?: StudyProgress;
  progressByMethod?: Partial<Record<ProgressMethod, StudyProgress>>;
  fileType?: StudySetFileType;
  chatSuggestions?: string[];
};

export type StudySetSummary = Pick<StudySet, '_id' | 'name'>;
export type StudySetGenerationState = Pick<StudySet, 'generationStatus' | 'componentStatus'>;
export type StudySetSort = { sortBy: StudySetSortBy; sortDirection: StudySetSortDirection };

/** The next page begins after the `_id` of the last set. */
export type StudySetListPage = { studySets: StudySet[]; hasMore: boolean };

/** `offset` is in milliseconds. */
export type TranscriptLine = { text: string; offset?: number };

export type StudySetSource = {
  fileType: StudySetFileType;
  /** The extracted text, or a transcript as a list or as the JSON text of one. */
  content: string | TranscriptLine[];
  /** An address without a scheme means "https://". */
  sourceUrl?: string | string[];
};

export type RecordedView = { lastViewed?: string; progress: StudyProgress };
export type ShareLink = { token: string };
export type SharedStudySet = StudySetSummary & { viewerOwnsSet: boolean };
export type CopiedStudySet = { studySet?: { _id: string } };
