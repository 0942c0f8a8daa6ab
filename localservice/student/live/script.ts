import { rankOf } from '../../ground/language/commonWords.ts';
import { languageOfCode, smallWordsIn } from '../../ground/language/languageOf.ts';
import { contentOf, contentWords, wordsOf } from '../../ground/language/words.ts';
import { filled, linesIn } from '../../skills/speaking/lines/lines.ts';
import type { SpokenLanguage } from '../../skills/speaking/spokenLanguages.ts';
import type { KeyPoints } from '../../skills/speaking/weightiest.ts';

const SHARED_BY_FORMS = 0.65;

/** "komórka" and "komórce" are one word in two forms. */
function areForms(one: string, other: string) {
  const longer = Math.max(one.length, other.length);
  const shared = Math.ceil(longer * SHARED_BY_FORMS);
  return one === other || (longer > 3 && one.slice(0, shared) === other.slice(0, shared));
}

const SHARED_BY_SOUND = 0.7;

const pairsOf = (word: string) => Array.from({ length: word.length - 1 }, (_, at) => word.slice(at, at + 2));

/** A recogniser that doesn't know a word writes it in another way each time: "tsunami", "upsunami". */
function soundAlike(one: string, other: string) {
  const [pairs, others] = [pairsOf(one), new Set(pairsOf(other))];
  return 2 * pairs.filter((pair) => others.has(pair)).length > SHARED_BY_SOUND * (pairs.length + others.size);
}

const LAST_RANK = 10_000;

/** "What happened in Chile?" asks for Chile. */
function worthOf(word: string, language: SpokenLanguage) {
  const rank = rankOf(word, languageOfCode(language)) ?? LAST_RANK;
  return Math.log(rank + 2) / Math.log(LAST_RANK);
}

/** The point that comes closest to the question. Without one, the next after what was said before. */
export function pointOn(question: string, { language, points }: KeyPoints, before = '') {
  const { notCaught, nothingToSay, nothingOnIt } = linesIn(language).live;
  if (!question) return notCaught;
  const smallWords = smallWordsIn(language);
  const told = points.map((point) => contentWords(point, smallWords));
  // The fewer points have a word, the more it tells.
  const asked = [...new Set(wordsOf(question))].flatMap((spoken) =>
    contentOf([spoken], smallWords).map((word) => {
      const placesOf = (isSame: typeof areForms) => told.map((words) => words.some((each) => isSame(word, each)));
      const places = [areForms, soundAlike].map(placesOf).find((found) => found.includes(true)) ?? [];
      return places.map((holds) => (holds ? worthOf(spoken, language) / places.filter(Boolean).length : 0));
    }),
  );
  const hits = points.map((_, at) => asked.reduce((sum, worth) => sum + (worth[at] ?? 0), 0));
  const most = Math.max(0, ...hits);
  const next = points.findIndex((point) => before.includes(point)) + 1;
  const point = points[most > 0 ? hits.indexOf(most) : next % points.length];
  if (!point) return nothingToSay;
  return most === 0 && /[?？؟;]/.test(question) ? `${nothingOnIt}\n\n${point}` : point;
}

/** What a speaker that understands no word says in its turn of that number. The first turn is 0. */
export function turnText({ language, points }: KeyPoints, turn: number) {
  const { cannotUnderstand, offer, nothingToSay, lastPoint } = linesIn(language).live;
  const place = turn % points.length;
  const point = points[place];
  return [
    turn === 0 && (point ? `${cannotUnderstand} ${offer}` : cannotUnderstand),
    point ?? nothingToSay,
    place === points.length - 1 && lastPoint,
  ]
    .filter(Boolean)
    .join('\n\n');
}

/** All that the service knows of what the user said. */
export function speechNote(seconds: number, language: SpokenLanguage) {
  const format = new Intl.NumberFormat(language, { style: 'unit', unit: 'second', unitDisplay: 'long' });
  return filled(linesIn(language).live.spoke, { time: format.format(Math.max(1, Math.round(seconds))) });
}
