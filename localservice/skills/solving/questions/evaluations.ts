import { lettersOf, substitute } from '../notation/expression.ts';
import { parse } from '../notation/parse.ts';
import { inline, texOf } from '../notation/tex.ts';
import type { Problem } from '../problem.ts';
import { readExpression } from './formulas.ts';

const NUMBER = String.raw`-?\d+(?:\.\d+)?(?:/\d+)?`;
const VALUE = String.raw`[a-z] ?= ?${NUMBER}`;
const VALUES = String.raw`(${VALUE}(?:(?:,| and|, and) ${VALUE})*)`;
const FIND = String.raw`(?:find|calculate|compute|work out|evaluate|what is|what's|determine)(?: the value of)?`;

const QUESTIONS = [
  // "S = 6a - 2b. Find S when a = 5 and b = 3"
  new RegExp(
    String.raw`^(?:if )?(?<formula>(?<name>[a-z]) ?= ?.+?)[.,;]? ${FIND} \k<name>,? (?:when|if|for|given(?: that)?) (?<values>${VALUES})$`,
    'i',
  ),
  new RegExp(String.raw`^(?<formula>.+?),? (?:when|if|for|where|with|at|given(?: that)?) (?<values>${VALUES})$`, 'i'),
  new RegExp(
    String.raw`^(?:if|when|given(?: that)?|let|for) (?<values>${VALUES})[,;.]?(?: then)? ${FIND} (?<formula>.+)$`,
    'i',
  ),
];
const FUNCTIONS = [
  new RegExp(
    String.raw`^(?:(?:if|given|let) )?(?<name>[fgh])\((?<letter>[a-z])\) ?= ?(?<formula>.+?)[,;.]? (?:then )?(?:${FIND} )?\k<name>\((?<value>${NUMBER})\)$`,
    'i',
  ),
  new RegExp(
    String.raw`^(?<name>[fgh])\((?<value>${NUMBER})\),? (?:if|when|for|given(?: that)?) \k<name>\((?<letter>[a-z])\) ?= ?(?<formula>.+)$`,
    'i',
  ),
];

/** "2x + 1 when x = 3", "If x = 3, find 2x + 1" and "f(x) = 2x + 1, find f(3)", with the values put in. */
export function evaluationFor(text: string): Problem | undefined {
  const asked = [...QUESTIONS, ...FUNCTIONS].map((question) => question.exec(text)?.groups).find(Boolean);
  if (!asked) return undefined;
  const { formula = '', values = `${asked.letter} = ${asked.value}` } = asked;
  const given = values
    .split(/(?:,| and|, and) (?=[a-z] ?=)/i)
    .map((each) => each.split('=').map((part) => part.trim()));
  const numbers = Object.fromEntries(given.map(([letter = '', number = '']) => [letter, parse(number)]));

  const [left = '', right, more] = formula.split('=');
  // "y = 2x + 1" is a name for the value.
  if (more !== undefined || (right !== undefined && !/^\s*[a-z]\s*$/i.test(left))) return undefined;
  const written = readExpression(right ?? left, { isFormula: true });
  const expression = substitute(written, numbers);
  if (lettersOf(expression).length > 0 || lettersOf(written).length === 0) return undefined;
  const places = Object.entries(numbers).map(([letter, number]) => inline(`${letter} = ${texOf(number)}`));
  return { task: 'calculate', expression, rule: `Put ${places.join(' and ')} into ${inline(texOf(written))}.` };
}
