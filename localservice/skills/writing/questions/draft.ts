import { GAP, toMarkdown } from '../page/markup.ts';
import type { Sentence } from '../page/page.ts';
import type { Gap } from '../terms/fact.ts';

/** An item that may be chosen, with the sentence that it came from. `isOwn`: the text's writer has asked it. */
export type Draft<Fields> = { fields: Fields; sentence: Sentence; weight: number; isOwn?: boolean };

const PLACE = '\ue002';

/** The sentence with `sign` in place of its word. */
export const withGap = ({ lead, before, after }: Gap, sign = GAP) =>
  toMarkdown(`${lead ? `${lead} ` : ''}${before}${PLACE}${after}`).replace(PLACE, sign);
