// Puts what a follow-up names into the text of the question, in the place of what is of the same kind.
import { fold } from '../../../ground/language/words.ts';
import { clausesOf, narrowed, piecesIn, replaced, SMALL_WORDS, tellingWords, type Piece } from './pieces.ts';
import { speaksOf } from './speaksOf.ts';

const isBare = ({ kind }: Piece) => kind === '' || kind === 'fraction';
const isNumber = ({ kind }: Piece) => !['formula', 'list', 'time of day', 'point', 'function'].includes(kind);
/** "3 jackets" are a number of things, and no price. */
const fits = (piece: Piece) => (place: Piece) => {
  // Nor does a lone 10 stand for "2 h 15 min".
  if (isBare(piece) && place.kind === 'time' && /\d\D+\d/.test(place.text.replace(/\d+\/\d+|\d[.,]\d/, '1')))
    return false;
  if (piece.isOfThings) return place.isCount;
  // A lone 450 is hardly a percentage.
  if (isBare(piece) && place.kind === 'percent' && parseFloat(piece.text) > 100) return false;
  if (isBare(piece)) return isNumber(place);
  // "Of 90 €" may stand in the place of "of 150".
  return place.kind === piece.kind || (place.kind === '' && place.before !== '' && place.before === piece.before);
};

/** Several pieces of the same kinds as those that stand there, in the same order. */
const areAlike = (pieces: Piece[], places: Piece[]) =>
  pieces.length > 1 && pieces.length === places.length && places.every((place, at) => fits(pieces[at]!)(place));

/** "From 80" is no "to 80", whatever else stands in the question. */
const BOUNDS = new Set("to from until till auf bis hasta desde jusqu'a jusque".split(' '));

/** "After 3 days" tells of another time than "in 3 days" does. */
const AFTER = /(?<!\p{L})(?:after|nach|apr[eè]s|despu[eé]s de|tras)(?!\p{L})/iu;

const isEquation = ({ text }: Piece) => /[a-z].*=/i.test(text);
/** Of two equations, it is the one that shares a side with the new one. */
const haveSameSide = (...equations: [Piece, Piece]) => {
  const [old, other] = equations.map(({ text }) => text.replace(/\s/g, '').split('='));
  return equations.every(isEquation) && old!.some((side, at) => side === other![at]);
};

/** The only places where these pieces fit in, or nothing. They stand together, as they do in the change. */
function placesFor(pieces: Piece[], question: string, words: string): Piece[] | undefined {
  const known = piecesIn(question);
  if (pieces.some(({ before }) => BOUNDS.has(before) && known.every((place) => place.before !== before)))
    return undefined;
  const clauses = clausesOf(question).map((clause, at, all) => ({
    ...clause,
    isLast: at === all.length - 1,
    pieces: known.filter(({ index }) => index >= clause.index && index < (all[at + 1]?.index ?? Infinity)),
  }));
  // "It" and "he" are the one with whom the question begins.
  const [subject = ''] = question.match(/\p{L}+/gu)?.filter((word) => !SMALL_WORDS.has(fold(word))) ?? [];
  const [clause, another] = narrowed(
    clauses
      .filter(({ text }) => speaksOf(`${subject} ${text}`, words))
      .filter((each) => pieces.every((piece) => each.pieces.some(fits(piece)))),
    ({ text }) => speaksOf(text, words),
    (each) => pieces.length > 1 && each.pieces.some(({ text }) => pieces.some((piece) => piece.text === text)),
    (each) => pieces.some(({ before }) => before !== '' && each.pieces.some((place) => place.before === before)),
    (each) => pieces.every(({ kind }) => kind !== '' && each.pieces.some((place) => place.kind === kind)),
    (each) => each.pieces.some((place) => pieces.some((piece) => haveSameSide(place, piece))),
    ({ isLast }) => isLast && !pieces.some(isEquation),
  );
  if (!clause || another) return undefined;
  // After "15% of 240", a lone 20 may be either, and 300 hardly a percentage.
  const isPercentOf = clause.pieces.length > 1 && clause.pieces.some(({ kind }) => kind === 'percent');
  if (isPercentOf && pieces.some((piece) => isBare(piece) && piece.before === '' && parseFloat(piece.text) < 100))
    return undefined;
  if (areAlike(pieces, clause.pieces)) return clause.pieces;
  const places = pieces.map((piece) => {
    const [place, other] = narrowed(
      clause.pieces.filter(fits(piece)),
      ({ before }) => before !== '' && before === piece.before,
      ({ kind }) => kind === piece.kind,
      ({ isCount }) => isCount === piece.isCount,
    );
    return other ? undefined : place;
  });
  return places.every((place) => place !== undefined) && new Set(places).size === places.length ? places : undefined;
}

