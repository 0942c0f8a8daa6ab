import { verbsIn } from '../../writing/text/grammar.ts';
import { contentWords, wordSet, wordsOf } from '../../writing/text/words.ts';

/** "Germany attacked Poland" relates "germany" to "poland" by "attack". */
type Relation = { from: string[]; by: string; to: string[] };

const DIRECTIONS = wordSet('to into onto before after above below over under');
/** The stems of verbs that hold both ways. */
const MUTUAL = wordSet('equal meet marry resembl border touch differ react combin join mix shar');
/** What is smaller than another thing has that as its larger one. */
const LARGER = new Map(
  `smaller larger; less more; fewer more; lower higher; slower faster; weaker stronger; shorter longer; younger older;
  thinner thicker; colder hotter; cooler warmer; lighter heavier`
    .split(';')
    .map((pair) => pair.trim().split(' ') as [string, string]),
);

const CLAUSE_END = /[.,;:!?()\n]|\b(?:but|because|while|whereas|which|that|who|when|if)\b/i;
const PASSIVE = /^(?:is|are|was|were|be|been|being)$/i;
/** A party to a relation is named by the words nearest to it. */
const REACH = 2;

/** "Glucose and oxygen" are one party. */
function nearestAfter(words: string[]): string[] {
  const end = words.indexOf('and');
  const near = contentWords(words.slice(0, end < 0 ? undefined : end).join(' '));
  return end < 0 || near.length > REACH ? near.slice(0, REACH) : [...near, ...nearestAfter(words.slice(end + 1))];
}
const nearestBefore = (words: string[]) => nearestAfter(words.toReversed());
const turned = ({ from, by, to }: Relation): Relation => ({ from: to, by, to: from });

function comparison(words: string[], than: number): Relation {
  const measure = words[than - 1]?.toLowerCase() ?? '';
  const relation = { from: nearestBefore(words.slice(0, than - 1)), to: nearestAfter(words.slice(than + 1)) };
  const larger = LARGER.get(measure);
  return larger ? turned({ ...relation, by: larger }) : { ...relation, by: measure };
}

function act(words: string[], verb: number, by: string): Relation {
  const [before, after] = [words.slice(0, verb), words.slice(verb + 1)];
  const doer = after[0] === 'by' || before.some((word) => PASSIVE.test(word)) ? after.indexOf('by') + 1 : 0;
  const relation = { from: nearestBefore(before), by, to: nearestAfter(after.slice(doer)) };
  return doer > 0 ? turned(relation) : relation;
}

/** What each clause says of two parties: by one of these verbs, a direction or a comparison. */
function relationsIn(text: string, verbs: ReadonlySet<string>): Relation[] {
  return text.split(CLAUSE_END).flatMap((clause) => {
    const words = wordsOf(clause);
    return words.flatMap((word, index) => {
      if (word === 'than') return comparison(words, index);
      const by = DIRECTIONS.has(word) ? word : contentWords(word)[0];
      return by && (DIRECTIONS.has(by) || verbs.has(by)) ? act(words, index, by) : [];
    });
  });
}

const shared = (some: string[], others: string[]) => some.filter((word) => others.includes(word)).length;

/** Whether the answer turns what the model says round: "Poland attacked Germany". Both are in English. */
export function turnsRound(model: string, answer: string) {
  const verbs = new Set(
    verbsIn(model)
      .flatMap((verb) => contentWords(verb))
      .filter((verb) => !MUTUAL.has(verb)),
  );
  const given = relationsIn(answer, verbs);
  return relationsIn(model, verbs).some(({ from, by, to }) => {
    const verdicts = given.flatMap((other) => {
      const straight = shared(other.from, from) + shared(other.to, to);
      const [doers, targets] = [shared(other.from, to), shared(other.to, from)];
      const isTurned = doers > 0 && targets > 0 && doers + targets > straight;
      return other.by === by && (isTurned || straight > 0) ? isTurned : [];
    });
    return verdicts.length > 0 && verdicts.every(Boolean);
  });
}
