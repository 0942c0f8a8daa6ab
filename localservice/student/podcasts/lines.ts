/*
 * Supplies the stock phrases of a podcast talk in its language, with the speakers' names and the
 * topic or terms filled in. The function it returns counts the uses of each kind, and that count
 * decides both whether anything is said and which variant is taken.
 */
import { filled, linesIn, nameOf, type Lines } from '../../skills/speaking/lines/lines.ts';
import type { SpokenLanguage } from '../../skills/speaking/spokenLanguages.ts';
import type { Cast } from './cast.ts';

type Kind = keyof Lines['podcast'];
type Fillings = Partial<Record<'topic' | 'term' | 'statement', string>> & { terms?: string[] };
export type Line = (kind: Kind, fillings?: Fillings) => string;

/** People don't react to everything that they hear. */
const RHYTHMS: Partial<Record<Kind, boolean[]>> = { heard: [true, false], answer: [false, true, false] };

/** Gives each kind's lines in turn, so that none comes twice in a row. Each `take` of a talk begins elsewhere. */
export function createLines(language: SpokenLanguage, { host, guest }: Cast, take: number): Line {
  const lines = linesIn(language);
  const list = new Intl.ListFormat(language, { type: 'conjunction' });
  const quote = (term = '') => filled(lines.quoted, { term });
  const names = { host: nameOf(host, lines), guest: nameOf(guest, lines) };
  const uses = new Map<Kind, number>();

  return (kind, { topic, term, terms = [], statement = '' } = {}) => {
    const used = uses.get(kind) ?? 0;
    uses.set(kind, used + 1);
    // This kind starts from its first variant in every take.
    const turn = kind === 'whichTerm' ? used : used + take;
    const rhythm = RHYTHMS[kind] ?? [true];
    // A silent turn counts as a use too, and callers get an empty string.
    if (!rhythm[turn % rhythm.length]) return '';
    const variants = lines.podcast[kind];
    const fillings = {
      ...names,
      topic: quote(topic),
      term: quote(term),
      terms: list.format(terms.map(quote)),
      statement,
    };
    // Dividing by the rhythm's length keeps silent turns from using up variants: `heard` speaks on
    // turns 0 and 2, with variants 0 and 1.
    return filled(variants[Math.floor(turn / rhythm.length) % variants.length] ?? '', fillings);
  };
}
