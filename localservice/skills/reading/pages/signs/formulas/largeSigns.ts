// Sums, products and limits, with what is printed around their signs.
import { formula, inTex } from '../../../formulaText.ts';
import type { Piece } from '../../lines.ts';
import { textOf } from '../../printedLines.ts';
import type { Bar } from '../drawn/drawing.ts';
import { EITHER, TALL } from '../fonts/fontSigns.ts';
import { withFractions } from './fractions.ts';
import { isWithin, usualReach } from './matrices.ts';

const NAMES: Record<string, string> = { '∑': 'sum', '∏': 'prod', '∫': 'int', '⋃': 'bigcup', '⋂': 'bigcap' };
/** These are words, and have something below them alone. */
const WORD = /(?<!\p{L})(?:lim|max|min|sup|inf)$/u;
/** "o", "→" and "=" may have a condition below them: "x→0". */
const CONDITIONED = /(?<!\p{L})[oO]$|[∼≃≈=→⟶⇒⟹]$/u;
const MAY_HAVE_LIMITS = /[∑∏∫⋃⋂∼≃≈=→⟶⇒⟹mxnpfoO𝑜𝑂]\s*$/u;
const HOLDS_FORMULA = /^[()[\]{}|√]+$/;

/** As multiples of the size: how far the line lies below a sign that hangs from above it. */
const LOWEST = 1.8;
const AXIS = 0.26;
const CAPITAL = 0.72;
const LEVEL = 0.2;
const NEAR = 1.5;
const FARTHEST_LINE = 3;
const SLOPE = 0.6;
const SMALL = 0.85;
const MOST_PIECES = 40;

const isInked = ({ text }: Piece) => text.trim() !== '';
const isSmall = (piece: Piece, sign: Piece) => piece.size < sign.size * SMALL;

const isBeside = ({ left, right, y, size }: Piece, bar: Bar) =>
  left > bar.left - 1 && right < bar.right + 1 && Math.abs(bar.y - y) < size * NEAR;
/** What stands above or below the bar of a fraction, and has something on its other side. */
const isHalf = (piece: Piece, bars: Bar[], pieces: Piece[]) =>
  bars.some(
    (bar) =>
      isBeside(piece, bar) &&
      pieces.some((other) => isInked(other) && isBeside(other, bar) && other.y > bar.y !== piece.y > bar.y),
  );

/** A sum above the bar of a fraction has no limit below that. */
const isBeyond = (piece: Piece, sign: Piece, bars: Bar[]) =>
  bars.some(({ left, right, y }) => left < sign.left + 1 && right > sign.right - 1 && (y - sign.y) * (y - piece.y) < 0);

/** Some programs set a sum in larger print than what it sums up, and lower. */
function levelWithLine(sign: Piece, all: Piece[]) {
  // Tall brackets are large as well.
  const near = all.filter(({ text, reach }) => !reach && !NAMES[text.trim()]);
  const level = near.filter(
    ({ left, right, y, size }) =>
      Math.abs(y - sign.y) < sign.size * 0.35 &&
      size > sign.size * 0.4 &&
      left < sign.right + sign.size * NEAR &&
      right > sign.left - sign.size * NEAR,
  );
  const line = level.toSorted((one, other) => other.size - one.size)[0];
  if (line) return { ...sign, y: line.y, size: Math.min(sign.size, line.size) };
  // Beside it may stand nothing but a fraction.
  const around = near.filter(({ y }) => Math.abs(y - sign.y) < sign.size * NEAR);
  const largest = Math.max(...around.map(({ size }) => size));
  return NAMES[sign.text.trim()] && around.length > 0 ? { ...sign, size: Math.min(sign.size, largest) } : sign;
}

/** How far below its top each size of a sign has its line, as multiples of the print's size. */
const DROPS = { '∫': [0.81, 1.36], sums: [0.75, 0.95], brackets: [0.85, 1.15, 1.45, 1.75] };

