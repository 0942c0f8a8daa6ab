/** Part of a recording that may still be growing. It begins at the byte `from`. */
export type Passage = {
  uri: string;
  from: number;
  /** As the system calls it, such as "pt-BR". */
  language: string;
  onInterim: (text: string) => void;
  signal: AbortSignal;
};

/** The next passage begins at the byte `to`. Without speech the text is empty. Null where the phone doesn't know the language. */
export type HeardPassage = { text: string; to: number } | null;
