import { toMarkdown } from '../page/markup.ts';
import type { Sentence } from '../page/page.ts';
import type { Gap } from '../terms/fact.ts';

/** An item that may be chosen, with the sentence that it came from. */
export type Draft<Fields> = { fields: Fields; sentence: Sentence; weight: number };

const PLACE = '\ue002';
/** With nothing to close it, markdown shows it as it stands, and so does an editor. */
const GAP_LINE = '_____';

/** The sentence with `sign` in place of its word. */
export const withGap = ({ lead, before, after }: Gap, sign = GAP_LINE) =>
  toMarkdown(`${lead ? `${lead} ` : ''}${before}${PLACE}${after}`).replace(PLACE, sign);
