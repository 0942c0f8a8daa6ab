import type { SchoolLevel } from '../constants.ts';
import type { SuggestionStatus } from '../gradedPapers/limits.ts';
import type { DraftError, DraftStatus, SuggestionCategory } from '../gradedPapers/vocabulary.ts';

/** Fields that are not named here are kept as they are. */
export type PaperNode = { type: string; text?: string; content?: PaperNode[]; [field: string]: unknown };
type PaperDocument = { type: 'doc'; content?: PaperNode[]; [field: string]: unknown };

export type PaperSuggestion = {
  key: string;
  category: SuggestionCategory;
  status: SuggestionStatus;
  /** What following it adds to the score. */
  points: number;
};

export type PaperDraft = {
  number: number;
  status: DraftStatus;
  error?: DraftError;
  document?: PaperDocument;
  grade?: { score: number };
  suggestions?: PaperSuggestion[];
};

export type GradedPaper = { _id: string; createdAt: string; schoolLevel?: SchoolLevel; drafts: PaperDraft[] };
