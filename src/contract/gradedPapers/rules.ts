import type { PaperDraft, PaperSuggestion } from '../models/gradedPaper.ts';
import type { SuggestionStatus } from './limits.ts';
import { LETTER_GRADES, type DraftStatus, type LetterGrade } from './vocabulary.ts';

const MAX_TITLE_WORDS = 16;
const SOURCES_HEADING = /^(references|works cited|bibliography|reference list|sources)(\s*:)?$/i;

/** A form of the paper in which two drafts that differ only in spacing are equal. */
export function comparablePaperText(paragraphs: readonly { text: string; isHeading: boolean }[]): string {
  return paragraphs
    .flatMap(({ text, isHeading }) => {
      const words = text.replace(/\s+/g, ' ').trim();
      if (!words) return [];
      return isHeading ? `# ${words}` : words;
    })
    .join('\n');
}

/** 1 for the title of a pasted paper, 2 for the heading of its sources. */
export function pastedHeadingLevel(line: string, index: number): 1 | 2 | null {
  const text = line.trim();
  if (index === 0 && text.split(/\s+/).length <= MAX_TITLE_WORDS && !/[.!?]$/.test(text)) return 1;
  return SOURCES_HEADING.test(text) ? 2 : null;
}

export function previousGradedDraft<Draft extends Pick<PaperDraft, 'number' | 'status'>>(
  drafts: readonly Draft[],
  number: number,
): Draft | undefined {
  return drafts
    .filter((draft) => draft.number < number && draft.status === 'complete')
    .sort((a, b) => b.number - a.number)[0];
}

export function isDraftSettled(status: DraftStatus): boolean {
  return status === 'complete' || status === 'failed';
}

export function recoversPoints(status: SuggestionStatus): boolean {
  return status === 'accepted' || status === 'done';
}

type ScoredDraft = Pick<PaperDraft, 'grade'> & { suggestions?: readonly Pick<PaperSuggestion, 'status' | 'points'>[] };

/** The score once the suggestions that were taken up are counted in. */
export function projectedScore({ grade, suggestions = [] }: ScoredDraft): number | null {
  if (!grade) return null;
  const recovered = suggestions.reduce((sum, { status, points }) => (recoversPoints(status) ? sum + points : sum), 0);
  return Math.min(100, grade.score + recovered);
}

export function letterFor(score: number): LetterGrade {
  return LETTER_GRADES.find(({ min }) => score >= min)?.letter ?? 'F';
}
