// What the substance of a question weighs, where the question leaves that to the periodic table.
import { formulaNamed } from '../../../ground/language/substances.ts';
import { molarMassOf, withoutMasses } from './masses.ts';
import { formulaOf } from './readSubstances.ts';

const LONGEST_NAME = 3;

/** What is inside a substance is counted otherwise. */
const PARTS = /(?<!\p{L})(?:at[oó]m|[eé]l[eé][ck]tr|prot|neutr|ion|mol[eé][kc][uü]l)/iu;

/** "How many moles are in 36 g of water?", with the molar mass of water. */
export function withMolarMass(question: string): string | undefined {
  const { rest, masses } = withoutMasses(question.normalize('NFKC').trim());
  const isAboutBoth =
    /\d ?(?:[km]?g|moles?|mol)(?![\p{L}/])/u.test(rest) && /(?<!\p{L})mol(?:es?)?(?!\p{L})/iu.test(rest);
  if (!isAboutBoth || /g ?\/ ?mol/.test(rest) || PARTS.test(rest)) return undefined;
  const words = rest.split(/[\s,.;:?!()']+/).filter(Boolean);
  const phrases = words.flatMap((_, at) =>
    Array.from({ length: LONGEST_NAME }, (__, more) => words.slice(at, at + more + 1).join(' ')),
  );
  const [formula, another] = new Set(phrases.flatMap((name) => formulaNamed(name) ?? formulaOf(name) ?? []));
  if (!formula || another || !formulaOf(formula)) return undefined;
  const mass = molarMassOf(formula, masses);
  return `${rest} ; M = ${mass.top}/${mass.bottom} g/mol`;
}
