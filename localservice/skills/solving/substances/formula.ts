// Chemical formulas, such as "Ca(OH)2", and the atoms in them.

/** In g/mol. Where an element has no stable form, there is no such number. */
const MASSES: Record<string, string> = Object.fromEntries(
  `H 1.008, He 4.0026, Li 6.94, Be 9.0122, B 10.81, C 12.011, N 14.007, O 15.999, F 18.998, Ne 20.180, Na 22.990,
  Mg 24.305, Al 26.982, Si 28.085, P 30.974, S 32.06, Cl 35.45, Ar 39.95, K 39.098, Ca 40.078, Sc 44.956, Ti 47.867,
  V 50.942, Cr 51.996, Mn 54.938, Fe 55.845, Co 58.933, Ni 58.693, Cu 63.546, Zn 65.38, Ga 69.723, Ge 72.630, As 74.922,
  Se 78.971, Br 79.904, Kr 83.798, Rb 85.468, Sr 87.62, Y 88.906, Zr 91.224, Nb 92.906, Mo 95.95, Ru 101.07, Rh 102.91,
  Pd 106.42, Ag 107.87, Cd 112.41, In 114.82, Sn 118.71, Sb 121.76, Te 127.60, I 126.90, Xe 131.29, Cs 132.91, Ba 137.33,
  La 138.91, Ce 140.12, W 183.84, Os 190.23, Ir 192.22, Pt 195.08, Au 196.97, Hg 200.59, Tl 204.38, Pb 207.2, Bi 208.98,
  Th 232.04, U 238.03`
    .split(',')
    .map((pair) => pair.trim().split(' ') as [string, string]),
);

export const massOf = (element: string) => MASSES[element] ?? '';

/** How many atoms of each element it has. */
export type Atoms = Map<string, number>;

const TOKEN = /([A-Z][a-z]?)(\d*)|(\()|\)(\d*)/y;

/** Nothing, if it isn't one of known elements. Charges and water of crystallisation are left to others. */
export function atomsIn(formula: string): Atoms | undefined {
  const groups: Atoms[] = [new Map<string, number>()];
  const add = (element: string, count: number) => {
    const group = groups.at(-1);
    group?.set(element, (group.get(element) ?? 0) + count);
  };
  TOKEN.lastIndex = 0;
  for (let end = 0; end < formula.length; end = TOKEN.lastIndex) {
    const [all, element, count, opening, times] = TOKEN.exec(formula) ?? [];
    if (all === undefined) return undefined;
    if (element) {
      if (!MASSES[element] || count === '0') return undefined;
      add(element, Number(count || 1));
    } else if (opening) groups.push(new Map<string, number>());
    else {
      const inner = groups.pop();
      if (!inner || groups.length === 0) return undefined;
      for (const [each, number] of inner) add(each, number * Number(times || 1));
    }
  }
  const [atoms, open] = groups;
  return atoms && !open && atoms.size > 0 ? atoms : undefined;
}

/** "H_2O" in upright letters. */
export const formulaTex = (formula: string) =>
  formula.replace(/[A-Za-z()]+/g, (letters) => `\\text{${letters}}`).replace(/(?<=\})\d+/g, (count) => `_{${count}}`);