/** Other signs may hang from above as well. What stands on their line? */
function lineOf(sign: Piece, near: Piece[]) {
  const text = sign.text.trim();
  const drops = DROPS[text === '∫' ? text : NAMES[text] ? 'sums' : 'brackets'];
  const missOf = ({ y }: Piece) => Math.min(...drops.map((drop) => Math.abs(y - sign.y - sign.size * drop)));
  return near
    .filter(
      (piece) =>
        !isSmall(piece, sign) &&
        piece.maths !== 'largeSigns' &&
        piece.right > sign.left - sign.size * FARTHEST_LINE &&
        piece.left < sign.right + sign.size * FARTHEST_LINE &&
        piece.y > sign.y &&
        piece.y - sign.y < sign.size * LOWEST,
    )
    .toSorted((one, other) => missOf(one) - missOf(other))[0];
}

/** The small print above, below or right behind the sign, with all that touches it. */
function limitOf(sign: Piece, near: Piece[], isUpper: boolean, isStackedOnly: boolean) {
  const small = near.filter((piece) => isSmall(piece, sign) && piece.y < sign.y - sign.size * 0.1 === isUpper);
  const isAround = ({ left, right, y }: Piece) => {
    const centre = (left + right) / 2;
    const isStacked = centre > sign.left && centre < sign.right && Math.abs(y - sign.y) > sign.size * 0.5;
    // The upper limit of an integral follows its slope.
    const farthest = isUpper && sign.maths === 'largeSigns' && sign.text.trim() === '∫' ? SLOPE : 0.3;
    const isBehind = left - sign.right > sign.size * -0.3 && left - sign.right < sign.size * farthest;
    return (isStacked || (!isStackedOnly && isBehind)) && Math.abs(y - sign.y) < sign.size * 2;
  };
  // The others belong to the line above or below.
  const distance = ({ y }: Piece) => Math.abs(y - sign.y);
  const limit = small
    .filter(isAround)
    .toSorted((one, other) => distance(one) - distance(other))
    .slice(0, 1);
  // The limits of two sums side by side nearly touch.
  const isDouble = near.some(
    ({ text, left, right, y }) =>
      NAMES[text.trim()] &&
      Math.abs(y - sign.y) < sign.size &&
      Math.max(left - sign.right, sign.left - right) < sign.size * 2,
  );
  const widestGap = isDouble ? 0.2 : 0.5;
  for (let size = 0; size !== limit.length;) {
    size = limit.length;
    const touches = (piece: Piece) =>
      limit.some(
        (part) =>
          Math.max(piece.left - part.right, part.left - piece.right) < part.size * widestGap &&
          Math.abs(piece.y - part.y) < Math.max(piece.size, part.size) * 0.6,
      );
    limit.push(...small.filter((piece) => !limit.includes(piece) && touches(piece)));
  }
  return limit.toSorted((one, other) => one.left - other.left);
}

/** Puts the large signs on their line whose place tells how far they hang from above it. */
export const withSignsOnLine = (pieces: Piece[]) =>
  pieces.map((piece) => {
    const { drop, y, size } = piece;
    if (!drop) return piece;
    return { ...piece, y: y + size * drop, reach: { top: y, bottom: y + size * (drop - AXIS) * 2 } };
  });

/** The lines of small fractions beside an integral, as in "0" to "π/2". */
function barsOfLimits(pieces: Piece[], bars: Bar[]) {
  const signs = pieces.filter(({ text }) => text.trim() === '∫');
  return bars.filter((bar) =>
    signs.some((sign) => {
      const { left, right, y, size } = sign;
      const height = Math.abs(y - size * AXIS - bar.y) / size;
      const isLimit = bar.left > left && bar.left < right + size * SLOPE && height > 0.5 && height < LOWEST;
      const isWide = bar.right - bar.left > size * NEAR || bar.isRoot;
      return isLimit && !isWide && pieces.every((piece) => !isBeside(piece, bar) || isSmall(piece, sign));
    }),
  );
}

