type Attributes = Record<string, unknown>;

/** Fields that are not named here are kept as they are. */
export type RichTextNode = {
  type?: string;
  attrs?: Attributes;
  text?: string;
  marks?: { type?: string; attrs?: Attributes; [field: string]: unknown }[];
  content?: RichTextNode[];
  [field: string]: unknown;
};

export type RichTextDocument = { type: 'doc'; content?: RichTextNode[]; [field: string]: unknown };

export type StudySetNotes = {
  /** Markdown with math, or a document when that format was asked for. */
  content: string | RichTextDocument;
  /** Phrases of the notes that are marked as key points. */
  keypoints: string[];
  title?: string;
};

/** An empty `content` means that the set has no lesson. */
export type TutorLesson = { content: string; title?: string };
