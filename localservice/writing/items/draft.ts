import { capitalised } from '../../language/words.ts';
import type { Fact } from '../facts/fact.ts';
import type { Mention } from '../facts/terms.ts';
import { toMarkdown } from '../text/markup.ts';
import type { Sentence } from '../text/outline.ts';

/** An item that may be chosen, with the sentence that it came from. */
export type Draft<Fields> = { fields: Fields; sentence: Sentence; weight: number };

const PLACE = '\ue002';
/** With nothing to close it, markdown shows it as it stands, and so does an editor. */
const GAP_LINE = '_____';

/** The sentence with a line in place of the term, for cards and questions. */
export const withGapLine = ({ before, after }: Mention) => toMarkdown(before + PLACE + after).replace(PLACE, GAP_LINE);

/** A glossary's own spelling stands: in a list of vocabulary a capital would be wrong. */
export const shownTerm = ({ term, sentence }: Fact) => (sentence.entry ? term : capitalised(term));
