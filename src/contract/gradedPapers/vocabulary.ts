export const DRAFT_STATUSES = ['queued', 'grading', 'complete', 'failed'] as const;
export type DraftStatus = (typeof DRAFT_STATUSES)[number];

export const DRAFT_ERRORS = ['unreadable_paper', 'paper_too_long', 'grading_failed'] as const;
export type DraftError = (typeof DRAFT_ERRORS)[number];

export const PARAGRAPH_ROLES = [
  'title',
  'introduction',
  'body',
  'counterargument',
  'conclusion',
  'references',
  'other',
] as const;
export const THESIS_SUPPORT = ['strong', 'partial', 'none'] as const;
export const REQUIREMENT_SOURCES = ['prompt', 'rubric', 'standard'] as const;
export const REQUIREMENT_STATUSES = ['met', 'partial', 'missing'] as const;
/** Whether the rubric or the assignment prompt could be read. */
export const CONTEXT_READ_STATUSES = ['none', 'read', 'failed'] as const;
export const CRITERION_LEVELS = ['excellent', 'proficient', 'developing', 'beginning', 'missing'] as const;

export const SUGGESTION_GROUPS = ['content', 'citations', 'clarity', 'correctness'] as const;
type SuggestionGroup = (typeof SUGGESTION_GROUPS)[number];

export const SUGGESTION_GROUP_BY_CATEGORY = {
  requirement: 'content',
  argument: 'content',
  evidence: 'content',
  structure: 'content',
  citation: 'citations',
  clarity: 'clarity',
  word_choice: 'clarity',
  grammar: 'correctness',
  spelling: 'correctness',
  punctuation: 'correctness',
} as const satisfies Record<string, SuggestionGroup>;

export type SuggestionCategory = keyof typeof SUGGESTION_GROUP_BY_CATEGORY;
export const SUGGESTION_CATEGORIES = Object.keys(SUGGESTION_GROUP_BY_CATEGORY) as readonly SuggestionCategory[];

/** The bands of a score from 0 to 100, highest first. */
export const LETTER_GRADES = [
  { min: 93, letter: 'A' },
  { min: 90, letter: 'A-' },
  { min: 87, letter: 'B+' },
  { min: 83, letter: 'B' },
  { min: 80, letter: 'B-' },
  { min: 77, letter: 'C+' },
  { min: 73, letter: 'C' },
  { min: 70, letter: 'C-' },
  { min: 67, letter: 'D+' },
  { min: 60, letter: 'D' },
  { min: 0, letter: 'F' },
] as const;
export type LetterGrade = (typeof LETTER_GRADES)[number]['letter'];
