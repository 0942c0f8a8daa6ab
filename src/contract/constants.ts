export const API_VERSION = '2026-10-25';
export const API_VERSION_HEADER = 'X-Api-Version';
/** Every route of the contract lies below this path. */
export const API_BASE_PATH = '/api/v2';

/** How long the app waits for an answer to begin. Routes that take longer say so themselves. */
export const ANSWER_WITHIN_MS = 20_000;

export const STREAM_DONE = '[DONE]';

export const STUDY_METHODS = [
  'flashcards',
  'quiz',
  'writtenTests',
  'personalTutor',
  'fillInTheBlank',
  'notes',
  'podcast',
  'liveTutor',
] as const;
export type StudyMethod = (typeof STUDY_METHODS)[number];

/** Methods whose items carry a mastery status. */
export const PROGRESS_METHODS = ['flashcards', 'quiz', 'writtenTests', 'fillInTheBlank'] as const;
export type ProgressMethod = (typeof PROGRESS_METHODS)[number];

/** Methods whose opening the service records. */
export const VIEW_TRACKED_METHODS = ['notes', 'personalTutor', 'podcast'] as const;

/** The mastery ladder, lowest stage first. */
export const STUDY_STATUSES = ['unfamiliar', 'learning', 'familiar', 'mastered'] as const;
export type StudyStatus = (typeof STUDY_STATUSES)[number];

/** Of a study set as a whole. */
export const GENERATION_STATUSES = ['pending', 'extracting', 'generating', 'completed', 'failed'] as const;
export type GenerationStatus = (typeof GENERATION_STATUSES)[number];

/** Of one study method of a set. */
export const COMPONENT_GENERATION_STATUSES = ['pending', 'generating', 'completed', 'failed', 'deleted'] as const;
export type ComponentGenerationStatus = (typeof COMPONENT_GENERATION_STATUSES)[number];

export const GENERATION_ERROR_CODES = ['NO_TEXT', 'TOO_LONG', 'UNSUPPORTED', 'EXTRACTION_TIMEOUT', 'UNKNOWN'] as const;

export const STUDY_SET_SORT_BY_VALUES = ['lastViewed', 'lastModified', 'createdAt', 'custom'] as const;
export type StudySetSortBy = (typeof STUDY_SET_SORT_BY_VALUES)[number];

export const STUDY_SET_SORT_DIRECTIONS = ['asc', 'desc'] as const;
export type StudySetSortDirection = (typeof STUDY_SET_SORT_DIRECTIONS)[number];

export const DEFAULT_STUDY_SET_SORT = { sortBy: 'lastViewed', sortDirection: 'desc' } as const;

export const STUDY_SET_LAYOUTS = ['grid', 'list'] as const;
export type StudySetLayout = (typeof STUDY_SET_LAYOUTS)[number];

export const USER_THEMES = ['light', 'dark', 'system'] as const;
export type UserTheme = (typeof USER_THEMES)[number];

export const QUESTION_COUNTS = ['auto', 'few', 'standard', 'many'] as const;
export type QuestionCount = (typeof QUESTION_COUNTS)[number];

export const DIFFICULTIES = ['auto', 'easy', 'medium', 'hard'] as const;
export type Difficulty = (typeof DIFFICULTIES)[number];

/** Lengths of notes and tutor lessons. */
export const READING_LENGTHS = ['auto', 'concise', 'standard', 'detailed'] as const;
export type ReadingLength = (typeof READING_LENGTHS)[number];

export const PODCAST_LENGTHS = ['auto', 'short', 'medium', 'long'] as const;
export type PodcastLength = (typeof PODCAST_LENGTHS)[number];

export const UPLOAD_TYPES = ['general', 'study-set', 'grader', 'solve', 'notes', 'chat', 'profile-picture'] as const;
export type UploadType = (typeof UPLOAD_TYPES)[number];

export const SOLVE_SUBJECTS = [
  'general',
  'math',
  'physics',
  'chemistry',
  'biology',
  'language',
  'history',
  'economics',
  'psychology',
] as const;

export const PUSH_PLATFORMS = ['ios', 'android'] as const;

export const RECORDING_MIME_TYPES = [
  'audio/webm',
  'audio/ogg',
  'application/ogg',
  'audio/mp4',
  'audio/mpeg',
  'audio/aac',
] as const;
export type RecordingMimeType = (typeof RECORDING_MIME_TYPES)[number];

export const RECORDING_SESSION_STATUSES = ['active', 'finalizing', 'failed'] as const;

/** Chat context that names a whole part of the set. */
export const WHOLE_CHAT_CONTEXT_SOURCE_TYPES = ['studySetContent', 'note', 'personalTutor'] as const;

/** Chat context that names one study item by its id. */
export const ITEM_CHAT_CONTEXT_SOURCE_TYPES = [
  'multipleChoiceQuestion',
  'flashcard',
  'fillInTheBlankQuestion',
  'writtenTestQuestion',
] as const;

export const ONBOARDING_ROLES = ['student', 'parent', 'teacher', 'other'] as const;
export type OnboardingRole = (typeof ONBOARDING_ROLES)[number];

export const ONBOARDING_INTENTS = ['better_grades', 'learn_faster', 'just_exploring'] as const;
export type OnboardingIntent = (typeof ONBOARDING_INTENTS)[number];

