import type { Sum } from './leadIns.ts';
import { unitNamed, unitTex } from './units.ts';

type Sizes = Record<string, string>;
type Formula = { needs: string[]; sum: (sizes: Sizes) => string; rule: string; power: 1 | 2 | 3 };

const formula = (needs: string, power: 1 | 2 | 3, rule: string, sum: (sizes: Sizes) => string): Formula => ({
  needs: needs.split(' '),
  sum,
  rule,
  power,
});

const FORMULAS: Record<string, Formula> = {
  'area square': formula('side', 2, 'The area of a square is its side squared.', ({ side }) => `${side}^2`),
  'perimeter square': formula('side', 1, 'The four sides of a square are equal.', ({ side }) => `4 * ${side}`),
  'area rectangle': formula(
    'length width',
    2,
    'The area of a rectangle is its length times its width.',
    ({ length, width }) => `${length} * ${width}`,
  ),
  'perimeter rectangle': formula(
    'length width',
    1,
    'A rectangle has two sides of each length.',
    ({ length, width }) => `2 * (${length} + ${width})`,
  ),
  'area triangle': formula(
    'base height',
    2,
    'The area of a triangle is half its base times its height.',
    ({ base, height }) => `1/2 * ${base} * ${height}`,
  ),
  'area parallelogram': formula(
    'base height',
    2,
    'The area of a parallelogram is its base times its height.',
    ({ base, height }) => `${base} * ${height}`,
  ),
  'area trapezoid': formula(
    'side other height',
    2,
    'The area of a trapezoid is the mean of its parallel sides times its height.',
    ({ side, other, height }) => `(${side} + ${other})/2 * ${height}`,
  ),
  'area circle': formula('radius', 2, 'The area of a circle is $\\pi r^2$.', ({ radius }) => `pi * ${radius}^2`),
  'circumference circle': formula(
    'radius',
    1,
    'The circumference of a circle is $2\\pi r$.',
    ({ radius }) => `2 * pi * ${radius}`,
  ),
  'volume cube': formula('side', 3, 'The volume of a cube is its edge cubed.', ({ side }) => `${side}^3`),
  'surface area cube': formula('side', 2, 'A cube has six equal faces.', ({ side }) => `6 * ${side}^2`),
  'volume cuboid': formula(
    'length width height',
    3,
    'The volume of a cuboid is its length times its width times its height.',
    ({ length, width, height }) => `${length} * ${width} * ${height}`,
  ),
  'volume cylinder': formula(
    'radius height',
    3,
    'The volume of a cylinder is the area of its base, $\\pi r^2$, times its height.',
    ({ radius, height }) => `pi * ${radius}^2 * ${height}`,
  ),
  'volume cone': formula(
    'radius height',
    3,
    'The volume of a cone is a third of that of a cylinder: $\\frac{1}{3}\\pi r^2 h$.',
    ({ radius, height }) => `1/3 * pi * ${radius}^2 * ${height}`,
  ),
  'volume sphere': formula(
    'radius',
    3,
    'The volume of a sphere is $\\frac{4}{3}\\pi r^3$.',
    ({ radius }) => `4/3 * pi * ${radius}^3`,
  ),
  'surface area sphere': formula(
    'radius',
    2,
    'The surface area of a sphere is $4\\pi r^2$.',
    ({ radius }) => `4 * pi * ${radius}^2`,
  ),
  'hypotenuse triangle': formula(
    'leg other',
    1,
    "By Pythagoras' theorem, the square of the hypotenuse is the sum of the squares of the legs.",
    ({ leg, other }) => `sqrt(${leg}^2 + ${other}^2)`,
  ),
};

const SAME_SHAPE: Record<string, string> = { box: 'cuboid', ball: 'sphere', trapezium: 'trapezoid' };
const SAME_SIZE: Record<string, string> = { edge: 'side', r: 'radius', breadth: 'width' };
/** What "with sides 3 and 4" or "3 by 4" means, where nothing else is called so. */
const IN_ORDER: Record<string, string[]> = {
  square: ['side'],
  cube: ['side'],
  rectangle: ['length', 'width'],
  trapezoid: ['side', 'other'],
  cuboid: ['length', 'width', 'height'],
};

const SHAPES =
  'square|rectangle|triangle|parallelogram|trapezoid|trapezium|circle|cube|cuboid|box|cylinder|cone|sphere|ball';
const QUESTION = new RegExp(
  String.raw`^(?:the )?(area|perimeter|circumference|volume|surface area|hypotenuse) of (.*?)\b(${SHAPES})\b(.*)$`,
);
const STORY = new RegExp(
  String.raw`^(an? (?:${SHAPES})) (?:has|with|is) (.*?)[.,]? (?:what is|find|calculate|work out) (?:its|the) (area|perimeter|circumference|volume|surface area)$`,
);
const FILLER = /^(?:with|an?|the|of|whose|is|are|has|having|that|and|by|x|long|right|angled|parallel|[-,=:])$/;
const NAME = /^(?:base|height|radius|diameter|length|width|breadth|side|edge|sides|bases|legs|r)$/;

/** "The area of a triangle with base 4 cm and height 6 cm", or "A triangle has … . What is its area?" */
export function measurementFor(text: string): Sum | undefined {
  const question = text.toLowerCase().replace(STORY, '$3 of $1 $2');
  const [, quantity = '', before = '', called = '', after = ''] = QUESTION.exec(question) ?? [];
  const shape = SAME_SHAPE[called] ?? called;
  const known = FORMULAS[`${quantity} ${shape}`];
  const read = known && sizesIn(`${before} ${after}`.replace('side length', 'side'));
  if (!read) return undefined;

  const inOrder = quantity === 'hypotenuse' ? known.needs : (IN_ORDER[shape] ?? []);
  const sizes = { ...read.named };
  for (const [index, size] of read.unnamed.entries()) sizes[inOrder[index] ?? ''] = size;
  if (known.needs.includes('radius') && sizes.diameter) {
    sizes.radius = `(${sizes.diameter}/2)`;
    delete sizes.diameter;
  }
  const isComplete = known.needs.every((name) => sizes[name]) && Object.keys(sizes).length === known.needs.length;
  if (!isComplete) return undefined;
  return { sum: known.sum(sizes), rule: known.rule, unit: read.unit && `\\,${unitTex(read.unit, known.power)}` };
}

/** Nothing, if a word is left over or the units differ. */
function sizesIn(details: string) {
  const [named, unnamed, units]: [Sizes, string[], Set<string>] = [{}, [], new Set()];
  const words = details.match(/\d+(?:\.\d+)?|[a-z]+|\S/g) ?? [];
  let name: string | undefined;
  for (const [index, word] of words.entries()) {
    const isUnit = /^\d/.test(words[index - 1] ?? '') && unitNamed(word)?.kind === 'length';
    if (isUnit) units.add(word);
    else if (/^\d/.test(word)) {
      if (name) named[name] = word;
      else unnamed.push(word);
      name = undefined;
    } else if (NAME.test(word)) {
      const isPlural = word === 'sides' || word === 'bases' || word === 'legs';
      name = isPlural ? undefined : (SAME_SIZE[word] ?? word);
    } else if (!FILLER.test(word)) return undefined;
  }
  const [unit, another] = [...units].map((each) => unitNamed(each)?.name);
  return name || another ? undefined : { named, unnamed, unit };
}
