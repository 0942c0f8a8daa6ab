// What a word says to those who read questions, in whichever language: "left" and "leaves" say the same, "rises" and "falls" one of
// two things that a story can say.
import { LANGUAGES } from '../../quantities/vocabulary.ts';
import { fold } from '../../quantities/written.ts';
import { KINDS } from '../../stories/readStory.ts';
import type { Text } from './text.ts';
import { stemOf, type Word } from './words.ts';

/** They say too little to be the same. */
const VAGUE = new Set(
  'skip the whose who one if and then other now ask for in at of with to as by have do does need make stop'.split(' '),
);

/** By its stem, the tables in which a word stands, each with what it says there. */
const SAYINGS = new Map<string, Map<string, string>>();

/** "How far" and "combien de temps" ask for one thing each. */
const ASKS = new Set('long when far percentage old dear future chance'.split(' '));
/** In whole words, for what a slip may only look like. */
const TELLING = new Set<string>();
const ASKING = new Map<string, Set<string>>();

function learn(phrase: string, table: string, saying: string) {
  const word = fold(phrase);
  if (word.includes(' ') && ASKS.has(saying)) ASKING.set(word, (ASKING.get(word) ?? new Set()).add(saying));
  if (word.includes(' ') || word.length < 2) return;
  TELLING.add(word);
  const sayings = SAYINGS.get(stemOf(word)) ?? new Map<string, string>();
  SAYINGS.set(stemOf(word), sayings.set(table, saying));
}

const COUNTED = /(?<!\p{L})(?:how many|wie ?viele?|combien d[e']|cu[aá]nt[oa]s|cb de) ?(\p{L}{3,})/giu;
/** "How many eggs" */
export const countedIn = ({ text }: Text) =>
  new Set(Array.from(text.matchAll(COUNTED), ([, word = '']) => stemOf(word)));

/** What a text asks for, as far as that is known. */
export function askedIn({ words }: Text): Set<string> {
  const text = ` ${words.map((word) => fold(word.text)).join(' ')} `;
  return new Set([...ASKING].flatMap(([phrase, asks]) => (text.includes(` ${phrase} `) ? [...asks] : [])));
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

/** What is to be done, or asked, in whole words: "länger" isn't "lange". */
const WISHES: Record<string, string> = {
  more: `more longer later higher taller wider heavier faster quicker bigger larger greater older further deeper extra added delay late
    mehr langer spater hoher breiter schwerer schneller grosser alter weiter tiefer dazu zusatzlich verspatung teurer
    plus davantage retard ajoute cher mas retraso tarde anade suma mayor`,
  less: `less fewer shorter earlier sooner lower smaller lighter slower younger nearer narrower cheaper
    weniger kurzer fruher niedriger kleiner leichter langsamer junger naher schmaler billiger gunstiger
    moins petit petite court courte avance lent leger menos antes corto corta pequeno pequena bajo lento menor`,
  'times 2':
    'double doubled doubles twice doppelt doppelte doppelten doppelter verdoppelt doublee doubler deux doble duplica',
  'times 3': 'triple tripled treble thrice dreifach dreifache verdreifacht tripler triplica',
  'over 2': 'half halved halves halb halbe halben halber halbes halbiert halfte moitie demi demie mitad medio',
  again: `another again back next only nochmal nochmals noch zuruck nachste nachsten nur otro otra vuelta solo
    encore autre retour seulement`,
  both: 'both all beide beiden alle alles toutes tous les ambos ambas todos todas todo tout',
  instead: 'instead statt anstatt lieber plutot lugar vez place lieu not nicht nich',
  'ask mean': 'mean average avg mittelwert durchschnitt schnitt media promedio moyenne',
  'ask median': 'median zentralwert mediana mediane',
  'ask mode': 'mode modus modalwert moda',
  'ask range': 'range spannweite rango recorrido etendue',
  'ask greatest common divisor': 'gcd gcf hcf greatest highest divisor factor ggt teiler mcd maximo pgcd diviseur',
  'ask least common multiple': 'lcm least lowest multiple kgv vielfache vielfaches mcm minimo multiplo ppcm',
  'ask second': 'second 2nd twice again zweite zweimal nochmal segunda otra vez seconde deuxieme encore',
  'ask formula': 'nth formula rule formel regel allgemein allgemeine termino general formule terme',
  'ask sum': 'sum add added total together summe addiert zusammen suma sumados somme additionne',
  'sign +': '+ plus add adding added addition addiert addieren addiere mas sumo suma sumar sumando ajoute additionne',
  'sign -': `- minus subtract subtracting subtracted away abziehen subtrahieren subtrahiere subtrahiert menos resto resta restar
    restando moins soustrait soustraire soustraction enleve`,
  'sign ·': `· * × times multiply multiplying multiplied mal multiplizieren multipliziere multipliziert por multiplico multiplica
    multiplicar multiplicado fois multiplie multiplier`,
  'sign :': `: ÷ divide divided dividing over durch geteilt teilen teile dividieren dividiere dividiert entre divido dividir dividido
    divise diviser`,
  'sign <': '< less smaller under below kleiner weniger menor inferieur petit moins',
  'sign >': '> greater bigger larger more over above grosser mehr mayor superieur grand plus',
  'sign ≤': '≤',
  'sign ≥': '≥',
};
const WISHED = new Map<string, Set<string>>();
for (const [wish, words] of Object.entries(WISHES))
  for (const word of words.split(/\s+/)) WISHED.set(word, (WISHED.get(word) ?? new Set()).add(wish));

const NOTHING: ReadonlySet<string> = new Set();
export const wishesOf = ({ text }: Word) => WISHED.get(fold(text)) ?? NOTHING;
export const wishesFor = ({ words }: Text, wish: string) => words.some((word) => wishesOf(word).has(wish));

const NONE = new Map<string, string>();
const sayingsOf = (stem: string) => SAYINGS.get(stem) ?? NONE;

export const saysSomething = ({ text }: Word) => TELLING.has(fold(text));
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
