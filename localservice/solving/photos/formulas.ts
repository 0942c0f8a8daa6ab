// Takes a printed formula apart by where its marks stand: fractions by their bars, roots by their roofs, and powers by
// their height. Only what stands on one line is left to the network that reads, and each of its signs must fit its mark.
import { readLine } from '../../reading/pages/eyes/eyes.ts';
import { drawn, heightOf, median, middleOf, widthOf, type Box, type Ink, type Mark } from './ink.ts';
import { glyphsOf, isBar, signsOf, type Glyph } from './shapes.ts';

/** A fraction or a root, as it is typed. `axis` is the height of a fraction's bar. */
type Part = Box & { marks: Mark[]; text: string; axis?: number };

const boxOf = (boxes: Box[]): Box => ({
  left: Math.min(...boxes.map(({ left }) => left)),
  right: Math.max(...boxes.map(({ right }) => right)),
  top: Math.min(...boxes.map(({ top }) => top)),
  bottom: Math.max(...boxes.map(({ bottom }) => bottom)),
});

/** Nothing, unless every mark is borne out. */
export async function formulaOf(marks: Mark[], ink: Ink): Promise<string | undefined> {
  const parts: Part[] = [];
  let rest = marks;
  for (const mark of marks.toSorted((a, b) => widthOf(b) - widthOf(a))) {
    if (!rest.includes(mark)) continue;
    const halves = isBar(mark) ? halvesOf(mark, rest) : undefined;
    const inside = isBar(mark) ? [] : insideOf(mark, rest);
    if (!halves && inside.length === 0) continue;
    const own = [mark, ...(halves?.flat() ?? inside)];
    const texts: string[] = [];
    for (const each of halves ?? [inside]) {
      const text = await formulaOf(each, ink);
      // A speck within a digit is no half of anything.
      if (!text || !/[\p{L}\d]/u.test(text)) return undefined;
      texts.push(text);
    }
    const text = halves ? texts.map(grouped).join('/') : `√(${texts[0]})`;
    parts.push({ ...boxOf(own), marks: own, text, axis: halves && (mark.top + mark.bottom) / 2 });
    rest = rest.filter((each) => !own.includes(each));
  }
  return lineOf(rest, parts, ink);
}

const grouped = (text: string) => (/^\d+$/.test(text) ? text : `(${text})`);

/** What stands above a fraction's bar, and what below it. */
function halvesOf(bar: Mark, marks: Mark[]) {
  const within = marks.filter((mark) => mark !== bar && middleOf(mark) > bar.left && middleOf(mark) < bar.right);
  const halves = [within.filter(({ bottom }) => bottom < bar.top), within.filter(({ top }) => top > bar.bottom)];
  const isSign = (mark: Mark) => isBar(mark) || Math.max(widthOf(mark), heightOf(mark)) < widthOf(bar) / 3;
  // "÷" has a dot on either side, and "≡" another bar.
  return halves.some((half) => half.length === 0) || halves.every((half) => half.length === 1 && half.every(isSign))
    ? undefined
    : halves;
}

/** The share of its width that a root's roof covers, at least. */
const ROOF = 0.3;

/** What stands under a root's roof. */
function insideOf(root: Mark, marks: Mark[]) {
  const [width, height] = [widthOf(root), heightOf(root)];
  const inside = marks.filter(
    (mark) =>
      mark !== root &&
      middleOf(mark) > root.left &&
      middleOf(mark) < root.right &&
      mark.top >= root.top &&
      mark.bottom <= root.bottom + height * 0.1,
  );
  if (inside.length === 0 || width < height / 2) return [];
  const first = Math.min(...inside.map(({ left }) => left));
  return first > root.left + height * 0.2 && widthOf({ ...root, left: first }) > width * ROOF ? inside : [];
}

/** How high above the line a power begins, and where its middle lies, in heights of a digit. */
const RAISED = { low: 0.25, middle: 0.62 };

