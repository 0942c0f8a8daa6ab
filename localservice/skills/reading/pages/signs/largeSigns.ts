// Sums, products and limits, with what is printed around their signs.
import { formula, inTex } from '../../formulaText.ts';
import type { Piece } from '../lines.ts';
import { textOf } from '../printedLines.ts';

const NAMES: Record<string, string> = { '∑': 'sum', '∏': 'prod', '∫': 'int', '⋃': 'bigcup', '⋂': 'bigcap' };
/** These are words, and have something below them alone. */
const WORD = /(?<!\p{L})(?:lim|max|min|sup|inf)$/u;
/** "o", "→" and "=" may have a condition below them: "x→0". */
const CONDITIONED = /(?<!\p{L})[oO]$|[∼≃≈=→⟶⇒⟹]$/u;
const MAY_HAVE_LIMITS = /[∑∏∫⋃⋂∼≃≈=→⟶⇒⟹mxnpfoO𝑜𝑂]\s*$/u;
const HOLDS_FORMULA = /^[()[\]|√]+$/;

/** As multiples of the size: how far the line lies below a sign that hangs from above it. */
const LOWEST = 1.6;
const USUAL = 0.95;
const AXIS = 0.26;
const NEAR = 1.5;
const SMALL = 0.85;
const MOST_PIECES = 40;

const isInked = ({ text }: Piece) => text.trim() !== '';
const isSmall = (piece: Piece, sign: Piece) => piece.size < sign.size * SMALL;

/** Some programs set a sum in larger print than what it sums up, and lower. */
function levelWithLine(sign: Piece, near: Piece[]) {
  const level = near.filter(
    ({ left, right, y, size }) =>
      Math.abs(y - sign.y) < sign.size * 0.35 &&
      size > sign.size * 0.4 &&
      left < sign.right + sign.size * NEAR &&
      right > sign.left - sign.size * NEAR,
  );
  const line = level.toSorted((one, other) => other.size - one.size)[0];
  return line ? { ...sign, y: line.y, size: Math.min(sign.size, line.size) } : sign;
}

/** LaTeX hangs the signs that grow with their formula from above its line. What stands on that line? */
function lineOf(sign: Piece, near: Piece[]) {
  const usual = sign.y + sign.size * USUAL;
  return near
    .filter(
      (piece) =>
        !isSmall(piece, sign) &&
        piece.maths !== 'largeSigns' &&
        piece.right > sign.left - sign.size * NEAR &&
        piece.left < sign.right + sign.size * NEAR &&
        piece.y > sign.y &&
        piece.y - sign.y < sign.size * LOWEST,
    )
    .toSorted((one, other) => Math.abs(one.y - usual) - Math.abs(other.y - usual))[0];
}

/** The small print above, below or right behind the sign, with all that touches it. */
function limitOf(sign: Piece, near: Piece[], isUpper: boolean, isStackedOnly: boolean) {
  const small = near.filter((piece) => isSmall(piece, sign) && piece.y < sign.y - sign.size * 0.1 === isUpper);
  const isAround = ({ left, right, y }: Piece) => {
    const centre = (left + right) / 2;
    const isStacked = centre > sign.left && centre < sign.right && Math.abs(y - sign.y) > sign.size * 0.5;
    return (
      (isStacked || (!isStackedOnly && Math.abs(left - sign.right) < sign.size * 0.3)) &&
      Math.abs(y - sign.y) < sign.size * 2
    );
  };
  const limit = small.filter(isAround).slice(0, 1);
  for (let size = 0; size !== limit.length;) {
    size = limit.length;
    const touches = (piece: Piece) =>
      limit.some(
        (part) =>
          Math.max(piece.left - part.right, part.left - piece.right) < part.size * 0.5 &&
          Math.abs(piece.y - part.y) < Math.max(piece.size, part.size) * 0.6,
      );
    limit.push(...small.filter((piece) => !limit.includes(piece) && touches(piece)));
  }
  return limit.toSorted((one, other) => one.left - other.left);
}

/** Puts sums on their line, and makes one of "n", "∑" and "i=1". */
export function withLimits(printed: Piece[]): Piece[] {
  let pieces = printed;
  for (const piece of printed) {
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
    const line = piece.maths === 'largeSigns' ? lineOf(piece, [...behind, ...before.toReversed()]) : piece;
    if (!line) continue;

    const start = word ? piece.right - ((piece.right - piece.left) * word.length) / text.length : piece.left;
    const placed = { ...piece, left: start, y: line.y };
    const sign = line === piece ? levelWithLine(placed, [...before, ...behind]) : placed;
    const [lower = [], upper = []] = [false, true].map((isUpper) =>
      isUpper && word ? [] : limitOf(sign, [...before, ...behind], isUpper, word !== undefined),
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
    if (piece.maths !== 'largeSigns' || !HOLDS_FORMULA.test(piece.text.trim())) return piece;
    const before = pieces.slice(Math.max(0, index - MOST_PIECES), index).toReversed();
    const line = lineOf(piece, [...pieces.slice(index + 1, index + MOST_PIECES), ...before].filter(isInked));
    if (!line) return piece;
    // It reaches as far below the middle of its line as above it.
    const bottom = (line.y - line.size * AXIS) * 2 - piece.y;
    return { ...piece, y: line.y, reach: { top: piece.y, bottom } };
  });
}

