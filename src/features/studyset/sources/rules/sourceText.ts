const PASSAGE_LENGTH = 3000;

export function countWords(text: string): number {
  return text.match(/\S+/g)?.length ?? 0;
}

/** Cuts a long text at line breaks, so that a list can draw only what is near. Joined by "\n" they are the text. */
export function passagesOf(text: string): string[] {
  const passages: string[] = [];
  let start = 0;
  for (const { index } of text.matchAll(/\n+/g)) {
    if (index - start < PASSAGE_LENGTH) continue;
    passages.push(text.slice(start, index));
    start = index + 1;
  }
  return [...passages, text.slice(start)];
}