/** Puts sums on their line, and makes one of "n", "∑" and "i=1". */
export function withLimits(printed: Piece[], bars: Bar[] = []): Piece[] {
  let pieces = withFractions(printed, barsOfLimits(printed, bars));
  for (const piece of pieces) {
    if (!MAY_HAVE_LIMITS.test(piece.text)) continue;
    const text = piece.text.trim().normalize('NFKC');
    const word = (WORD.exec(text) ?? CONDITIONED.exec(text))?.[0];
    const name = NAMES[text];
    const index = name || word ? pieces.indexOf(piece) : -1;
    if (index < 0) continue;

    const behind = pieces.slice(index + 1, index + MOST_PIECES).filter(isInked);
    const before = pieces.slice(Math.max(0, index - MOST_PIECES), index).filter(isInked);
    // "sup" may open "supérieur", whose accent is drawn by itself.
    if (word && behind.some(({ left, y }) => Math.abs(left - piece.right) < piece.size * 0.05 && y === piece.y))
      continue;
    const line =
      piece.maths === 'largeSigns' && !piece.drop ? lineOf(piece, [...behind, ...before.toReversed()]) : piece;
    if (!line) continue;

    const start = word ? piece.right - ((piece.right - piece.left) * word.length) / text.length : piece.left;
    const placed = { ...piece, left: start, y: line.y };
    const sign = line === piece && !piece.drop ? levelWithLine(placed, [...before, ...behind]) : placed;
    // The fraction behind an integral has its bar in the middle of the line.
    const level = bars.filter(
      ({ left, y }) => left > sign.left && Math.abs(sign.y - sign.size * AXIS - y) < sign.size * LEVEL,
    );
    const near = [...before, ...behind].filter((each) => !isHalf(each, level, pieces) && !isBeyond(each, sign, bars));
    const [lower = [], upper = []] = [false, true].map((isUpper) =>
      isUpper && word ? [] : limitOf(sign, near, isUpper, word !== undefined),
    );
    const [below = '', above = ''] = [lower, upper].map((limit) => (limit.length > 0 ? inTex(textOf(limit)) : ''));
    const isMeant = !word || !CONDITIONED.test(word) || below.includes('→');
    const limits = isMeant ? [...lower, ...upper] : [];
    if (limits.length === 0) {
      pieces = pieces.with(index, { ...piece, y: line.y });
      continue;
    }
    const written: Piece = {
      ...sign,
      text: (word ? text.slice(0, -word.length) : '') + formula(texOf(name ?? word ?? '', below, above)),
      maths: undefined,
      left: Math.min(piece.left, ...limits.map(({ left }) => left)),
      right: Math.max(piece.right, ...limits.map(({ right }) => right)),
      reach: {
        top: Math.min(...[sign, ...limits].map(({ y, size }) => y - size * CAPITAL)),
        bottom: Math.max(...[sign, ...limits].map(({ y }) => y)),
      },
    };
    pieces = pieces.flatMap((each) => (each === piece ? written : limits.includes(each) ? [] : each));
  }
  return pieces;
}

const texOf = (name: string, below: string, above: string) =>
  CONDITIONED.test(name)
    ? `\\underset{${below}}{${name}}`
    : `\\${name}${below && `_{${below}}`}${above && `^{${above}}`}`;

/** Puts the brackets that hang from above on their line. */
export function withLargeBrackets(pieces: Piece[]): Piece[] {
  return pieces.map((piece, index) => {
    if (piece.maths !== 'largeSigns' || piece.reach || !HOLDS_FORMULA.test(piece.text.trim())) return piece;
    const before = pieces.slice(Math.max(0, index - MOST_PIECES), index).toReversed();
    const near = [...pieces.slice(index + 1, index + MOST_PIECES), ...before].filter(isInked);
    const line = lineOf(piece, near);
    if (!line) return piece;
    // It reaches as far below the middle of its line as above it.
    const bottom = (line.y - line.size * AXIS) * 2 - piece.y;
    return { ...piece, y: line.y, reach: { top: piece.y, bottom } };
  });
}

