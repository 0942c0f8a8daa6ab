import { verbsIn } from '../../writing/text/grammar.ts';
import { ENGLISH, type Language } from '../../writing/text/languages.ts';
import { contentWords, fold, wordSet, wordsOf } from '../../writing/text/words.ts';
import { sidesOf } from './opposites.ts';

/** "Germany attacked Poland" relates "germany" to "poland" by "attack". */
type Relation = { from: string[]; by: string; to: string[]; isComparison?: boolean };

type Ties = { than: string; measure: RegExp; directions: ReadonlySet<string> };
/** What ties two parties together, besides verbs. */
const TIES: Record<string, Ties> = {
  en: { than: 'than', measure: /./, directions: wordSet('to into onto before after above below over under') },
  de: { than: 'als', measure: /er$/, directions: wordSet('zu zur zum nach vor uber unter') },
  fr: { than: 'que', measure: /^(?:plus|moins)$/, directions: wordSet('a au aux vers avant apres') },
  es: { than: 'que', measure: /^(?:mas|menos|mayor|menor)$/, directions: wordSet('a al hacia antes despues') },
};
/** The stems of verbs that hold both ways. */
const MUTUAL = wordSet('equal meet marry resembl border touch differ react combin join mix shar');
/** What is smaller than another thing has that as its larger one. */
const LARGER = new Map(
  `smaller larger; less more; fewer more; lower higher; slower faster; weaker stronger; shorter longer; younger older;
  thinner thicker; colder hotter; cooler warmer; lighter heavier`
    .split(';')
    .map((pair) => pair.trim().split(' ') as [string, string]),
);

const LESS_OR_MORE = /^(?:plus|moins|mas|menos)$/;
const LESS = /^(?:moins|menos)$/;

const CLAUSE_END =
  /[.,;:!?()\n]|\b(?:but|because|while|whereas|which|that|who|when|if|aber|weil|während|mais|parce|pero|porque)\b/i;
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

/** "Smaller than", "größer als", "plus grande que" or "menos grande que". */
function comparison(words: string[], than: number, measure: RegExp, language: Language): Relation[] {
  const at = words.slice(0, than).findLastIndex((word) => measure.test(fold(word)));
  if (at < 0) return [];
  const [degree = '', adjective = degree] = words.slice(at, than).map(fold);
  const by = LESS_OR_MORE.test(degree) ? adjective : degree;
  const relation = {
    // Other languages put more between the subject and its measure.
    from: (language === ENGLISH ? nearestBefore : nearestAfter)(words.slice(0, at), language),
    by: LARGER.get(by) ?? by,
    to: nearestAfter(words.slice(than + 1), language),
    isComparison: true,
  };
  return [LARGER.has(by) || LESS.test(degree) ? turned(relation) : relation];
}

function act(words: string[], verb: number, by: string, language: Language): Relation {
  const [before, after] = [words.slice(0, verb), words.slice(verb + 1)];
  const doer = after[0] === 'by' || before.some((word) => PASSIVE.test(word)) ? after.indexOf('by') + 1 : 0;
  const relation = { from: nearestBefore(before, language), by, to: nearestAfter(after.slice(doer), language) };
  return doer > 0 ? turned(relation) : relation;
}

/** What each clause says of two parties: by one of these verbs, a direction or a comparison. */
function relationsIn(text: string, verbs: ReadonlySet<string>, language: Language, ties: Ties): Relation[] {
  return text.split(CLAUSE_END).flatMap((clause) => {
    const words = wordsOf(clause);
    return words.flatMap((word, index) => {
      if (word === ties.than) return comparison(words, index, ties.measure, language);
      const direction = /^bec[ao]mes?$/.test(word) ? 'into' : fold(word);
      const by = ties.directions.has(direction) ? direction : contentWords(word)[0];
      return by && (ties.directions.has(by) || verbs.has(by)) ? act(words, index, by, language) : [];
    });
  });
}

const shared = (some: string[], others: string[]) => some.filter((word) => others.includes(word)).length;

/** "The Earth is smaller than Jupiter" restates "Jupiter is larger than the Earth". */
type Likeness = 'straight' | 'turned' | 'restated';

function likenessOf(model: Relation, other: Relation, language: Language): Likeness | undefined {
  const areMeasures = model.isComparison && other.isComparison;
  const sides = areMeasures ? sidesOf(model.by, other.by, language) : undefined;
  if (model.by !== other.by && !sides) return undefined;
  const straight = shared(other.from, model.from) + shared(other.to, model.to);
  const [doers, targets] = [shared(other.from, model.to), shared(other.to, model.from)];
  const isTurned = doers > 0 && targets > 0 && doers + targets > straight;
  if (sides === 'opposite') return isTurned ? 'restated' : straight > 0 ? 'turned' : undefined;
  return isTurned ? 'turned' : straight > 0 ? 'straight' : undefined;
}

/**
 * Whether the answer turns what the model says round: "Poland attacked Germany". Nothing comes back where there is no
 * relation to compare. Verbs are known in English only.
 */
export function compareRelations(model: string, answer: string, language: Language): Likeness | undefined {
  const ties = TIES[language.code ?? ''];
  if (!ties) return undefined;
  const verbs = new Set(
    (language === ENGLISH ? verbsIn(model) : [])
      .flatMap((verb) => contentWords(verb))
      .filter((verb) => !MUTUAL.has(verb)),
  );
  const given = relationsIn(answer, verbs, language, ties);
  const verdicts = relationsIn(model, verbs, language, ties)
    .map((relation) => given.flatMap((other) => likenessOf(relation, other, language) ?? []))
    .filter(({ length }) => length > 0);
  if (verdicts.some((each) => each.every((likeness) => likeness === 'turned'))) return 'turned';
  return verdicts.flat().find((likeness) => likeness === 'restated') ?? verdicts.flat()[0];
}
