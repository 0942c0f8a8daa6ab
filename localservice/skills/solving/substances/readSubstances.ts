import { formulaNamed, isSameSubstance } from '../../../ground/language/substances.ts';
import type { Problem } from '../problem.ts';
import { atomsIn } from './formula.ts';
import { withoutMasses } from './masses.ts';

const ARROW = /\s*(?:->|-->|→|⟶|=>|⇒|\\rightarrow|\\to|=|⇌)\s*/;
const BALANCE =
  /^(?:(?:please )?(?:balance|complete and balance)(?: the)?(?: following)?(?: chemical)?(?: equation)?:?|gleiche(?: die)?(?: gleichung)?(?: aus)?:?)\s+(.+?)(?: aus)?$/i;
const MASS = [
  '(?:relative )?(?:molar|molecular|formula) (?:mass|weight)',
  'molare[rn]? masse|mol(?:ekül|ekular)?masse',
  'masse molaire(?: mol[eé]culaire)?',
  'masa molar|(?:masa|peso) molecular',
].join('|');
const FIND = [
  "(?:what is|what's|whats|find|calculate|work out|determine)(?: the)?",
  '(?:wie groß ist|wie lautet|was ist|(?:be(?:rechn|stimm)|ermittl)en?(?: sie)?)(?: die)?|welche',
  '(?:quelle est|(?:calcul|d[eé]termin|trouv)e[rz]?)(?: la)?',
  'cu[aá]l es(?: la| el)?|(?:calcula|halla|determina)(?: la| el)?',
].join('|');
const MOLAR_MASS = new RegExp(
  String.raw`^¿?(?:(?:${FIND}) )?(?:the |die |la |el )?(?:${MASS})(?: M)?(?: (?:of|von|hat|del?|du))?:? ?(?:(?:de )?(?:l'|la |el |le |d'))?(.+?)(?: (?:in|en) g/mol)?$`,
  'iu',
);

/** "Water (H2O)", "water, H2O" or "H2O (water)" */
const NAMED = /^(.+?)(?: \((.+)\)|,? (\S+))$/;

/** A name alone tells the formula of a compound. Of "oxygen", it may be the atom or the gas. */
export function formulaOf(substance: string): string | undefined {
  const [, first = substance, ...others] = NAMED.exec(substance) ?? [];
  const pair = [first, ...others].flatMap((part) => part ?? []);
  const written = pair.find((part) => atomsIn(part));
  const name = written ? pair.find((part) => part !== written) : substance;
  const known = name && formulaNamed(name);
  if (written)
    return !name || (known ? isSameSubstance(name, written) : /^\p{L}{3}[\p{L} -]*$/u.test(name)) ? written : undefined;
  return known && (atomsIn(known)?.size ?? 0) > 1 ? known : undefined;
}

const plain = (text: string) =>
  text
    .trim()
    .replace(/[₀-₉]/g, (digit) => digit.normalize('NFKC'))
    .replace(/\$|_|\\(?:text|mathrm|ce)(?=\{)|[{}]/g, '')
    .replace(/\s+/g, ' ')
    .replace(/[?.!]$/, '')
    .trim();

/** What already stands in front of a formula is a part of the answer, right or wrong. */
const withoutFactor = (side: string) => side.trim().replace(/^\d+ ?(?=[A-Z(])/, '');

/** "Balance H2 + O2 -> H2O" or "molar mass of CO2". Without a word, only an arrow tells that it isn't algebra. */
export function substanceProblemFor(question: string): Problem | undefined {
  const { rest, masses } = withoutMasses(plain(question));
  const text = plain(rest);
  const substance = MOLAR_MASS.exec(text)?.[1];
  if (substance) {
    const formula = formulaOf(substance);
    return formula ? { task: 'molarMass', formula, masses } : undefined;
  }

  const asked = BALANCE.exec(text)?.[1];
  const equation = asked ?? (/->|→|⟶/.test(text) ? text : undefined);
  const [left, right, more] = equation?.split(ARROW).map((side) => side.split(/\s*\+\s*/).map(withoutFactor)) ?? [];
  if (!left || !right || more || ![...left, ...right].every(atomsIn)) return undefined;
  return { task: 'balance', left, right };
}