/** Behind a tall bracket, powers and indices stand farther from their line, and may be drawn at any time. */
export function withPowersOfBrackets(printed: Piece[], bars: Bar[] = []): Piece[] {
  let pieces = printed;
  for (const bracket of printed) {
    const index = pieces.indexOf(bracket);
    const held = pieces[index - 1];
    // One that is drawn in one piece is as tall as what it holds.
    const reach = bracket.reach ?? (held && bracket.left - held.right < bracket.size * 0.3 ? held.reach : undefined);
    if (!reach || !/^[)\]}|]$/.test(bracket.text.trim())) continue;
    const liftOf = ({ y }: Piece) => (bracket.y - y) / bracket.size;
    const scripts = pieces
      .slice(Math.max(0, index - MOST_PIECES), index + MOST_PIECES)
      .filter(
        (piece) =>
          isInked(piece) &&
          isSmall(piece, bracket) &&
          Math.abs(piece.left - bracket.right) < bracket.size * 0.3 &&
          Math.abs(liftOf(piece)) > 0.5 &&
          piece.y > reach.top - piece.size / 2 &&
          piece.y < reach.bottom + piece.size / 2 &&
          !isHalf(piece, bars, pieces),
      );
    if (scripts.length === 0) continue;
    const lines = scripts.map((sign) => withRestOf(sign, pieces));
    const placed = lines.flatMap((line, at) => {
      const [{ left, y }] = line as [Piece];
      const above = lines.slice(0, at).findLast(([first]) => liftOf(first!) > 0 === liftOf(line[0]!) > 0);
      const down = bracket.y - Math.sign(liftOf(line[0]!)) * bracket.size * 0.4 - y;
      // The second line of an index goes on from the first.
      const ahead = above ? above.at(-1)!.right + bracket.size * 0.3 - left : 0;
      return line.map((piece) => ({
        ...piece,
        y: piece.y + down,
        left: piece.left + ahead,
        right: piece.right + ahead,
      }));
    });
    const gone = lines.flat();
    pieces = pieces.flatMap((piece) => (piece === bracket ? [piece, ...placed] : gone.includes(piece) ? [] : piece));
  }
  return pieces;
}

/** A power may have several parts, such as "1/p" and "n−1". */
function withRestOf(sign: Piece, pieces: Piece[]) {
  const line = [sign];
  for (const next of pieces.slice(pieces.indexOf(sign) + 1).filter(isInked)) {
    const last = line.at(-1)!;
    if (Math.abs(next.y - sign.y) > sign.size * 0.3 || next.size > sign.size * 1.1) break;
    if (next.left - last.right > sign.size * 0.3 || next.left < last.left) break;
    line.push(next);
  }
  return line;
}

/** The parts of tall brackets, by the sign that they make. Some programs take those of a line for small brackets. */
const PARTS = { '|': '|(', '(': '⎛⎜⎝', ')': '⎞⎟⎠', '[': '⎡⎢⎣', ']': '⎤⎥⎦', '{': '⎧⎨⎩⎪', '}': '⎫⎬⎭⎪' };
/** As multiples of the size: how far the last part reaches down. */
const LAST_PART = { '|': 0.6, others: 1.8 };

const topOf = ({ y, reach }: Piece) => reach?.top ?? y;

/** The sign of a tall root has its parts below its top. */
function withWholeRoots(pieces: Piece[]) {
  const roots = pieces.filter(({ text }) => text.trim() === '√');
  const isPart = ({ left, y, size }: Piece) =>
    roots.some((other) => Math.abs(other.left - left) < 1 && other.y < y && y - other.y < size * 0.8);
  const parts = roots.filter(isPart);
  return pieces.filter((piece) => !parts.includes(piece));
}

