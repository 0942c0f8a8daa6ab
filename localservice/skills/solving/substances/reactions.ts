import { atomsIn } from './formula.ts';

const ARROW = /<?[-=–]+>|[→⟶⇌⇒=]|\\(?:to|rightarrow|rightleftharpoons)(?![a-z])/;
const PART = /^(\d*)\s*([A-Z][A-Za-z\d()]*?)(\^?\d*[-+−])?(?:\((?:s|l|g|aq)\))?$/;

const plain = (text: string) =>
  text
    .normalize('NFKC')
    .replace(/\$|\\(?:text|mathrm|ce)(?=\s*\{)|[_{}]/g, '')
    .trim()
    .replace(/\.$/, '');

type Amounts = Map<string, number>;

/** What reacts, or what comes of it: "2H2 + O2" is two of "H2" and one of "O2". */
function amountsIn(side: string): Amounts | undefined {
  const amounts: Amounts = new Map();
  for (const part of side.split(/\s+\+\s+|\+(?=\s*\d*[A-Z])/)) {
    const [, factor, formula = '', charge = ''] = PART.exec(part.trim()) ?? [];
    if (!atomsIn(formula)) return undefined;
    amounts.set(formula + charge, Number(factor || 1));
  }
  return amounts;
}

function reactionIn(text: string): [Amounts, Amounts] | undefined {
  const [before, after, more] = plain(text).split(ARROW).map(amountsIn);
  return before && after && !more ? [before, after] : undefined;
}

/** Whether two equations tell of one reaction, in whatever order. Nothing, if one of them isn't an equation. */
export function sameReaction(model: string, typed: string): boolean | undefined {
  const [wanted, given] = [reactionIn(model), reactionIn(typed)];
  if (!wanted || !given) return undefined;
  const ratios = wanted.flatMap((side, index) =>
    [...side].map(([formula, amount]) => (given[index]!.get(formula) ?? 0) / amount),
  );
  return (
    wanted.every((side, index) => side.size === given[index]!.size) && ratios[0]! > 0 && new Set(ratios).size === 1
  );
}

/** "SO₄²⁻", "SO4^2-" and "SO4-2" */
const chargeOf = (signs: string) =>
  signs
    .replace('^', '')
    .replace('−', '-')
    .replace(/^([-+])(\d)$/, '$2$1')
    .replace(/^1(?=\D)/, '');

/** Whether two chemical formulas name one substance: "CO" isn't "CO₂". Nothing, if one of them is none. */
export function sameSubstance(model: string, typed: string): boolean | undefined {
  const [wanted, given] = [model, typed].map((text) => {
    const [, formula = '', charge = ''] = /^([A-Z][A-Za-z\d()]*?)(\^?\d*[-−+]|[-−+]\d)?$/.exec(plain(text)) ?? [];
    const atoms = atomsIn(formula);
    return atoms && [...atoms, chargeOf(charge)].map(String).sort().join(' ');
  });
  // "WHO" would be one of tungsten, hydrogen and oxygen.
  const isFormula = /[^\p{L}]/u.test(plain(model));
  return wanted && given && isFormula ? wanted === given : undefined;
}
