// A story is solved only if it can be read in one way.
import { unitNamed } from '../quantities/units.ts';
import { isSameThing, subjectOf } from './names.ts';
import type { Token } from './tokens.ts';

const HE_OR_SHE = new Set(['he', 'she', 'er', 'sie', 'ella', 'elle']);

const isThing = ({ role }: Token) => role === 'thing';
const isAmong = (things: Token[]) => (thing: Token) =>
  things.some((known) => known !== thing && isSameThing(known, thing));

/** "He" and "she" are two people, and so are I and the one with whom the story begins. Without such a one, "he" is a stranger. */
function hasSecondPerson(story: Token[]) {
  const people = new Set(story.flatMap(({ role, text }) => (role === 'who' ? text.toLowerCase() : [])));
  if (people.size === 0 || story[0]?.role === 'who') return people.size > 1;
  return people.size > 1 || !people.isSubsetOf(HE_OR_SHE) || !subjectOf(story);
}

/** Of the two words in "Tom nearly has 12 apples", one is no name. Those of "red balls" follow a number, or come again. */
const hasUnclearName = (things: Token[]) =>
  things.some((thing) => thing.isBare && thing.text.includes(' ') && !isAmong(things)(thing));

/** Who tells of girls and asks for boys leaves something to be understood. */
function asksForNews(story: Token[]) {
  const start = story.findLastIndex(({ role }) => role === 'stop');
  const known = isAmong(story.slice(0, start).filter(isThing));
  return start > 0 && story.slice(start).some((thing) => isThing(thing) && !known(thing) && !unitNamed(thing.text));
}

/** Without the words that stand for the one of whom it tells: "he", or the same name at the beginning of a later clause. */
export function inOneReading(story: Token[]): Token[] | undefined {
  if (hasSecondPerson(story) || hasUnclearName(story.filter(isThing)) || asksForNews(story)) return undefined;
  const subject = subjectOf(story);
  return story.filter((token, at) => {
    const opensClause = ['stop', 'and', 'then'].includes(story[at - 1]?.role ?? '');
    return token.role !== 'who' && !(opensClause && isThing(token) && subject && isSameThing(token, subject));
  });
}
