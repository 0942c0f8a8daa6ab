// What the routes check. The rest of the vocabulary is kept apart, so that the app does not load it.
export const MAX_GRADED_PAPER_TEXT_LENGTH = 100_000;
export const MAX_GRADING_CONTEXT_LENGTH = 20_000;
export const MAX_PAPER_PARAGRAPHS = 2000;
export const MAX_DOCUMENT_DEPTH = 64;
export const MAX_DOCUMENT_JSON_LENGTH = 2_000_000;

export const SUGGESTION_STATUSES = ['open', 'accepted', 'dismissed', 'done'] as const;
export type SuggestionStatus = (typeof SUGGESTION_STATUSES)[number];

export function exceedsPaperLimits(paragraphs: readonly string[]): boolean {
  return paragraphs.length > MAX_PAPER_PARAGRAPHS || paragraphs.join('').length > MAX_GRADED_PAPER_TEXT_LENGTH;
}
