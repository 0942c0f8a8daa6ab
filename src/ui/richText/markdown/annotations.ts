/** Annotations travel through markdown as links to these addresses: a kind, a slash and an index. */
export const ANNOTATION_URL_PREFIX = 'kestova-annotation://';

export type AnnotationKind = 'keyword' | 'keypoint' | 'answer';
export type Keyword = { term: string };

export function annotationUrl(kind: AnnotationKind, index = 0): string {
  return `${ANNOTATION_URL_PREFIX}${kind}/${index}`;
}

/** The text comes from outside, so a link of any other scheme leads nowhere. */
export const opensOutside = (url: string) => /^(?:https?|mailto|tel):/i.test(url);

const KEYWORD_URL = new RegExp(`^${ANNOTATION_URL_PREFIX}keyword/(0|[1-9]\\d*)$`);

export function getKeywordForAnnotation<Entry extends Keyword>(url: string, keywords: readonly Entry[]) {
  const index = KEYWORD_URL.exec(url)?.[1];
  return index === undefined ? undefined : keywords[Number(index)];
}

// Only scripts that put spaces around bare words: elsewhere a term may touch its neighbours.
const WORD_CHARACTER = '[0-9A-Za-z\\u00C0-\\u00D6\\u00D8-\\u00F6\\u00F8-\\u024F\\u0370-\\u058F\\u1E00-\\u1FFF]';
const IS_WORD_CHARACTER = new RegExp(WORD_CHARACTER);

function wholeWord(term: string): string {
  const before = IS_WORD_CHARACTER.test(term.charAt(0)) ? `(?<!${WORD_CHARACTER})` : '';
  const after = IS_WORD_CHARACTER.test(term.slice(-1)) ? `(?!${WORD_CHARACTER})` : '';
  return before + term.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&') + after;
}

/** Finds the terms as whole words in any case, the longest first. Nothing when there is no term to find. */
export function buildKeywordPattern(keywords: readonly Keyword[]): RegExp | undefined {
  const terms = keywords.map(({ term }) => term).filter((term) => term.trim());
  if (terms.length === 0) return undefined;
  return new RegExp(
    terms
      .sort((a, b) => b.length - a.length)
      .map(wholeWord)
      .join('|'),
    'gi',
  );
}