/** A bare number takes over the unit of the old one. */
const inPlaceOf = (old: Piece, piece: Piece) =>
  isBare(piece) && !isBare(old) ? old.text.replace(/-?\d+(?:[ .,/]?\d+)*/, piece.text) : piece.text;

/** These add to what was told, or go on from what was found. */
const ADDS = new RegExp(
  `(?<!\\p{L})(?:${[
    'another|plus|minus|further|additional|extra|more(?! expensive)|again|twice|double|triple|half',
    'later|earlier|longer|shorter|that|those|of them|both|beiden?|les (?:deux|2)|l[oa]s (?:dos|2)',
    "von ihnen|d'entre (?:eux|elles)|de ell[oa]s",
    'dice|coins|würfeln|münzen|dados|monedas|dés|pièces|vouchers?|coupons?|gutschein\\w*|(?:un|el) vale|bono|cup[oó]n|bon (?:de|d)',
    'weiter\\w*|noch|nochmals?|zusätzlich\\w*|doppelt\\w*|halb\\w*|hälfte|später|früher|davon',
    'otr[oa]s?|más|adicional\\w*|doble|mitad|después|antes|eso',
    'encore|autres?|moitié|plus tard|plus tôt|cela|ça',
  ].join('|')})(?!\\p{L})`,
  'iu',
);

/** Nothing, unless each word of the change is accounted for. */
export function reworded(
  question: string,
  change: string,
  { isFigure = false, isSpoken = false } = {},
): string | undefined {
  if (ADDS.test(change)) return undefined;
  if (AFTER.test(change) && !AFTER.test(question) && piecesIn(change).some(({ kind }) => kind === 'time'))
    return undefined;
  const kinds = new Set(piecesIn(question).map(({ kind }) => kind));
  const changes = clausesOf(change).flatMap(({ text }) => {
    const pieces = piecesIn(text, kinds);
    return pieces.length > 0 || tellingWords(text, []) ? { text, pieces, words: tellingWords(text, pieces) } : [];
  });
  if (changes.length === 0 || changes.some(({ pieces }) => pieces.length === 0)) return undefined;
  const isKnown = (words: string) =>
    words.split(' ').every((word) => clausesOf(question).some(({ text }) => speaksOf(text, word)));
  if (!changes.every(({ words }) => isKnown(words))) return undefined;
  const named = changes.flatMap(({ pieces }) => pieces);
  // No people are on a die.
  if (/probab|wahrscheinlich|chance/i.test(question) && named.some(({ isOfThings }) => isOfThings)) return undefined;
  const known = piecesIn(question);
  // The last of several lengths is no more likely to be meant than the others.
  const isUnclear = (piece: Piece) => {
    const likely = narrowed(known.filter(fits(piece)), ({ before }) => before !== '' && before === piece.before);
    return likely.length > 1;
  };
  if (isFigure && named.length === 1 && changes.every(({ words }) => !words) && named.some(isUnclear)) return undefined;
  const places = areAlike(named, known)
    ? known
    : changes.flatMap(({ pieces, words }) => placesFor(pieces, question, words) ?? []);
  // "For two" is for two people.
  if (isSpoken && places.some(({ isCount, text }) => !isCount && /\d/.test(text))) return undefined;
  if (places.length < named.length || new Set(places.map(({ index }) => index)).size < places.length) return undefined;
  return places
    .map((place, at) => ({ place, piece: named[at]! }))
    .sort((a, b) => b.place.index - a.place.index)
    .reduce((text, { place, piece }) => replaced(text, place, inPlaceOf(place, piece)), question);
}
