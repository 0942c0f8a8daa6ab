// Reads a short formula aloud, as a teacher would at the board. One that the ear couldn't follow is refused.
const GREEK_NAMES = `alpha beta gamma delta epsilon zeta eta theta iota kappa lambda mu nu xi omicron pi rho sigma sigma
  tau upsilon phi chi psi omega`.split(/\s+/);

export const greekName = (letter: string) => GREEK_NAMES[letter.toLowerCase().charCodeAt(0) - 'α'.charCodeAt(0)];

const SIGNS = new Map(
  Object.entries({
    plus: '+',
    minus: '- − –',
    equals: '=',
    times: '* × · ⋅ \\times \\cdot',
    over: '/',
    'divided by': '÷ \\div',
    'plus or minus': '± \\pm',
    'is less than': '< \\lt',
    'is greater than': '> \\gt',
    'is at most': '≤ \\le \\leq',
    'is at least': '≥ \\ge \\geq',
    'is not equal to': '≠ \\ne \\neq',
    'is about': '≈ \\approx',
    'is proportional to': '∝ \\propto',
    'is parallel to': '∥ \\parallel',
    'is perpendicular to': '⊥ \\perp',
    'is congruent to': '≅ \\cong',
    'goes to': '→ \\to \\rightarrow',
    in: '∈ \\in',
    infinity: '∞ \\infty',
    angle: '∠ \\angle',
    triangle: '△ \\triangle',
    degrees: '° \\degree',
    percent: '% \\%',
    prime: "' ′ \\prime",
    factorial: '!',
    sine: '\\sin',
    cosine: '\\cos',
    tangent: '\\tan',
    log: '\\log',
    'natural log': '\\ln',
    'and so on': '… \\dots \\ldots \\cdots',
    ',': ',',
  }).flatMap(([words, signs]) => signs.split(' ').map((sign) => [sign, words] as const)),
);

export const signInWords = (sign: string) => SIGNS.get(sign);

const POWERS: Record<string, string> = { 2: 'squared', 3: 'cubed' };
const FRACTIONS: Record<string, string> = { '1/2': 'one half', '1/3': 'one third', '1/4': 'one quarter' };
const LAYOUT = /\\(?:left|right|displaystyle|q?quad|mathbf|mathit|mathbb|boldsymbol|vec)\b|\\[,;:! ]|~/g;
const TOKEN = /\\(?:text|textrm|mathrm|operatorname)\{[\p{L} ]*\}|\\[a-z]+|\\.|\d+(?:[.,]\d+)*|\p{L}+|\S/giu;
const CLOSERS: Record<string, string> = { '{': '}', '(': ')', '[': ']', '|': '|' };
const MOST_WORDS = 28;

class Unsayable extends Error {}

export const powerInWords = (power: string) => POWERS[power] ?? `to the power of ${power}`;

const isSum = (words: string) => /. (?:plus|minus) /.test(words);
const asOne = (words: string) => (isSum(words) ? `the quantity ${words},` : words);

function read(tokens: string[], closer?: string) {
  const words: string[] = [];
  for (let token = tokens.shift(); token !== closer; token = tokens.shift()) {
    if (token === undefined) throw new Unsayable();
    const said = readToken(token, tokens, words.at(-1));
    // By ear, "1 over Y F over A" has no seam.
    if (/ over \S+$/.test(words.at(-1) ?? '') && !signInWords(token) && /^[\p{L}\d\\]/u.test(token))
      words.push('times');
    words.push(said);
  }
  return words.join(' ');
}

/** Without braces, a command takes one letter or digit. */
function readArgument(tokens: string[]) {
  const token = tokens.shift();
  if (token === undefined) throw new Unsayable();
  if (!/^(?:\p{L}{2,}|\d{2,})$/u.test(token)) return readToken(token, tokens);
  tokens.unshift(token.slice(1));
  return readToken(token.charAt(0), tokens);
}

function readBrackets(opener: string, tokens: string[], before = '') {
  const inner = read(tokens, CLOSERS[opener]);
  if (opener === '{') return inner;
  if (opener === '|') return `the absolute value of ${inner}`;
  if (/(?:^| )(?:[fghFP]|prime|sine|cosine|tangent|log)$/.test(before)) return `of ${asOne(inner)}`;
  return /(?:^| )(?:\p{L}|[\d.]+|squared|cubed)$|,$/u.test(before) ? `times ${asOne(inner)}` : asOne(inner);
}

function readToken(token: string, tokens: string[], before?: string): string {
  if (token in CLOSERS) return readBrackets(token, tokens, before);
  if (token === '^') {
    if (tokens[0] !== '\\circ' && tokens[1] !== '\\circ') return powerInWords(readArgument(tokens));
    tokens.splice(0, tokens[0] === '{' ? 3 : 1);
    return 'degrees';
  }
  if (token === '_') return readArgument(tokens).replace(/^(?!\d)/, 'sub ');
  if (/^\\[dt]?frac$/.test(token)) {
    const [top, bottom] = [readArgument(tokens), readArgument(tokens)];
    return FRACTIONS[`${top}/${bottom}`] ?? `${asOne(top)} over ${asOne(bottom)}`;
  }
  if (token === '\\sqrt' && tokens[0] !== '[') return `the square root of ${asOne(readArgument(tokens))}`;
  if (token === '\\bar' || token === '\\hat') return `${readArgument(tokens)} ${token.slice(1)}`;
  if (/^\d/.test(token)) return token;
  // Up to three letters are a product; more are a word.
  if (/^[a-zα-ω]{1,3}$/i.test(token)) return Array.from(token, (letter) => greekName(letter) ?? letter).join(' ');
  if (/^[a-z]+$/i.test(token)) return token;

  const command = token.slice(1).replace(/^var/, '').toLowerCase();
  const said = SIGNS.get(token) ?? /\{(.*)\}$/.exec(token)?.[1] ?? GREEK_NAMES.find((name) => name === command);
  if (said === undefined) throw new Unsayable();
  return said;
}

/** The TeX between the dollars, in words. */
export function formulaInWords(tex: string) {
  try {
    const words = read(
      tex
        .replace(LAYOUT, ' ')
        .replace(/\.\s*$/, '')
        .match(TOKEN) ?? [],
    )
      .replace(/\s+/g, ' ')
      .replace(/(?: ?,)+/g, ',')
      .replace(/^ |,? ?$/g, '');
    return words && words.split(' ').length <= MOST_WORDS ? words : undefined;
  } catch (error) {
    if (error instanceof Unsayable) return undefined;
    throw error;
  }
}
