// "If I add a 6?" and "without the 8": another list of numbers.
import { isSame, type Amount } from './amounts.ts';
import { edited, type Edit } from './edit.ts';
import type { Text } from './text.ts';

const LISTED = /^(?:[,;] ?(?:(?:and|und|y|et) )?| (?:and|und|y|et) )$/;

/** Numbers with nothing but commas between them. */
export function listIn({ text, amounts }: Text, least = 3) {
  const lists = amounts.reduce<Amount[][]>((all, amount) => {
    const last = all.at(-1)?.at(-1);
    if (last && !amount.kind && LISTED.test(text.slice(last.end, amount.start))) all.at(-1)!.push(amount);
    else all.push([amount]);
    return all;
  }, []);
  return lists.find(({ length }) => length >= least);
}

/** Another number in a list, one less, or a wholly other list. */
export function otherLists(question: Text, message: Text): Edit[] {
  const { text } = question;
  const list = listIn(question, message.amounts.length > 2 ? 2 : 3);
  const [first, last] = [list?.[0], list?.at(-1)];
  if (!list || !first || !last) return [];
  const other = listIn(message) ?? (message.amounts.length > 2 ? message.amounts : undefined);
  const whole =
    other &&
    edited(text, 'list', {
      place: { start: first.start, end: last.end },
      to: other.map((amount) => amount.text).join(', '),
      said: { start: other[0]!.start, end: other.at(-1)!.end },
    });
  const [by, another] = message.amounts;
  if (!by || another) return whole ? [whole] : [];
  return [
    edited(text, 'add', { place: { start: first.start, end: first.start }, to: `${by.text}, `, by }),
    ...list.flatMap((amount, at) => {
      const [start, end] = amount === last ? [list[at - 1]!.end, amount.end] : [amount.start, list[at + 1]!.start];
      return isSame(amount, by) ? edited(text, 'remove', { place: { start, end }, to: '', amount, by }) : [];
    }),
  ];
}
