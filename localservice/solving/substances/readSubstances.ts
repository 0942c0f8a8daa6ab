import type { Problem } from '../problem.ts';
import { atomsIn } from './formula.ts';

const ARROW = /\s*(?:->|-->|→|⟶|=>|⇒|\\rightarrow|\\to|=|⇌)\s*/;
const BALANCE =
  /^(?:(?:please )?(?:balance|complete and balance)(?: the)?(?: following)?(?: chemical)?(?: equation)?:?|gleiche(?: die)?(?: gleichung)?(?: aus)?:?)\s+(.+?)(?: aus)?$/i;
const MOLAR_MASS =
  /^(?:(?:what is|whats|what's|find|calculate|work out|was ist|berechne) )?(?:the |die )?(?:molar mass|molecular weight|molecular mass|formula mass|molare masse|molmasse)(?: of| von)?:? ([A-Z][A-Za-z\d()]*)$/i;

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
  const text = plain(question);
  const formula = MOLAR_MASS.exec(text)?.[1];
  if (formula) return atomsIn(formula) ? { task: 'molarMass', formula } : undefined;

  const asked = BALANCE.exec(text)?.[1];
  const equation = asked ?? (/->|→|⟶/.test(text) ? text : undefined);
  const [left, right, more] = equation?.split(ARROW).map((side) => side.split(/\s*\+\s*/).map(withoutFactor)) ?? [];
  if (!left || !right || more || ![...left, ...right].every(atomsIn)) return undefined;
  return { task: 'balance', left, right };
}
