const GREEK = new Map(
  `alpha α; beta β; gamma γ; delta δ; epsilon ε; varepsilon ε; eta η; theta θ; kappa κ; lambda λ; mu μ; nu ν; rho ρ; sigma σ;
  tau τ; phi φ; varphi φ; chi χ; psi ψ; omega ω; Delta Δ; Omega Ω; Phi Φ`
    .split(';')
    .map((pair) => pair.trim().split(' ') as [string, string]),
);
const GREEK_NAME = new RegExp(
  `\\\\(?:${[...GREEK.keys()].join('|')})(?![a-z])|\\b(?:rho|eta|tau|phi|psi)\\b|\\p{L}{4,}`,
  'gu',
);

/** "E_k", "m₁", "Δt", "ρ" and "mass". What the algebra knows by name is none of them. */
const NAME =
  /(?<!lo)[a-zα-ωΔΩΦ](?<!π)(?:_\{[^{}]*\}|_[a-z0-9]+|[₀-₉]+|\d+)|Δ ?[a-z]|[α-ωΔΩΦ](?<!π)|(?<![\\\p{L}])(?!(?:sqrt|cbrt)\b)\p{L}{4,}/giu;

const bareName = (name: string) =>
  name
    .replace(/[\s_{}]/g, '')
    .normalize('NFKC')
    .toLowerCase();
const namesIn = (formula: string) => (formula.match(NAME) ?? []).map(bareName);

/** "Mm" stands for "m₁m₂". */
function withNumbers(typed: string, model: string) {
  const letter = /([a-z])(?:_\{?1|₁)/.exec(model)?.[1] ?? '';
  const [large, small] = [letter.toUpperCase(), letter];
  if (!letter || /[₁₂]|\p{L}_?\{?[12]/u.test(typed) || !typed.includes(large) || !typed.includes(small)) return typed;
  return typed.replace(/\p{L}{4,}|\p{L}/gu, (name) =>
    name === large ? `${small}_1 ` : name === small ? `${small}_2 ` : name,
  );
}

/**
 * The algebra knows letters only, so names become letters: the one that a name begins with, or a letter of their own
 * for those that stand in both formulas and for those that begin alike.
 */
export function withLettersForNames(...formulas: [string, string]): [string, string] {
  const [model, typed] = formulas;
  const written = [model, withNumbers(typed, model)].map((formula) =>
    formula.replace(GREEK_NAME, (name) => GREEK.get(name.replace('\\', '')) ?? name),
  );
  const names = written.map((formula) => new Set(namesIn(formula)));
  const isOwn = (name: string) =>
    !/^[a-z]/.test(name) ||
    names.every((each) => each.has(name)) ||
    names.some((each) => each.has(name) && [...each].some((other) => other !== name && other[0] === name[0]));
  const free = [...'kqwzjyxuhgfdsbcnmrtvalpio'].filter((letter) => !written.join(' ').toLowerCase().includes(letter));
  const letters = new Map(
    [...names[0]!.union(names[1]!)].filter(isOwn).map((name, index) => [name, free[index] ?? '?']),
  );

  return written.map((formula) =>
    formula.replace(NAME, (name, ...rest) => {
      const own = letters.get(bareName(name));
      if (own) return ` ${own} `;
      const [letter = '', digits] = /^[a-z](\d+)$/i.exec(name) ? [name[0], name.slice(1)] : [name[0]];
      // "x1 =" names a solution, while "r2" has lost the sign of its power.
      const [position, whole] = rest as [number, string];
      const isResult = /^\s*=/.test(whole.slice(position + name.length));
      return ` ${letter}${digits && !isResult ? `^${digits}` : ''} `;
    }),
  ) as [string, string];
}
