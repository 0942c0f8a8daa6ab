const WORDS = new Intl.Segmenter('en', { granularity: 'word' });

/** Without case, accents and vowel signs, so that two spellings of one word compare as equal. */
export function fold(text: string) {
  return text
    .normalize('NFKD')
    .replace(/[\u0300-\u036f\u064b-\u065f]/g, '')
    .toLowerCase();
}

/** Also in scripts that put no blanks between words. */
export function wordsOf(text: string) {
  return [...WORDS.segment(text)].filter(({ isWordLike }) => isWordLike).map(({ segment }) => segment);
}

const SMALL_WORDS = new Set(
  'a an the of in on at to for from by with and or is are was were be it its that this which what how why as'.split(
    ' ',
  ),
);

/** The words that carry a text's meaning, each in a form that its inflections share. For comparing, not for showing. */
export function contentWords(text: string) {
  return wordsOf(fold(text))
    .filter((word) => !SMALL_WORDS.has(word))
    .map((word) => word.replace(/(?<=.{3})s$/, ''));
}
