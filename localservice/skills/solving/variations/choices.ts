// "And a red king?", "and if it falls by 8%?" or "without compound interest?": another of several things that a story can say.
import { fold } from '../../../ground/language/words.ts';
import { mereNamesIn } from '../quantities/mereNames.ts';
import { CHANCES } from '../stories/chances.ts';
import { CHANGES } from '../stories/changes.ts';
import { factsOf } from '../stories/facts.ts';
import { INTEREST } from '../stories/interest.ts';
import type { Kind } from '../stories/story.ts';
import { plainStory, tokensOf, type Token } from '../stories/tokens.ts';
import { MORE } from './changedTask.ts';

type Choice = {
  kind: Kind;
  /** What goes when something else is said in its place. */
  roles: Set<string>;
  /** They stand in the clause that asks, which is known by this role. */
  asked?: string;
};
const rolesIn = (names: string) => new Set(names.split(' '));
const VAGUE = /^(?:plus|more|less|mehr|weniger|m[aá]s|menos|moins)(?: de| un| el)?$/i;
const OF_THEM = /(?<!\p{L})(?:them|those|davon|von ihnen|d'entre (?:eux|elles)|de ell[oa]s)(?!\p{L})/iu;
const PLAIN = rolesIn('price cost with one who stop if now interest for');
const CHOICES: Choice[] = [
  {
    kind: CHANCES,
    roles: rolesIn(
      'count thing even odd prime above below multiple side figure suit shade none least exactly twice times every',
    ),
    asked: 'chance',
  },
  { kind: CHANGES, roles: rolesIn('less more fell rose percent') },
  { kind: INTEREST, roles: rolesIn('simple compound') },
];

const BOUNDS = rolesIn('least most exactly');

/** "And there are 2 green ones as well" */
function withAdded(question: string, change: string, tokens: Token[], other: Token[]) {
  const first = tokens.find(({ role }) => role === 'count');
  const isAdded = change.split(/[^\p{L}]+/u).some((word) => MORE.has(fold(word)));
  const added = other.filter(({ role }) => role === 'count' || role === 'shade').map(({ text }) => text);
  return first && isAdded && added.length === 2 && !other.some(({ role }) => role === 'draw')
    ? question.replace(first.text, `${added.join(' ')}, ${first.text}`)
    : [];
}

/** The words of the question, in each language in which it can be read, with the other choice behind them. */
export function withChoice(question: string, change: string): string[] {
  const names = mereNamesIn(plainStory(question));
  return CHOICES.flatMap(({ kind, roles, asked }) =>
    kind.languages.slice(names.language, names.language + 1).flatMap((language) => {
      const [tokens, other] = [question, change].map((text) => tokensOf(plainStory(text), language, { freely: true }));
      const facts = tokens && factsOf(tokens, names);
      if (!facts || (asked && !facts.asks(asked)) || !other?.some(({ role }) => roles.has(role) && role !== 'percent'))
        return [];
      const isCounted = other.some(({ role }, at) => role === 'shade' && other[at - 1]?.role === 'count');
      const isOneAsked =
        !facts.asked.some(({ role }) => role === 'count') && !other.some(({ role }) => BOUNDS.has(role));
      if (asked && isCounted && isOneAsked) return withAdded(question, change, tokens, other);
      // With two dice it is another question, and so it is with two of them.
      if (asked && OF_THEM.test(change)) return [];
      if (asked && other.some(({ role }) => ['die', 'coin', 'pack'].includes(role))) return [];
      // "10% more" may be more than the result.
      const isClear = ({ role, text }: Token) => roles.has(role) && role !== 'percent' && !VAGUE.test(text);
      if (!asked && !(other.some(isClear) && tokens.some(isClear))) return [];
      // "By another 10%" and "to £60" are no such choice.
      if (!asked && !other.every(({ role }) => roles.has(role) || PLAIN.has(role))) return [];
      const dropped = tokens.filter((token) => roles.has(token.role) && (!asked || facts.asked.includes(token)));
      const kept = dropped.reduceRight(
        (text, { text: old }) => {
          const at = text.lastIndexOf(old);
          return at < 0 ? text : text.slice(0, at) + text.slice(at + old.length);
        },
        plainStory(question).replace(/[?.!\s]+$/, ''),
      );
      return dropped.length > 0 ? `${kept} ${change}?` : [];
    }),
  );
}