/** Behind a tall bracket, powers and indices stand farther from their line, and may be drawn at any time. */
export function withPowersOfBrackets(printed: Piece[]): Piece[] {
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
          piece.y < reach.bottom + piece.size / 2,
      );
    if (scripts.length === 0) continue;
    const [sign] = scripts as [Piece];
    const next = pieces[pieces.indexOf(sign) + 1];
    const isOne = /^[−+–-]\d|^\d+\p{L}/u.test(sign.text + next?.text);
    if (next && isOne && next.y === sign.y && next.left - sign.right < 1) scripts.push(next);
    const placed = scripts.map((piece) => ({ ...piece, y: bracket.y - Math.sign(liftOf(piece)) * bracket.size * 0.4 }));
    pieces = pieces.flatMap((piece) => (piece === bracket ? [piece, ...placed] : scripts.includes(piece) ? [] : piece));
  }
  return pieces;
}

/** The parts of tall brackets, by the sign that they make. */
const PARTS = { '(': '⎛⎜⎝', ')': '⎞⎟⎠', '[': '⎡⎢⎣', ']': '⎤⎥⎦', '{': '⎧⎨⎩⎪', '}': '⎫⎬⎭⎪' };

/** Makes one bracket of those that are drawn in parts, one below the other. */
export function withWholeBrackets(printed: Piece[]): Piece[] {
  let pieces = printed;
  for (const [bracket, parts] of Object.entries(PARTS)) {
    const isPart = ({ text }: Piece) =>
      text.trim() !== '' && Array.from(text.trim()).every((sign) => parts.includes(sign));
    const columns = Map.groupBy(pieces.filter(isPart), ({ left }) => Math.round(left));
    for (const column of columns.values()) {
      const gone = new Set<Piece>();
      let whole: Piece[] = [];
      const end = () => {
        const [first, last] = [whole[0], whole.at(-1)];
        whole = [];
        if (!first || !last) return;
        const [top, bottom] =
          first.maths === 'largeSigns'
            ? [first.y, last.y + last.size * 1.8]
            : [first.y - first.size * 0.9, last.y + last.size * 0.3];
        const joined: Piece = {
          ...first,
          text: bracket,
          maths: undefined,
          y: (top + bottom) / 2 + first.size * AXIS,
          reach: { top, bottom },
        };
        pieces = pieces.map((piece) => (piece === first ? joined : piece));
      };
      for (const part of column.toSorted((one, other) => one.y - other.y)) {
        const last = whole.at(-1);
        if (last && part.y - last.y > last.size * 2) end();
        if (whole.length > 0) gone.add(part);
        whole.push(part);
      }
      end();
      pieces = pieces.filter((piece) => !gone.has(piece));
    }
  }
  return pieces;
}

/** "n" above "k" between two tall brackets. */
export function withChoices(printed: Piece[]): Piece[] {
  let pieces = printed;
  for (const open of printed) {
    if (!open.reach || open.text !== '(') continue;
    const { top, bottom } = open.reach;
    const inside = pieces.filter(
      (piece) => isInked(piece) && piece.left > open.left && piece.y > top && piece.y < bottom,
    );
    const close = inside.filter(({ text }) => text === ')').toSorted((one, other) => one.left - other.left)[0];
    if (!close) continue;
    const held = inside.filter((piece) => piece.left < close.left);
    const rows = [...Map.groupBy(held, ({ y }) => Math.round(y / 3)).values()];
    const [upper, lower] = rows.toSorted((one, other) => one[0]!.y - other[0]!.y);
    if (!upper || !lower || rows.length > 2 || lower[0]!.y - upper[0]!.y < open.size * 0.8) continue;
    const [above, below] = [upper, lower].map((row) =>
      inTex(textOf(row.toSorted((one, other) => one.left - other.left))),
    );
    const gone = new Set([...held, close]);
    const joined = { ...open, text: formula(`\\binom{${above}}{${below}}`), right: close.right };
    pieces = pieces.flatMap((piece) => (piece === open ? joined : gone.has(piece) ? [] : piece));
  }
  return pieces;
}
