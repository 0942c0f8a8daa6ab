import { fold, tally } from '../../language/words.ts';
import type { Block } from './blocks.ts';
import { withoutBold } from './markup.ts';

/** "[10:02] Ann: …", "ANN : …" */
const TURN = /^(?:\[?[\d/., ]*\d\d?:\d\d(?::\d\d)?(?: ?[ap]m)?\]? ?(?:[-–] )?)?(\p{L}[^:.?!]{0,30}?) ?: ?(?=\S)/iu;
const FEWEST_TURNS = 3;

/** In a chat or an interview, who speaks is no part of what is said. */
export function withoutSpeakers(blocks: Block[]): Block[] {
  const turns = blocks.map(({ kind, text }) => (kind === 'heading' ? null : TURN.exec(withoutBold(text))));
  let section = 0;
  // What stands once under each of many headings is no speaker.
  const labels = blocks.flatMap(({ kind }, index) => {
    if (kind === 'heading') section++;
    const label = turns[index]?.[1];
    return label ? `${section} ${fold(label)}` : [];
  });
  const speakers = [...tally(labels).values()].filter((count) => count >= FEWEST_TURNS);
  const spoken = speakers.reduce((sum, count) => sum + count, 0);
  if (speakers.length < 2 || spoken * 2 < blocks.length) return blocks;
  return blocks.map((block, index) => {
    const turn = turns[index];
    return turn ? { kind: 'paragraph', text: withoutBold(block.text).slice(turn[0].length) } : block;
  });
}
