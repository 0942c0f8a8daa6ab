import type { KeyTerm, SolveLink } from '../../../src/contract/models/solve.ts';

/** The kinds of problem, each with the encyclopaedia's page on its method. */
const PAGES = {
  arithmetic: 'Order of operations',
  fractions: 'Fraction',
  percentages: 'Percentage',
  powers: 'Exponentiation',
  roots: 'Square root',
  logarithms: 'Logarithm',
  trigonometry: 'Trigonometric functions',
  statistics: 'Average',
  divisors: 'Integer factorization',
  ratio: 'Ratio',
  rounding: 'Rounding',
  geometry: 'Geometry',
  quantities: 'Physical quantity',
  units: 'Conversion of units',
  clock: '24-hour clock',
  substances: 'Chemical equation',
  sequences: 'Sequence',
  linear: 'Linear equation',
  absolute: 'Absolute value',
  inequality: 'Linear inequality',
  formula: 'Equation solving',
  quadratic: 'Quadratic equation',
  system: 'System of linear equations',
  simplifying: 'Like terms',
  cancelling: 'Algebraic fraction',
  expanding: 'Distributive property',
  factoring: 'Factorization',
  parabola: 'Completing the square',
  lines: 'Linear function',
  integral: 'Integral',
  derivative: 'Differentiation rules',
  productRule: 'Product rule',
  quotientRule: 'Quotient rule',
  chainRule: 'Chain rule',
};

export type Topic = keyof typeof PAGES;
export const TOPICS = Object.keys(PAGES) as Topic[];

export function linkFor(topic: Topic): SolveLink {
  const title = PAGES[topic];
  return { url: `https://en.wikipedia.org/wiki/${title.replaceAll(' ', '_')}`, title, type: 'web' };
}

const GLOSSARY = {
  'absolute value': 'The distance of a number from zero: $|-5| = |5| = 5$. It is never negative.',
  'chain rule':
    "For a function inside another: differentiate the outer one, then multiply by the derivative of the inner one. $f(g(x))' = f'(g(x)) \\, g'(x)$.",
  coefficient: 'The number that a letter is multiplied by. In $5x$ it is $5$.',
  'common denominator': 'A number that every denominator divides into. Fractions can be added once they share one.',
  'common factor': 'Something that divides every term. $3x$ is a common factor of $6x^2$ and $9x$.',
  constant: 'A term without the unknown, so its value never changes.',
  denominator: 'The number below the bar of a fraction. It says into how many parts the whole is cut.',
  derivative: 'How fast a function changes at each point: the slope of its graph.',
  'difference of squares': 'One square minus another. It always factors: $a^2 - b^2 = (a - b)(a + b)$.',
  discriminant:
    'The number $b^2 - 4ac$. A quadratic equation has two real solutions if it is positive, one if it is zero and none if it is negative.',
  'distributive law': 'A factor in front of a bracket multiplies every term inside: $a(b + c) = ab + ac$.',
  elimination: 'Adding or subtracting two equations so that one unknown drops out.',
  'factor theorem': 'If a polynomial is $0$ at $x = a$, then $x - a$ is one of its factors.',
  'improper fraction': 'A fraction whose top is at least as large as its bottom, such as $\\frac{7}{4}$.',
  inequality:
    'Two sides with a sign such as $<$ between them. Dividing both by a negative number turns the sign round.',
  'like terms':
    'Terms with the same letters to the same powers, such as $3x$ and $5x$. Only these can be added into one.',
  logarithm: 'The exponent that is asked for: $\\log_{2}(8) = 3$, since $2^3 = 8$.',
  'lowest terms': 'A fraction is in lowest terms when no whole number but $1$ divides both its top and its bottom.',
  mean: 'The sum of the numbers, divided by how many there are.',
  median: 'The number in the middle, once they are in order. Half of them are below it and half above.',
  mode: 'The number that occurs most often.',
  percentage: 'A number of hundredths: $15\\%$ is $\\frac{15}{100}$.',
  power: 'Repeated multiplication: $2^3 = 2 \\times 2 \\times 2$. The small raised number is the exponent.',
  'power rule': 'The derivative of $x^n$ is $n x^{n-1}$: bring the exponent to the front, then lower it by one.',
  'prime number': 'A whole number above $1$ that only $1$ and itself divide: $2, 3, 5, 7, 11$ and so on.',
  'product rule': "The derivative of a product $uv$ is $u'v + uv'$.",
  'quadratic formula': 'The solutions of $ax^2 + bx + c = 0$ are $x = \\frac{-b \\pm \\sqrt{b^2 - 4ac}}{2a}$.',
  'quotient rule': "The derivative of $\\frac{u}{v}$ is $\\frac{u'v - uv'}{v^2}$.",
  range: 'The largest number minus the smallest. It tells how widely the numbers are spread.',
  ratio: 'How many times as large one amount is as another. $2 : 3$ means two parts to three.',
  reciprocal: 'A fraction turned upside down. The reciprocal of $\\frac{2}{3}$ is $\\frac{3}{2}$.',
  'square root': 'The number, never negative, that gives this one when multiplied by itself: $\\sqrt{49} = 7$.',
  'standard form':
    'The usual order of an equation: $ax^2 + bx + c = 0$ for a quadratic one, $ax + by = c$ for one with two unknowns.',
  substitution: 'Putting a value in the place of a letter.',
  'sum rule': 'The derivative of a sum is the sum of the derivatives of its terms.',
  trinomial: 'A sum of three terms, such as $x^2 + 5x + 6$.',
  unknown: 'The letter whose value is asked for.',
  'zero product rule': 'A product is zero only if at least one of its factors is zero.',
};

/** The terms that occur in the texts. "power" doesn't count where it is only a part of "power rule". */
export function keyTermsIn(texts: string[]): KeyTerm[] {
  const longestFirst = Object.keys(GLOSSARY).sort((a, b) => b.length - a.length);
  const found = texts
    .join('\n')
    .toLowerCase()
    .match(new RegExp(`\\b(?:${longestFirst.join('|')})\\b`, 'g'));
  return [...new Set(found)].map((term) => ({ term, definition: GLOSSARY[term as keyof typeof GLOSSARY] }));
}
