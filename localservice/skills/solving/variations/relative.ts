// "Twice the mass", "half an hour later" and "20 € more" as the numbers that they make of those in the question.
import { Rational, whole } from '../algebra/rational.ts';
import { factorBetween, unitNamed } from '../quantities/units.ts';
import { clausesOf, narrowed, piecesIn, replaced, tellingWords, type Piece } from './pieces.ts';
import { speaksOf } from './speaksOf.ts';

const HOW = String.raw`(?: so| as| plus| m[aá]s)?(?: the| de| of)?`;
const FACTORS: [words: string, factor?: Rational][] = [
  [String.raw`([1-9]\d*(?:[.,]\d+)?) ?(?:times|mal|fois|veces)`],
  [
    'twice|doubled?|doubles|doppelte?[mnrs]?|verdoppelt|deux fois|doubl[eé]e?s?|(?:el |le )?doble|duplicad?[oa]?',
    whole(2),
  ],
  ['triple[ds]?|treble|dreifache?[mnrs]?|verdreifacht|trois fois|(?:le |el )?triple', whole(3)],
  [
    'half(?! price)|halved|halbe?[mnrs]?|halbiert|(?:die )?h[aä]lfte|(?:la )?moiti[eé](?! prix)|(?:la )?mitad',
    new Rational(1n, 2n),
  ],
];
const FACTOR_PATTERNS = FACTORS.map(([words, factor]) => ({
  pattern: new RegExp(String.raw`(?<!\p{L}|\d[.,]?)(?:${words})${HOW}(?!\p{L})`, 'iu'),
  factor,
}));
const LITTLE =
  /^\s*(?:(?:less|fewer|smaller|shorter|cheaper|billiger|weniger|kleiner|k[uü]rzer|moins|petite?s?|courte?s?|menos|menor|peque[nñ][oa]|cort[oa])(?!\p{L})|(?=slow|light|langsam|leicht|lent|l[eé]g[eè]r))/iu;

/** How many times as much it is to be, and of what. "Twice as slow" is half as fast. */
export function factorIn(change: string): { factor: Rational; rest: string } | undefined {
  const known = FACTOR_PATTERNS.find(({ pattern }) => pattern.test(change));
  const found = known?.pattern.exec(change);
  if (!found) return undefined;
  const factor = known?.factor ?? Rational.fromDecimal(found[1]!.replace(',', '.'));
  const after = change.slice(found.index + found[0].length);
  const isLess = LITTLE.test(after);
  // "Half as slow" is too seldom said to tell.
  if (isLess && !factor.isWhole) return undefined;
  const rest = `${change.slice(0, found.index)} ${after.replace(LITTLE, '')}`.trim();
  return { factor: isLess ? whole(1).over(factor) : factor, rest };
}

const FASTER = 'faster|quicker|schneller|slower|langsamer';
const TALLER = 'longer|higher|taller|wider|heavier|faster|quicker|länger|höher|breiter|schwerer|schneller';
const SHORTER = 'shorter|lower|slower|narrower|lighter|kürzer|niedriger|tiefer|schmaler|leichter|langsamer';
const among = (words: string) => new RegExp(String.raw`(?<!\p{L})(?:${words})(?!\p{L})`, 'iu');
const MORE = among(
  `${TALLER}|later|late|more|extra|mehr|später|zu spät|de plus|en plus|plus (?:tard|long|longtemps)|de retard|en retard|más(?: tarde)?|tarde|después(?! de)|de retraso`,
);
const LESS = among(
  `${SHORTER}|earlier|sooner|less|fewer|weniger|früher|de moins|plus t[oô]t|en avance|avant$|menos|antes(?! de)`,
);
/** "A heavier ball of 0.6 kg" has that mass, and isn't heavier by it. */
const HAS_VALUE = new RegExp(String.raw`${among(`${TALLER}|${SHORTER}`).source}(?! (?:by|um) )\D*\d`, 'iu');

/** Whether an amount is to be added, and what else the change says. */
export function shiftIn(change: string): { isMore: boolean; rest: string } | undefined {
  const [isMore, isLess] = [MORE.test(change), LESS.test(change)];
  if (isMore === isLess || HAS_VALUE.test(change)) return undefined;
  // Whoever is half an hour faster takes less time.
  const isTime = among(FASTER).test(change) && piecesIn(change).some(({ kind }) => kind === 'time');
  return {
    isMore: isMore !== isTime,
    rest: change
      .replace(isMore ? MORE : LESS, ' ')
      .replace(/\s+/g, ' ')
      .trim(),
  };
}

const NUMBER = /(?:(\d+) )?(\d+)\/(\d+)|\d+(?:[.,]\d+)?/;