/** Makes one bracket of those that are drawn in parts, one below the other. */
export function withWholeBrackets(printed: Piece[]): Piece[] {
  let pieces = withWholeRoots(printed);
  for (const [bracket, parts] of Object.entries(PARTS)) {
    const isPart = ({ text, maths }: Piece) =>
      text.trim() !== '' &&
      (bracket !== '|' || maths === 'largeSigns') &&
      Array.from(text.trim().replace(EITHER, '')).every((sign) => parts.includes(sign));
    const columns = Map.groupBy(pieces.filter(isPart), ({ left }) => Math.round(left));
    for (const column of columns.values()) {
      const gone = new Set<Piece>();
      let whole: Piece[] = [];
      const end = () => {
        const [first, last] = [whole[0], whole.at(-1)];
        const isLine = bracket === '|' || whole.every(({ text }) => /^[⎜⎟]+$/.test(text.trim()));
        const isOne = isLine && whole.length < 2;
        for (const part of isOne ? [] : whole.slice(1)) gone.add(part);
        whole = [];
        if (!first || !last || isOne) return;
        const [top, bottom] =
          first.maths === 'largeSigns'
            ? [topOf(first), topOf(last) + last.size * LAST_PART[isLine ? '|' : 'others']]
            : [first.y - first.size * 0.9, last.y + last.size * 0.3];
        const joined: Piece = {
          ...first,
          text: isLine ? '|' : bracket,
          maths: undefined,
          y: (top + bottom) / 2 + first.size * AXIS,
          reach: { top, bottom },
        };
        pieces = pieces.map((piece) => (piece === first ? joined : piece));
      };
      for (const part of column.toSorted((one, other) => one.y - other.y)) {
        const last = whole.at(-1);
        if (last && part.y - last.y > last.size * (bracket === '|' ? 0.7 : 2)) end();
        whole.push(part);
      }
      end();
      pieces = pieces.filter((piece) => !gone.has(piece));
    }
  }
  return pieces;
}

/** One program tells both brackets as the opening one. They keep close to what they hold, and away from the rest. */
export function withClosingBrackets(pieces: Piece[]): Piece[] {
  let open = 0;
  return pieces.map((piece, index) => {
    if (!piece.text.includes(EITHER)) return piece;
    const [before, next] = [pieces.slice(0, index).findLast(isInked), pieces.slice(index + 1).find(isInked)];
    const endsPart = /^\s*[.,;:)\]}]/.test(next?.text ?? '');
    const isPower = next !== undefined && isSmall(next, piece) && next.y < piece.y && next.left - piece.right < 1;
    const isNext = next !== undefined && next.left > piece.left && Math.abs(next.y - piece.y) < piece.size * NEAR;
    const [gapBefore, gapBehind] = [
      before ? piece.left - before.right : 0,
      isNext ? next.left - piece.right : Infinity,
    ];
    const closes = open > 0 && !before?.text.includes(EITHER) && (endsPart || isPower || gapBefore < gapBehind);
    const count = piece.text.split(EITHER).length - 1;
    open += closes ? -count : count;
    return { ...piece, text: (closes ? ')' : '(').repeat(count) };
  });
}

const plain = ({ text }: Piece) => text.replaceAll(TALL, '');

/** Before the fractions are read, `bars` tells which choices stand in one. */
export function withChoices(printed: Piece[], bars?: Bar[]): Piece[] {
  let pieces = printed;
  for (const open of printed) {
    const reach = open.reach ?? usualReach(open);
    if (!reach || plain(open) !== '(') continue;
    const inside = pieces.filter((piece) => isInked(piece) && piece.left > open.left && isWithin(piece, reach));
    const close = inside.filter((piece) => plain(piece) === ')').toSorted((one, other) => one.left - other.left)[0];
    if (!close) continue;
    const held = inside.filter((piece) => piece.left < close.left);
    const rows = [...Map.groupBy(held, ({ y }) => Math.round(y / 3)).values()];
    const [upper, lower] = rows.toSorted((one, other) => one[0]!.y - other[0]!.y);
    const isCertain = !reach.isUsual || held.every((piece) => isSmall(piece, open));
    if (!isCertain || !upper || !lower || rows.length > 2 || lower[0]!.y - upper[0]!.y < open.size * 0.8) continue;
    const near = bars?.filter((bar) => Math.abs(bar.y - open.y) < open.size * NEAR);
    const isHeld = near?.some(({ left, right }) => left < open.left + 1 && right > close.right - 1);
    const isFraction = near?.some(({ left, right }) => left > open.left && right < close.right);
    if (near && (!isHeld || isFraction)) continue;
    const [above, below] = [upper, lower].map((row) =>
      inTex(textOf(row.toSorted((one, other) => one.left - other.left))),
    );
    const gone = new Set([...held, close]);
    const joined = { ...open, text: formula(`\\binom{${above}}{${below}}`), right: close.right, reach };
    pieces = pieces.flatMap((piece) => (piece === open ? joined : gone.has(piece) ? [] : piece));
  }
  return pieces;
}
