// Latin words on a line that is written to the left. They are seen one after the other in that order, too, and each with the
// signs at its ends as they are drawn: "Over) (Voice", ".WWW".
import { joined, type ReadWord } from './readWords.ts';

const LEFTWARD = /\p{sc=Arabic}/u;
const ENDS = /^([.,:;!?()[\]]*)(.*?)([.,:;!?()[\]]*)$/;
const MIRRORED: Record<string, string> = { '(': ')', ')': '(', '[': ']', ']': '[' };

/** Those side by side become one, which is read to the right. */
export function withLatinTurned(words: ReadWord[]): ReadWord[] {
  if (!words.some(({ text }) => LEFTWARD.test(text))) return words;
  const runs: ReadWord[][] = [];
  for (const word of words) {
    const run = runs.at(-1);
    if (run && [word, run.at(-1)!].every((each) => each.isLatin || /^\d+ ?$/.test(each.text))) run.push(word);
    else runs.push([word]);
  }
  return runs.flatMap((run) => {
    if (!run.some(({ isLatin }) => isLatin)) return run;
    const drawn = run.toReversed().map(({ text }) => text.trim());
    const blank = run.at(-1)!.text.endsWith(' ') ? ' ' : '';
    return { ...run.reduce(joined), isLatin: true, text: withEndsTurned(drawn.join(' ')) + blank };
  });
}

function withEndsTurned(text: string) {
  const [, start = '', inner = '', end = ''] = ENDS.exec(text) ?? [];
  return turned(end) + inner + turned(start);
}

const turned = (signs: string) =>
  Array.from(signs, (sign) => MIRRORED[sign] ?? sign)
    .toReversed()
    .join('');
