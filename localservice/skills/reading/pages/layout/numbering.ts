// Numbered points, which tell by their order where each of them begins.
import { wordsOf, type Line, type Page } from '../lines.ts';

/** "3.", "b)", "(iv)" */
const MARK = /^(\(?)(\d{1,2}|\p{L}|[ivx]{2,5})([.)]) ?(?=[^\s,;])/u;
const ROMAN = ['i', 'ii', 'iii', 'iv', 'v', 'vi', 'vii', 'viii', 'ix', 'x', 'xi', 'xii'];
const SENTENCE_END = /[.!?:;,…]$/;
/** How far a line stands further in than another, as a part of its size. */
const INDENT = 0.5;
/** Between these, a point belongs to another list: "i." is the first one within "h.", and not the next. */
const OTHER_LIST = { from: 1.2, to: 8 };

type Place = { form: string; number: number };

/** "i." may be the first point or the ninth. */
function placesOf(line: Line): Place[] {
  const [, opening = '', sign = '', closing = ''] = MARK.exec(wordsOf(line)) ?? [];
  const isSmall = sign === sign.toLowerCase();
  const place = (kind: string, number: number) => ({ form: `${opening}${kind}${isSmall}${closing}`, number });
  if (/\d/.test(sign)) return [place('number', Number(sign))];
  const letter = sign.length === 1 ? sign.toLowerCase().charCodeAt(0) - 96 : 0;
  return [place('letter', letter), place('roman', ROMAN.indexOf(sign.toLowerCase()) + 1)].filter(
    ({ number }) => number > 0,
  );
}

/** Tells which lines open a point: the first ones of a list, and those that come next in one. */
export function withNumberedPoints(pages: Page[]): Page[] {
  const open: (Place & { left: number })[] = [];
  let before: Line | undefined;
  function opensPoint(line: Line) {
    const [places, last] = [placesOf(line), before];
    before = line;
    const level = open.findLastIndex(({ form, number, left }) => {
      const indent = Math.abs(line.left - left) / line.size;
      const isOther = indent > OTHER_LIST.from && indent < OTHER_LIST.to;
      return !isOther && places.some((place) => place.form === form && place.number === number + 1);
    });
    if (level >= 0) {
      open.length = level + 1;
      open[level] = { ...open[level]!, number: open[level]!.number + 1, left: line.left };
      return true;
    }
    const first = places.findLast(({ number }) => number === 1);
    const isSetApart =
      !last ||
      Math.abs(line.left - last.left) > line.size * INDENT ||
      SENTENCE_END.test(wordsOf(last)) ||
      line.size !== last.size;
    if (!first || !isSetApart) return false;
    while (open.length > 0 && open.at(-1)!.left > line.left - line.size * INDENT) open.pop();
    open.push({ ...first, left: line.left });
    return true;
  }
  return pages.map((page) => page.map((line) => (opensPoint(line) ? { ...line, opensEntry: true } : line)));
}
