import { fold, tally } from '../../../ground/language/words.ts';

/** "[10:02] Ann: …", "ANN : …" */
const TURN = /^(?:\[?[\d/., ]*\d\d?:\d\d(?::\d\d)?(?: ?[ap]m)?\]? ?(?:[-–] )?)?(\p{L}[^:.?!]{0,30}?) ?: ?(?=\S)/iu;
const FEWEST_TURNS = 3;

/** In a chat or an interview, who speaks is no part of what is said. */
export function withoutSpeakers(lines: string[]): string[] {
  const speakers = lines.map((line) => TURN.exec(line)?.[1]);
  const turns = tally(speakers.flatMap((speaker) => (speaker ? fold(speaker) : [])));
  const talking = new Set([...turns].flatMap(([speaker, count]) => (count >= FEWEST_TURNS ? speaker : [])));
  const isTurn = (speaker: string | undefined) => speaker !== undefined && talking.has(fold(speaker));
  if (talking.size < 2 || speakers.filter(isTurn).length * 2 < lines.filter(Boolean).length) return lines;
  return lines.map((line, index) => (isTurn(speakers[index]) ? line.replace(TURN, '') : line));
}
