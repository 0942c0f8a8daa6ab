// Other amounts in the place of those of a question, or more, less or several times as much.
import { whole, type Rational } from '../../algebra/rational.ts';
import { factorBetween } from '../../quantities/units.ts';
import { isSame, mayBe, rewritten, type Amount } from './amounts.ts';
import { edited, type Change, type Edit } from './edit.ts';
import { listIn } from './otherLists.ts';
import { areRivals } from './sayings.ts';
import type { Text } from './text.ts';

const SIGN = /[-+−] ?$/;

function settings({ text, amounts, hasDecimalComma }: Text, by: Amount): Change[] {
  return amounts.flatMap((amount): Change[] => {
    if (!mayBe(by, amount)) return [];
    const to =
      !by.kind || by.kind === 'exponent'
        ? by.figures.includes('/')
          ? amount.text.replace(amount.figures, by.figures)
          : rewritten(amount, by.number, hasDecimalComma)
        : by.written;
    const [sign] = SIGN.exec(text.slice(0, amount.start)) ?? [];
    const signed: Change[] = by.sign
      ? [
          {
            place: { start: amount.start - (sign?.length ?? 0), end: amount.end },
            to: `${by.sign}${sign ? ' ' : ''}${to}`,
            amount,
            by,
          },
        ]
      : [];
    return isSame(by, amount) ? signed : [{ place: amount, to, amount, by }, ...signed];
  });
}

const [TWO, THREE, HUNDRED] = [2, 3, 100].map(whole) as [Rational, Rational, Rational];

type Working = { kind: string; change: Change };

/** More or less by an amount or a percentage, or several times as much. */
function workings({ amounts, hasDecimalComma }: Text, by?: Amount): Working[] {
  return amounts.flatMap((amount) => {
    const { number } = amount;
    const ways: [string, Rational][] = [];
    if (!by) ways.push(['times 2', number.times(TWO)], ['over 2', number.over(TWO)], ['times 3', number.times(THREE)]);
    else if (by.kind === 'percent' && amount.kind !== 'percent') {
      const part = number.times(by.number).over(HUNDRED);
      ways.push(['more percent', number.plus(part)], ['less percent', number.minus(part)]);
    } else {
      const isTime = by.kind === 'time' && amount.kind === 'pair';
      if (isTime || by.kind === amount.kind || !by.kind) {
        const step = isTime
          ? by.number.times(by.unit!.size).over(whole(3600))
          : by.unit && amount.unit
            ? by.number.times(factorBetween(by.unit, amount.unit))
            : by.number;
        ways.push(['more', number.plus(step)], ['less', number.minus(step)]);
      }
      if (!by.kind && !by.number.isZero)
        ways.push(['times', number.times(by.number)], ['over', number.over(by.number)]);
    }
    return ways.flatMap(([kind, result]) =>
      result.isNegative || result.isZero
        ? []
        : { kind, change: { place: amount, to: rewritten(amount, result, hasDecimalComma), amount, by } },
    );
  });
}

const overlaps = (one: Change, other: Change) => one.place.start < other.place.end && other.place.start < one.place.end;

/** "If 5 kg cost 15 €" speaks of the 5 kg that are there, unless they change too. */
const leaves = ({ amounts }: Text, { by }: Change, other: Change) =>
  by !== undefined &&
  !!by.kind &&
  amounts.some((place) => place !== other.amount && place.kind === by.kind && isSame(place, by));

/** "Both sides doubled" */
function together(question: Text, by?: Amount): Edit[] {
  const kinds = Map.groupBy(question.amounts, ({ kind }) => kind);
  return [...kinds.values()]
    .filter(({ length }) => length > 1)
    .flatMap((alike) =>
      [...Map.groupBy(workings({ ...question, amounts: alike }, by), ({ kind }) => kind)].flatMap(([kind, ways]) =>
        ways.length === alike.length && /^(?:times|over)/.test(kind)
          ? edited(question.text, `all ${kind}`, ...ways.map(({ change }) => change))
          : [],
      ),
    );
}

/** Other amounts in the place of those that stand there. */
export function otherAmounts(question: Text, message: Text): Edit[] {
  const { text } = question;
  const set = (...changes: Change[]) => edited(text, 'set', ...changes);
  const alone = (by?: Amount) => [
    ...(by ? settings(question, by).map((change) => set(change)) : []),
    ...workings(question, by).map(({ kind, change }) => edited(text, kind, change)),
    ...together(question, by),
  ];
  const [first, second, third] = message.amounts;
  if (!first) return alone();
  const single = message.amounts.flatMap(alone);
  if (!second) return single;
  if (!third) {
    const pairs = settings(question, first).flatMap((one) =>
      settings(question, second).flatMap((other) =>
        overlaps(one, other) || leaves(question, one, other) || leaves(question, other, one) ? [] : set(one, other),
      ),
    );
    return [...single, ...pairs];
  }
  if (listIn(question) && message.amounts.length !== question.amounts.length) return single;
  const changes = message.amounts.flatMap(
    (by, at) => settings(question, by).find(({ amount }) => amount === question.amounts[at]) ?? [],
  );
  return [...(message.amounts.length < 4 ? single : []), ...(changes.length > 1 ? [set(...changes)] : [])];
}

/** "And if it falls by 8%?" has another number and another word of the same kind. */
export const amountAndWord = (question: Text, message: Text): Edit[] =>
  message.words.flatMap((word) =>
    question.words.flatMap((old) => {
      if (!areRivals(word.stem, old.stem)) return [];
      const other: Change = { place: old, to: word.text, word, old };
      return message.amounts.flatMap((by) =>
        settings(question, by).flatMap((change) =>
          overlaps(change, other) ? [] : edited(question.text, 'set and word', change, other),
        ),
      );
    }),
  );
