// What a word says to those who read questions, in whichever language: "left" and "leaves" say the same, "rises" and "falls" one of
// two things that a story can say.
import { LANGUAGES } from '../../quantities/vocabulary.ts';
import { fold } from '../../quantities/written.ts';
import { KINDS } from '../../stories/readStory.ts';
import { stemOf } from './words.ts';

/** They say too little to be the same. */
const VAGUE = new Set(
  'skip the whose who one if and then other now ask for in at of with to as by have do does need make stop'.split(' '),
);

/** By its stem, the tables in which a word stands, each with what it says there. */
const SAYINGS = new Map<string, Map<string, string>>();

/** "How far" */
export const ASKS: ReadonlySet<string> = new Set([
  'long',
  'when',
  'many',
  'far',
  'percentage',
  'old',
  'dear',
  'future',
  'chance',
]);

function learn(phrase: string, table: string, saying: string) {
  const word = ASKS.has(saying) ? fold(phrase).split(' ').at(-1)! : fold(phrase);
  if (word.includes(' ') || word.length < 2) return;
  const sayings = SAYINGS.get(stemOf(word)) ?? new Map<string, string>();
  SAYINGS.set(stemOf(word), sayings.set(table, saying));
}

KINDS.forEach(({ languages }, kind) =>
  languages.forEach(({ roles }, language) => {
    for (const [phrase, role] of roles) if (!VAGUE.has(role)) learn(phrase, `${kind} ${language}`, role);
  }),
);
LANGUAGES.forEach(({ meanings }, language) => {
  for (const [phrase, meaning] of meanings)
    if ('name' in meaning && meaning.name)
      learn(phrase, `${meaning.role === 'figure' ? 'figure' : 'quantity'} ${language}`, meaning.name);
});

/** What changes an amount. */
const CHANGES: Record<string, string> = {
  more: `more longer later higher taller wider heavier faster bigger larger greater older further extra added delay late
    mehr langer spater hoher breiter schwerer schneller grosser alter weiter tiefer dazu zusatzlich verspatung
    plus davantage retard ajoute mas retraso tarde anade suma`,
  less: `less fewer shorter earlier sooner lower smaller lighter slower younger nearer narrower
    weniger kurzer fruher niedriger kleiner leichter langsamer junger naher schmaler
    moins petit petite court courte avance lent leger menos antes corto pequeno bajo lento`,
  'times 2': 'double doubled twice doppelt doppelte verdoppelt doublee doubler deux doble duplica',
  'times 3': 'triple tripled treble thrice dreifach verdreifacht tripler triplica',
  'over 2': 'half halved halb halbe halbiert halfte moitie demi mitad medio',
  again:
    'another again back next only nochmal nochmals noch zuruck nachste nur otro otra vuelta solo encore autre retour seulement',
  both: 'both all beide beiden alle toutes tous les ambos ambas todos todas',
  instead: 'instead statt anstatt lieber plutot lugar vez',
};
for (const [saying, words] of Object.entries(CHANGES))
  for (const word of words.split(/\s+/)) learn(word, 'change', saying);

const NONE = new Map<string, string>();
const sayingsOf = (stem: string) => SAYINGS.get(stem) ?? NONE;

export const saysSomething = (stem: string) => sayingsOf(stem).size > 0;
export const saySame = (one: string, other: string) =>
  one === other || [...sayingsOf(one)].some(([table, saying]) => sayingsOf(other).get(table) === saying);
/** Either may stand in the place of the other. */
export const areRivals = (one: string, other: string) =>
  !saySame(one, other) && [...sayingsOf(one).keys()].some((table) => sayingsOf(other).has(table));

/** The same in every language. */
export const rolesOf = (stem: string) => new Set(sayingsOf(stem).values());

/** The quantities and figures that a word names, whatever its ending. */
export const namesOf = (stem: string) =>
  new Set([...sayingsOf(stem)].flatMap(([table, name]) => (/^[a-z]/.test(table) ? name : [])));
