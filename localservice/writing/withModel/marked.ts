/** The terms that a passage has in bold. */
export const markedTerms = (passage: string) =>
  Array.from(passage.matchAll(/\*\*([^*\n]+)\*\*/g), ([, term = '']) => term);

const PLENTY = 10;

/** Where a text has plenty of terms, a passage without any has only examples to offer. */
export function passagesToExplain(passages: string[]) {
  const marked = passages.filter((passage) => markedTerms(passage).length > 0);
  return marked.flatMap(markedTerms).length >= PLENTY ? marked : passages;
}
