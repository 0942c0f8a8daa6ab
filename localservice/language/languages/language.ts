export type Language = {
  /** As in "de". Without it, the language is none of those that are known here. */
  code?: string;
  smallWords: ReadonlySet<string>;
  /** Frequent words that its neighbours lack, by which it is recognised. */
  markers: ReadonlySet<string>;
  /** What a capital inside a sentence marks, if anything. Where it marks every noun, only two in a row make a name. */
  capitals?: 'names' | 'nouns';
  /** Its list in the package of common words. */
  commonWords?: string;
};