export const ONBOARDING_WORRIES = [
  'where_to_start',
  'too_much_material',
  'dont_understand',
  'not_enough_time',
  'might_fail',
  'exam_stress',
  'teacher_pace',
  'homework_time',
  'low_grades',
] as const;
export type OnboardingWorry = (typeof ONBOARDING_WORRIES)[number];

export const ONBOARDING_GOALS = [
  'ace_exams',
  'better_grades',
  'homework_faster',
  'dream_university',
  'understand_subject',
] as const;
export type OnboardingGoal = (typeof ONBOARDING_GOALS)[number];

export const SCHOOL_LEVELS = [
  'elementary',
  'high_school',
  'undergraduate',
  'graduate',
  'professional',
  'other',
] as const;
export type SchoolLevel = (typeof SCHOOL_LEVELS)[number];
export const ONBOARDING_SCHOOL_LEVELS = SCHOOL_LEVELS;

export const ONBOARDING_REFERRAL_SOURCES = [
  'tiktok',
  'instagram',
  'youtube',
  'friend_family',
  'search_engine',
  'other',
  'facebook',
  'school',
  'app_store',
  'ai_assistant',
] as const;
export type OnboardingReferralSource = (typeof ONBOARDING_REFERRAL_SOURCES)[number];

export const FOLDER_COLORS = [
  '#6B7280',
  '#FF8E53',
  '#FFD93D',
  '#6BCF7F',
  '#4ECDC4',
  '#45B7D1',
  '#6C5CE7',
  '#FF85F9',
  '#FF8A95',
  '#FF6B6B',
  '#74B9FF',
  '#81ECEC',
] as const;
export type FolderColor = (typeof FOLDER_COLORS)[number];
export const DEFAULT_FOLDER_COLOR = '#FF8E53' satisfies FolderColor;

export const STUDY_SET_SUBJECTS = [
  'Anthropology',
  'Art',
  'Astronomy',
  'Biology',
  'Business',
  'Chemistry',
  'Computer Science',
  'Economics',
  'Education',
  'Engineering',
  'Environmental Science',
  'Geography',
  'Geology',
  'History',
  'Languages',
  'Law',
  'Linguistics',
  'Literature',
  'Mathematics',
  'Medicine',
  'Music',
  'Paleontology',
  'Philosophy',
  'Physics',
  'Political Science',
  'Psychology',
  'Sociology',
  'Statistics',
  'Other',
] as const;
export type StudySetSubject = (typeof STUDY_SET_SUBJECTS)[number];
export const FALLBACK_SUBJECT = 'Other' satisfies StudySetSubject;

export const VISIBLE_CHAT_SUGGESTIONS = 3;
/** A smaller topic is never announced as mastered. */
export const MIN_ITEMS_PER_TOPIC = 3;

// Lengths count UTF-16 code units, after trimming where the schema trims.
export const MAX_STUDY_SET_NAME_LENGTH = 200;
export const MAX_STUDY_SET_SEARCH_LENGTH = 200;
export const MAX_STUDY_SET_SOURCE_FILES = 10;
export const MAX_BULK_STUDY_SETS = 500;
export const MAX_WISH_KEY_LENGTH = 64;
export const MAX_FOLDER_NAME_LENGTH = 100;
export const MAX_REORDERED_FOLDERS = 500;
/** Longer instructions are cut, not refused. */
export const MAX_CUSTOM_INSTRUCTIONS_LENGTH = 10_000;

export const MAX_STUDY_ITEMS_PER_METHOD = 500;
export const MAX_TOPIC_LENGTH = 100;
export const MAX_FLASHCARD_SIDE_LENGTH = 1000;
export const MAX_QUIZ_QUESTION_LENGTH = 1000;
export const MAX_QUIZ_OPTIONS = 10;
export const MAX_QUIZ_OPTION_LENGTH = 500;
export const MAX_WRITTEN_TEST_QUESTION_LENGTH = 1000;
export const MAX_WRITTEN_TEST_MODEL_ANSWER_LENGTH = 2000;
export const MAX_WRITTEN_TEST_ANSWER_LENGTH = 10_000;
export const MAX_FILL_IN_THE_BLANK_TEXT_LENGTH = 1000;
export const MAX_FILL_IN_THE_BLANK_ANSWER_LENGTH = 200;
export const MAX_FILL_IN_THE_BLANK_HINT_LENGTH = 300;
export const MAX_FILL_IN_THE_BLANK_GUESS_LENGTH = 1000;
export const MAX_NOTE_TITLE_LENGTH = 200;
export const MAX_APPENDED_NOTES_MARKDOWN_LENGTH = 50_000;

export const MAX_CHAT_MESSAGE_LENGTH = 100_000;
export const MAX_CHAT_MESSAGE_IMAGES = 5;
export const MAX_SOLVE_TEXT_LENGTH = 50_000;
export const MAX_SOLVE_IMAGES = 5;
/** Older messages are dropped, not refused. */
export const MAX_SOLVE_CHAT_CONTEXT_MESSAGES = 200;
export const MAX_UPLOAD_FILES = 10;

export const MAX_USER_NAME_LENGTH = 100;
export const MAX_ONBOARDING_SUBJECT_LENGTH = 80;
export const MAX_DAILY_STUDY_MINUTES = 600;
export const MAX_ONBOARDING_SCHOOL_YEAR = 12;

export const MAX_SUPPORT_CATEGORY_LENGTH = 100;
export const MAX_SUPPORT_MESSAGE_LENGTH = 10_000;
export const MIN_FEEDBACK_RATING = 1;
export const MAX_FEEDBACK_RATING = 5;
