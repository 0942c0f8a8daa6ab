import type { NumberForm, QuadraticMethod } from '../problem.ts';

/** What the words around a formula ask for. Without a task, the formula itself must tell. */
export type Request = {
  task?: 'solve' | 'calculate' | 'simplify' | 'expand' | 'factor' | 'differentiate';
  letter?: string;
  form?: NumberForm;
  method?: QuadraticMethod;
};

/** What a question in words asks to be worked out. `rule` says why. */
export type Sum = { sum: string; rule?: string; form?: NumberForm; unit?: string };

const pattern = (source: string) => new RegExp(source.replaceAll(' ', String.raw`\s+`), 'i');

const POLITE_START =
  /^(?:(?:hi|hello|hey|please|pls|plz|now|and|also|what if it (?:was|were|is)|(?:can|could) (?:you|u|someone|anyone)|(?:i )?need help with(?: my)?|help(?: me)?(?: with)?|(?:what(?:'?s| is) )?the answer to|how (?:do|would|can|to)(?: (?:i|you|we))?|homework|hw|question|problem)\b[\s,!:]*)+/i;
const POLITE_END =
  /(?:[\s,.;]+(?:please|pls|plz|thanks|thank you(?: (?:so|very) much)?|thx|(?:and )?(?:show|explain) (?:me )?(?:all )?(?:the |your |each )?(?:work(?:ing)?|steps?)|(?:and )?check your (?:answer|solution)s?|step by step|(?<=fraction )in (?:its )?(?:simplest|lowest) (?:form|terms)|[([]\d+ ?(?:marks?|points?|pts?|punkte?|puntos?|p\.?)[)\]]))+$/i;

const FIND = String.raw`(?:find|calculate|compute|determine|work out|write down|state|wh?at(?:'?s| is))`;
const THING = String.raw`(?:equations?|expressions?|functions?|fractions?|brackets|problems?|inequalit(?:y|ies)|system(?: of(?: linear)? equations)?)`;
const OBJECT = String.raw`(?: (?:the following|each of the following|the|this|these|each)\b)?(?: (?:linear|quadratic|simultaneous)\b)?(?: ${THING}\b)?`;
const LETTER = String.raw`(?<letter>[a-z])\b`;
const UNKNOWNS = String.raw`(?:[a-z](?: and |\s*,\s*)[a-z](?=\s*[:.]|$)|${LETTER})`;
const RESPECT = String.raw`(?:with respect to|w\.?r\.?t\.?) ${LETTER}`;
const ZEROS = '(?:roots|zeroe?s)';
const FULLY = '(?: (?:fully|completely))?';

/** The first that fits is taken. */
const STARTS: [RegExp, Request['task']][] = [
  [pattern(String.raw`^(?:${FIND} )?(?:the )?(?:first )?derivative(?: of)?${OBJECT}`), 'differentiate'],
  [pattern(String.raw`^differentiate${OBJECT}(?: ${RESPECT})?`), 'differentiate'],
  [pattern(String.raw`^${FIND} (?:dy/d${LETTER}|f'\(x\)|y')(?: (?:if|for|when|given))?`), 'differentiate'],
  [pattern(String.raw`^(?:${FIND} )?d/d(?<letter>[a-z])(?: of\b)?`), 'differentiate'],
  [pattern(String.raw`^solve${OBJECT}(?: for ${UNKNOWNS}(?: in\b| if\b)?)?`), 'solve'],
  [
    pattern(String.raw`^(?:${FIND}|what are) (?:all )?(?:the )?(?:real )?(?:${ZEROS}|solutions?) (?:of|to)${OBJECT}`),
    'solve',
  ],
  [pattern(String.raw`^for (?:which|what) (?:values? of )?${LETTER} is`), 'solve'],
  [pattern(String.raw`^make ${LETTER} the subject(?: of(?: the (?:formula|equation))?)?`), 'solve'],
  [pattern(String.raw`^(?:rearrange|transpose)${OBJECT}`), 'solve'],
  [pattern(String.raw`^rationali[sz]e(?: the denominators?)?(?: of| in)?${OBJECT}`), 'calculate'],
  [
    pattern(
      String.raw`^${FIND} (?:the values? of )?${UNKNOWNS}(?:,? (?:if|when|in|given(?: that)?|such that)\b|\s*(?=[:,?]|$)|(?= [\da-z(][^=]*=))`,
    ),
    'solve',
  ],
  [pattern(String.raw`^(?:expand(?: and simplify)?|multiply out)${FULLY}${OBJECT}`), 'expand'],
  [pattern(String.raw`^(?:fully )?factor(?:i[sz]e)?\b${FULLY}${OBJECT}`), 'factor'],
  [
    pattern(String.raw`^(?:simplify|reduce|combine like terms(?: in)?|collect like terms(?: in)?)${FULLY}${OBJECT}`),
    'simplify',
  ],
  [
    pattern(
      String.raw`^(?:${FIND}|evaluate|how much is|(?:what|how) about)(?: the (?:exact )?value of)?(?! the (?:square|cube))${OBJECT}`,
    ),
    'calculate',
  ],
  [
    pattern(String.raw`^(?:${FIND}|write|express|convert|turn|change|give)\b(?: the (?:fraction|decimal|number))?`),
    'calculate',
  ],
];

const ENDS: [RegExp, Request][] = [
  [
    pattern(String.raw`,?(?: to|, and)? make ${LETTER} the subject(?: of the (?:formula|equation))?$`),
    { task: 'solve' },
  ],
  [
    pattern(String.raw`(?:[,.;]\s*| )(?:(?:then )?(?:solve )?for|(?:then )?${FIND}(?: the value of)?) ${UNKNOWNS}$`),
    { task: 'solve' },
  ],
  // "3x = 6, x =" and "3x = 6 x = ?"
  [pattern(String.raw`(?:[.,;]\s*|(?<==.*\S)\s+)(?:(?:so|then) )?(?<letter>[a-z])\s*=$`), { task: 'solve' }],
  [pattern(String.raw`(?<==.*),?\s+(?:and )?solve(?: it)?$`), { task: 'solve' }],
  [pattern(String.raw`(?:[,.;]\s*| )(?:${FIND} )?(?:dy/d${LETTER}|f'\(x\)|y')$`), { task: 'differentiate' }],
  [pattern(String.raw`,? ${RESPECT}$`), { task: 'differentiate' }],
  [pattern(String.raw` (?:as|to|into)(?: a)? percent(?:age)?$`), { task: 'calculate', form: 'percentage' }],
  [
    pattern(String.raw` (?:as|to|into)(?: a)? decimal(?: (?:number|fraction))?$`),
    { task: 'calculate', form: 'decimal' },
  ],
  [pattern(String.raw` (?:as|to|into)(?: a)? fraction$`), { task: 'calculate', form: 'fraction' }],
  [
    pattern(String.raw` (?:in|as|to|into) (?:standard form|scientific notation)$`),
    { task: 'calculate', form: 'standard form' },
  ],
  [pattern(String.raw` (?:as|to|into) an? (?:ordinary|normal) number$`), { task: 'calculate', form: 'decimal' }],
  [pattern(String.raw` (?:as|to|into)(?: a)? mixed (?:number|fraction)$`), { task: 'calculate', form: 'mixed number' }],
  [pattern(String.raw` (?:fully|completely|(?:to|in) (?:its |the )?(?:simplest|lowest) (?:form|terms))$|\s*=$`), {}],
];

const METHOD =
  /,? (?:by|using|with) (?:the )?(?:(?<formula>quadratic formula)|(?<square>completing the square)|factor(?:ing|i[sz]ing|i[sz]ation)|elimination|substitution|algebra)\b/i;

/** Takes the known words off both ends. Whatever is left must be a formula. */
export function splitLeadIn(line: string): { request: Request; formula: string } | undefined {
  const spelled = line.replace(/\\frac\{d\}\{d([a-z])\}/, 'd/d$1 ');
  const method = METHOD.exec(spelled)?.groups;
  let formula = spelled
    .replace(METHOD, '')
    .replace(/\s*(?:[?.]+|!{2,}|(?<=[a-z])!)$/i, (end) => (end.includes('..') ? end : ''))
    .replace(POLITE_START, '')
    .replace(POLITE_END, '');

  function take<Meaning>(phrases: [RegExp, Meaning][]) {
    const [phrase, meaning] = phrases.find(([each]) => each.test(formula)) ?? [];
    const letter = phrase?.exec(formula)?.groups?.letter;
    if (phrase) formula = formula.replace(phrase, '');
    return { meaning, letter };
  }

  const [start, end] = [take(STARTS), take(ENDS)];
  const disagree = (a?: string, b?: string) => a !== undefined && b !== undefined && a !== b;
  if (disagree(start.meaning, end.meaning?.task) || disagree(start.letter, end.letter)) return undefined;
  // The roots of an expression are where it is zero.
  if (start.meaning === 'solve' && pattern(`${ZEROS} of`).test(line) && !formula.includes('=')) formula += ' = 0';
  // In "d/dx (x^2) + 3", the 3 may or may not be differentiated.
  if (/d\/d[a-z]\s*[([](?:[^()]|\([^()]*\))*[)\]]\s*[-+*]/.test(spelled)) return undefined;
  if (end.meaning?.task) formula = formula.replace(/^(?:if|given)\b/i, '');
  return {
    request: {
      task: start.meaning ?? end.meaning?.task,
      letter: start.letter ?? end.letter,
      form: end.meaning?.form,
      method: method?.formula ? 'formula' : method?.square ? 'square' : undefined,
    },
    formula: formula.replace(start.meaning ? /^\s*(?:[:,?]|\.(?=\s))/ : /^\s*[:,]/, '').trim(),
  };
}
