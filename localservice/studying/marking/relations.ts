import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';
import { verbsIn } from '../../language/tagger.ts';
import { contentWords, fold, wordSet, wordsOf } from '../../language/words.ts';

/** "Germany attacked Poland" relates "germany" to "poland" by "attack". */
type Relation = { from: string[]; by: string; to: string[] };

/** What ties two parties together, besides verbs. */
const DIRECTIONS: Record<string, ReadonlySet<string>> = {
  en: wordSet('to into onto before after above below over under'),
  de: wordSet('zu zur zum nach vor uber unter'),
  fr: wordSet('a au aux vers avant apres'),
  es: wordSet('a al hacia antes despues'),
};
/** The stems of verbs that hold both ways. */
const MUTUAL = wordSet('equal meet marry resembl border touch differ react combin join mix shar');
const CLAUSE_END =
  /[.,;:!?()\n]|\b(?:than|but|because|while|whereas|which|that|who|when|if|aber|weil|während|mais|parce|pero|porque)\b/i;
const PASSIVE = /^(?:is|are|was|were|be|been|being|gets?|got|getting)$/i;
/** A party to a relation is named by the words nearest to it. */
const REACH = 2;

const AND = /^(?:and|und|et|y)$/;

/** "Glucose and oxygen" are one party. */
function nearestAfter(words: string[], language: Language): string[] {
  const end = words.findIndex((word) => AND.test(word));
  const near = contentWords(words.slice(0, end < 0 ? undefined : end).join(' '), language.smallWords);
  if (end < 0 || near.length > REACH) return near.slice(0, REACH);
  return [...near, ...nearestAfter(words.slice(end + 1), language)];
}
const nearestBefore = (words: string[], language: Language) => nearestAfter(words.toReversed(), language);
const turned = (relation: Relation): Relation => ({ ...relation, from: relation.to, to: relation.from });

function act(words: string[], verb: number, by: string, language: Language): Relation {
  const [before, after] = [words.slice(0, verb), words.slice(verb + 1)];
  // "Attacked by", but not "enters by".
  const isParticiple = after[0] === 'by' && !/(?:s|ing)$/.test(words[verb]!);
  const doer = isParticiple || before.some((word) => PASSIVE.test(word)) ? after.indexOf('by') + 1 : 0;
  const relation = { from: nearestBefore(before, language), by, to: nearestAfter(after.slice(doer), language) };
  return doer > 0 ? turned(relation) : relation;
}

/** What each clause says of two parties, by one of these verbs or a direction. */
function relationsIn(
  text: string,
  verbs: ReadonlySet<string>,
  language: Language,
  directions: ReadonlySet<string>,
): Relation[] {
  return text.split(CLAUSE_END).flatMap((clause) => {
    const words = wordsOf(clause);
    return words.flatMap((word, index) => {
      const direction = /^bec[ao]mes?$/.test(word) ? 'into' : fold(word);
      const by = directions.has(direction) ? direction : contentWords(word)[0];
      return by && (directions.has(by) || verbs.has(by)) ? act(words, index, by, language) : [];
    });
  });
}

const shared = (some: string[], others: string[]) => some.filter((word) => others.includes(word)).length;

function isTurned(model: Relation, other: Relation) {
  const straight = shared(other.from, model.from) + shared(other.to, model.to);
  const [doers, targets] = [shared(other.from, model.to), shared(other.to, model.from)];
  if (doers > 0 && targets > 0 && doers + targets > straight) return true;
  return straight > 0 ? false : undefined;
}

/** Whether the answer turns what the model says round: "Poland attacked Germany". Verbs are known in English only. */
export function turnsRound(model: string, answer: string, language: Language): boolean {
  const directions = DIRECTIONS[language.code ?? ''];
  if (!directions) return false;
  const verbs = new Set(
    (language === ENGLISH ? verbsIn(model) : [])
      .flatMap((verb) => contentWords(verb))
      .filter((verb) => !MUTUAL.has(verb)),
  );
  const given = relationsIn(answer, verbs, language, directions);
  return relationsIn(model, verbs, language, directions).some((relation) => {
    const verdicts = given.filter(({ by }) => by === relation.by).flatMap((other) => isTurned(relation, other) ?? []);
    return verdicts.length > 0 && verdicts.every(Boolean);
  });
}
