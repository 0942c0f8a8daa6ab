const SENTENCES = new Intl.Segmenter('en', { granularity: 'sentence' });

/** The sentences of one paragraph, with their markdown. */
export function sentencesOf(paragraph: string) {
  return [...SENTENCES.segment(paragraph.replace(/\s+/g, ' '))].map(({ segment }) => segment.trim()).filter(Boolean);
}
