/** The terms that a passage has in bold. */
export const markedTerms = (passage: string) =>
  Array.from(passage.matchAll(/\*\*([^*\n]+)\*\*/g), ([, term = '']) => term);

const PLENTY = 10;

/** Where a text has plenty of terms, a passage without any has only examples to offer. */
export function passagesToExplain<Passage extends { text: string }>(passages: Passage[]) {
  const marked = passages.filter(({ text }) => markedTerms(text).length > 0);
  return marked.flatMap(({ text }) => markedTerms(text)).length >= PLENTY ? marked : passages;
}