async function lineOf(marks: Mark[], parts: Part[], ink: Ink): Promise<string | undefined> {
  const glyphs = glyphsOf(marks);
  const { unit, base } = await lineUnder(glyphs, parts, ink);
  const isRaised = ({ top, bottom, axis }: Box & { axis?: number }) =>
    base - (axis ?? (top + bottom) / 2) > unit * RAISED.middle &&
    (axis !== undefined || base - bottom > unit * RAISED.low);

  const items: (Glyph | Part)[] = [...glyphs, ...parts].toSorted((a, b) => a.left - b.left);
  const level = glyphs.filter((glyph) => !isRaised(glyph));
  const breaks = new Set<Glyph>();
  for (const [at, item] of items.entries()) {
    const before = items[at - 1];
    if (before && !isRaised(item) && 'text' in item === false && (isRaised(before) || 'text' in before))
      breaks.add(item);
  }
  const signs = await signsOf(level, (own) => readingOf(own, ink, { unit, base }), { unit, base, breaks, ink });
  if (!signs) return undefined;

  let text = '';
  for (let at = 0; at < items.length; at++) {
    const item = items[at]!;
    if (isRaised(item)) {
      const end = items.findIndex((other, index) => index > at && !isRaised(other));
      const raised = items.slice(at, end < 0 ? undefined : end);
      const power = await formulaOf(
        raised.flatMap((each) => each.marks),
        ink,
      );
      if (!power || !/[\p{L}\d)]$/u.test(text)) return undefined;
      text += `^${grouped(power)}`;
      at += raised.length - 1;
    } else if ('text' in item) {
      // "1 ¾" is a mixed number, and all else that a fraction stands beside is a factor.
      const isNumeric = /^\d+\/\d+$/.test(item.text);
      text +=
        isNumeric && /(?:^|[^\p{L}\d.)])\d+$/u.test(text)
          ? ` ${item.text}`
          : item.text.startsWith('√')
            ? item.text
            : `(${item.text})`;
    } else text += signs[level.indexOf(item)];
  }
  // Only beside another factor does a plain fraction or root need its brackets.
  return text
    .replace(/(?<![\p{L}\d)^])\((\d+\/\d+)\)(?![\p{L}\d(^√])/gu, '$1')
    .replace(/√\((\d+|\p{L})\)(?![\p{L}\d(^√.,])/gu, '√$1');
}

/** As a part of the usual height of a mark, what is no more than a dot or a bar. */
const SIGN = 0.55;
/** How high above its line a minus sign stands, in heights of a digit. */
const AXIS = 0.39;

/** Where the line stands, and how high its digits are. What is raised is smaller. */
async function lineUnder(glyphs: Glyph[], parts: Part[], ink: Ink) {
  const tall = glyphs.filter((glyph) => !glyph.marks.every(isBar) && heightOf(glyph) > ink.size * SIGN);
  const highest = Math.max(0, ...tall.map(heightOf));
  // Brackets are taller than what they hold.
  const own = tall.filter((glyph) => heightOf(glyph) > highest * 0.45);
  // Signs alone tell no line, but the bars of the fractions around them do.
  if (own.length === 0) {
    const middles = [
      ...parts.flatMap(({ axis }) => axis ?? []),
      ...glyphs.map(({ top, bottom }) => (top + bottom) / 2),
    ];
    return { unit: ink.size, base: (middles[0] ?? 0) + ink.size * AXIS };
  }
  const read = await readingOf(own, ink, { unit: highest, base: median(own.map(({ bottom }) => bottom)) });
  const told = own.flatMap((glyph, at) => {
    const share = read.length === own.length ? SHARES.find(([signs]) => signs.test(read[at]!))?.[1] : undefined;
    return share ? [{ unit: heightOf(glyph) / share, base: glyph.bottom }] : [];
  });
  if (told.length === 0) return { unit: highest, base: median(own.map(({ bottom }) => bottom)) };
  const unit = Math.max(...told.map((each) => each.unit));
  const level = told.filter((each) => each.unit > unit * 0.85);
  return { unit: median(level.map((each) => each.unit)), base: median(level.map((each) => each.base)) };
}

/** How high the signs are that stand on the line, in heights of a digit. */
const SHARES: [signs: RegExp, share: number][] = [
  [/\d/, 1],
  [/[acemnorsuvwxz]/, 0.67],
];

/** In pixels: how high digits are that the network reads best. */
const BEST_HEIGHT = 28;

const SIGNS = ' 0123456789abcdefghijklmnopqrstuvwxyz+-−=×·•÷:/().,<>≤≥%!|√';

type Line = { unit: number; base: number };

/** The signs that the network sees in these glyphs alone, without blanks. */
async function readingOf(glyphs: Glyph[], ink: Ink, { unit, base }: Line) {
  const scale = BEST_HEIGHT / unit;
  const { box, ...picture } = await drawn(
    glyphs.flatMap(({ marks }) => marks),
    ink,
    scale,
  );
  const { left, right } = boxOf(glyphs);
  const middle = (base - unit * 0.42 - box.top) * scale;
  const high = BEST_HEIGHT * 1.75;
  const spot = {
    left: (left - box.left) * scale,
    right: (right - box.left) * scale,
    high,
    top: middle - high / 2,
    bottom: middle + high / 2,
  };
  const { letters } = await readLine(picture, { ...spot, middleAt: () => middle }, SIGNS);
  return letters.filter(({ sign }) => sign !== ' ').map(({ sign }) => sign);
}