function numberIn(text: string) {
  const [written, wholes = '0', top, bottom] = NUMBER.exec(text) ?? [];
  if (!written) return undefined;
  const part =
    top && bottom ? new Rational(BigInt(top), BigInt(bottom)) : Rational.fromDecimal(written.replace(',', '.'));
  return { written, number: part.plus(whole(Number(wholes))), unit: unitNamed(text.replace(NUMBER, '').trim()) };
}

/** A fraction is read alike in every language, where "2.5" isn't. */
const plain = ({ top, bottom, isWhole }: Rational) => (isWhole ? String(top) : `${top}/${bottom}`);

function multiplied(old: string, factor: Rational) {
  const number = numberIn(old);
  return number && old.replace(number.written, plain(number.number.times(factor)));
}

const DAY = 24 * 60;
const LEAST_PART = 50;

/** An amount added to another of its kind, or a time to a time of day. */
function shifted(old: Piece, by: string, isMore: boolean): string | undefined {
  const added = numberIn(by);
  if (!added) return undefined;
  if (old.kind === 'time of day') {
    const [written = '', hours, minutes = '0'] =
      /^(\d{1,2})(?: ?[:.h] ?([0-5]\d))?(?!\d| ?[:.]? ?\d)/.exec(old.text) ?? [];
    const step = added.unit?.kind === 'time' ? added.number.times(added.unit.size).toNumber() / 60 : NaN;
    const time = Number(hours) * 60 + Number(minutes) + (isMore ? step : -step);
    if (!Number.isInteger(time) || time < 0 || time >= DAY) return undefined;
    return old.text.replace(written, `${Math.floor(time / 60)}:${String(time % 60).padStart(2, '0')}`);
  }
  const before = numberIn(old.text);
  if (!before || before.unit?.kind !== added.unit?.kind) return undefined;
  const step = added.unit && before.unit ? added.number.times(factorBetween(added.unit, before.unit)) : added.number;
  // Nobody asks for 5 minutes more of some days.
  if (step.times(whole(LEAST_PART)).minus(before.number).isNegative) return undefined;
  const after = isMore ? before.number.plus(step) : before.number.minus(step);
  return after.isNegative || after.isZero ? undefined : old.text.replace(before.written, plain(after));
}

const isNumber = ({ kind }: Piece) => !['formula', 'list', 'point', 'function', 'letter', 'ordinal'].includes(kind);
const UNTIL_LATER =
  /(?<!\p{L})(?:late|later|earlier|sooner|sp[aä]ter|fr[uü]her|tard|t[oô]t|tarde|antes|retard|retraso|avance|avant)(?!\p{L})/iu;

/** The numbers that the words are about: "the painters" of "5 painters", or "it starts" of "starts at 19:45". */
function placesOf(question: string, words: string, isFit: (piece: Piece) => boolean) {
  const pieces = piecesIn(question).filter((piece) => isNumber(piece) && isFit(piece));
  const clauses = clausesOf(question);
  const clauseOf = ({ index }: Piece) => clauses.findLast((clause) => clause.index <= index)?.text ?? '';
  const named = pieces.filter(({ text }) => words !== '' && speaksOf(text, words));
  if (named.length > 0) return named;
  return pieces.filter((piece) => words.split(' ').every((word) => speaksOf(clauseOf(piece), word)));
}

/** Nothing, if it isn't clear which number is meant, or if a word of the change isn't accounted for. */
export function relatively(question: string, change: string, { byFactor = true } = {}): string | undefined {
  const shift = shiftIn(change);
  const [by, another] = shift ? piecesIn(shift.rest) : [];
  // "15% more" and "minus 5" go on from what was found.
  if (shift && by && !another && by.kind !== '' && by.kind !== 'percent') {
    const words = tellingWords(shift.rest, [by]);
    const kinds = by.kind === 'time' && UNTIL_LATER.test(change) ? ['time of day'] : [by.kind];
    const [place, other] = narrowed(
      placesOf(question, words, ({ kind }) => kinds.includes(kind)),
      ({ kind }) => kind === kinds[0],
    );
    const next = place && !other && shifted(place, by.text, shift.isMore);
    return next ? replaced(question, place, next) : undefined;
  }
  const { factor, rest = '' } = (byFactor && factorIn(change)) || {};
  if (!factor || piecesIn(rest).length > 0) return undefined;
  const words = tellingWords(rest, []);
  // "3 times as old" stands in the place of "4 times as old".
  const [times, count] = FACTOR_PATTERNS[0]!.pattern.exec(question) ?? [];
  if (times && count)
    return speaksOf(question, words) ? question.replace(times, times.replace(count, plain(factor))) : undefined;
  const [place, other] = placesOf(question, words, () => true);
  const next = place && !other && multiplied(place.text, factor);
  return next ? replaced(question, place, next) : undefined;
}
