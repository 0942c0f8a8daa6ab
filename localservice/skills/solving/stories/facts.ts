// What a story says, whatever it is about and in whichever order it says it. Its other words only name things, unless one
// of them could change what a number means.
import type { MereNames } from '../quantities/mereNames.ts';
import { unitNamed } from '../quantities/units.ts';
import { isSameThing } from './names.ts';
import type { Token } from './tokens.ts';

const NUMBERS = new Set(['count', 'value', 'money', 'measure', 'percent', 'change', 'clock', 'ratio']);
const QUESTIONS = new Set([
  'ask',
  'long',
  'when',
  'many',
  'far',
  'chance',
  'percentage',
  'old',
  'dear',
  'share',
  'future',
]);

export type Facts = {
  numbers: Token[];
  /** The clause that asks. */
  asked: Token[];
  says: (...roles: string[]) => boolean;
  asks: (...roles: string[]) => boolean;
  /** How many things and people it tells of. */
  names: number;
  /** Each of its other words names something. One that is only told, such as a verb, may say more. */
  isSure: boolean;
  /** The question names something of which the story doesn't tell. */
  asksForNews: boolean;
  tokens: Token[];
};

const wordsOf = (token: Token): Token[] => token.text.split(' ').map((text) => ({ ...token, text }));
const namesIn = (tokens: Token[]) => tokens.filter(({ role }) => role === 'thing').flatMap(wordsOf);

/** "The price rises by 5%, but she booked before" */
const TAKES_BACK = /^(?:but|aber|pero|mais)$/i;

/** Whoever "puts" 500 € in the bank does nothing else with them, but "and spends the interest" tells of more. */
function hasUnsureClause(tokens: Token[], isName: (token: Token) => boolean) {
  const clauses: Token[][] = [[]];
  for (const token of tokens)
    if (token.role === 'stop' || token.role === 'and') clauses.push([token]);
    else clauses.at(-1)!.push(token);
  return clauses.some(
    (clause) =>
      !clause.some(({ role }) => NUMBERS.has(role)) &&
      (!namesIn(clause).every((name, at) => isName(name) || (at === 0 && /^\p{Lu}/u.test(name.text))) ||
        TAKES_BACK.test(clause[0]?.text ?? '')),
  );
}

/** Nothing, if a word may say more than what something is called. */
export function factsOf(read: Token[], { kindOf }: MereNames): Facts | undefined {
  const tokens = read.flatMap((token) => {
    if (token.role !== 'thing') return token;
    const text = token.text
      .split(' ')
      .filter((word) => kindOf(word) !== 'plain')
      .join(' ');
    return text ? { ...token, text } : [];
  });
  const asking = tokens.findLastIndex(({ role }) => QUESTIONS.has(role));
  const all = namesIn(tokens);
  const isName = ({ text }: Token) => kindOf(text) === 'name';
  if (asking < 0 || tokens.some(({ role }) => role === 'other') || !all.every(({ text }) => kindOf(text)))
    return undefined;
  if (hasUnsureClause(tokens, isName)) return undefined;
  const start = tokens.findLastIndex(({ role }, at) => role === 'stop' && at < asking) + 1;
  const next = tokens.findIndex(({ role, text }, at) => role === 'stop' && at > asking && /[.?!\n]/.test(text));
  const asked = tokens.slice(start, next < 0 ? undefined : next);
  const told = namesIn(tokens.filter((token) => !asked.includes(token)));
  const isNews = (name: Token) => !unitNamed(name.text) && !told.some((known) => isSameThing(known, name));
  const says = (among: Token[], roles: string[]) => among.some(({ role }) => roles.includes(role));
  return {
    tokens,
    names: all.filter((name, at) => !all.slice(0, at).some((known) => isSameThing(known, name))).length,
    isSure: all.every(isName),
    asksForNews: asked.length < tokens.length && namesIn(asked).some(isNews),
    numbers: tokens.filter(({ role, text }) => NUMBERS.has(role) && (role !== 'ratio' || /\d/.test(text))),
    asked,
    says: (...roles) => says(tokens, roles),
    asks: (...roles) => says(asked, roles),
  };
}
