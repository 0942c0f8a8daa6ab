// Formulas on their way through a reader. Until their text is whole, they stand between two signs that no text holds.
const [BEGIN, END] = ['\ufdd0', '\ufdd1'];
export const formula = (tex: string) => BEGIN + tex + END;

/** Print has letters of their own for formulas. They alone tell "ab", a product, from a word. */
const SET_LETTERS = /[\u{1d400}-\u{1d49b}\u{1d5a0}-\u{1d7d7}\u{1d7e2}-\u{1d7ff}ℎ]/gu;
const MAY_HOLD_ONE = /[\ud835ℎ]/;
const [ITALIC_A, ITALIC_a] = [0x1d434, 0x1d44e];
const asSetLetter = (letter: string) =>
  letter === 'h'
    ? 'ℎ'
    : String.fromCodePoint(letter.charCodeAt(0) + (/[a-z]/.test(letter) ? ITALIC_a - 97 : ITALIC_A - 65));
export const withSetLetters = (text: string) => text.replace(/[a-z]/gi, asSetLetter);

/** A letter of a word, and not one that only formulas have. */
const LETTER = String.raw`(?:(?![\p{sc=Common}\p{sc=Greek}\p{Lm}])\p{L})`;
const FUNCTIONS =
  'arcsin|arccos|arctan|sinh|cosh|tanh|sin|cos|tan|cot|log|ln|lg|exp|lim|max|min|sup|inf|det|dim|ker|deg';
const SMALL = { '^': ['⁰¹²³⁴⁵⁶⁷⁸⁹⁺⁻⁽⁾ⁿ', '0123456789+−()n'], _: ['₀₁₂₃₄₅₆₇₈₉₊₋₍₎ₙ', '0123456789+−()n'] } as const;
const COMMANDS: Record<string, string> = {
  '\\': '\\backslash ',
  '^': '\\wedge ',
  '~': '\\sim ',
  '√': '\\surd ',
  '∑': '\\sum ',
  '∏': '\\prod ',
  '∫': '\\int ',
  '⋃': '\\bigcup ',
  '⋂': '\\bigcap ',
};

const PARTS = new RegExp(
  [
    `(?<!${LETTER})(?<name>${FUNCTIONS})(?!(?!\\p{Lu})${LETTER})`,
    `(?<words>${LETTER}(?:\\p{M}|${LETTER}|(?: |(?<=${LETTER}{2})[’'-](?=${LETTER}{2}))(?=${LETTER})(?!(?:${FUNCTIONS})(?!${LETTER})))*)`,
    `(?<raised>[${SMALL['^'][0]}]+)`,
    `(?<lowered>[${SMALL._[0]}]+)`,
    '(?<sign>[{}%#&$_])',
    `(?<command>[\\\\^~√∑∏∫⋃⋂])`,
  ].join('|'),
  'gu',
);

function inScript(mark: keyof typeof SMALL, signs: string) {
  const [small, plain] = SMALL[mark];
  return `${mark}{${signs.replace(/./gu, (sign) => plain.charAt(small.indexOf(sign)))}}`;
}

const plainInTex = (text: string) =>
  text.replace(PARTS, (part, ...rest) => {
    const { name, words, raised, lowered, sign } = rest.at(-1) as Record<string, string | undefined>;
    if (name) return `\\${name} `;
    // "mv" and "dx" are letters side by side.
    if (words) return words.length > 2 ? `\\text{${words}}` : words;
    if (raised) return inScript('^', raised);
    if (lowered) return inScript('_', lowered);
    return sign ? `\\${sign}` : COMMANDS[part]!;
  });

const FORMULA = new RegExp(`(${BEGIN}[^${END}]*${END})`, 'u');

/** What stands in a formula, with the formulas that it holds itself. */
export const inTex = (text: string) =>
  text
    .trim()
    .replace(/\s+/g, ' ')
    .split(FORMULA)
    .map((part, index) => (index % 2 ? part.slice(1, -1) : plainInTex(part)))
    .join('')
    .replace(/ $/, '');

const UNBROKEN = new RegExp(`(?:[^\\s*$"“”„«»${BEGIN}${END}]|${BEGIN}[^${END}]*${END})+`, 'gu');
/** What belongs to the formula that it touches: signs, and up to three letters. */
const FITTING = `(?:(?<!${LETTER})${LETTER}{1,3}(?!${LETTER})|(?!${LETTER})[^’:;?!.,]|[.,](?=\\d))`;
const [FITS_BEFORE, FITS_BEHIND] = [new RegExp(`${FITTING}*$`, 'u'), new RegExp(`^${FITTING}*`, 'u')];
const BASE = /[\p{L}\p{M}]+$/u;

const BRACES = [1, 2, 3].reduce((inner) => `\\{(?:[^{}]|${inner})*\\}`, '\\{[^{}]*\\}');
const SCRIPTS = new RegExp(`(?:[_^]${BRACES}){2,}`, 'g');

/** TeX knows one index and one power of each sign. Those of "b" in print may have been set down in parts. */
function withOneOfEach(scripts: string) {
  const parts = scripts.match(new RegExp(`[_^]${BRACES}`, 'g')) ?? [];
  return ['_', '^']
    .map((mark) => parts.filter((part) => part.startsWith(mark)).map((part) => part.slice(2, -1)))
    .map((held, at) => (held.join('') ? `${'_^'[at]}{${held.join('')}}` : ''))
    .join('');
}

/** Where brackets stand whose other half is missing. */
function unpaired(text: string) {
  const open: number[] = [];
  const alone: number[] = [];
  for (const [index, sign] of text.split('').entries()) {
    if ('([{'.includes(sign)) open.push(index);
    else if (')]}'.includes(sign) && open.pop() === undefined) alone.push(index);
  }
  return [...alone, ...open];
}

function joined(text: string): string {
  const parts = text.split(FORMULA);
  if (parts.length < 2) return text;
  const [first = '', ...rest] = parts;
  const last = rest.pop() ?? '';
  let start = FITS_BEFORE.exec(first)?.index ?? first.length;
  start += /^[=<>≤≥≠≈×·∈→]*/u.exec(first.slice(start))?.[0].length ?? 0;
  // A long word may have an index, too.
  if (start === first.length && /^.[_^]/u.test(rest[0] ?? '')) start = BASE.exec(first)?.index ?? start;
  const ahead = first.slice(start);
  const behind = (FITS_BEHIND.exec(last)?.[0] ?? '').replace(/[=<>≤≥≠≈+−×·∈→]+$/u, '');
  const whole = ahead + rest.join('') + behind;
  // Of "(E" and "b)", the formula is only the letter.
  const alone = unpaired(whole);
  const from = Math.max(0, ...alone.filter((place) => place < ahead.length).map((place) => place + 1));
  const to = Math.min(whole.length, ...alone.filter((place) => place >= whole.length - behind.length));
  const tex = inTex(whole.slice(from, to))
    .replace(/ (?=[_^])/g, '')
    .replace(SCRIPTS, withOneOfEach);
  return `${first.slice(0, start)}${whole.slice(0, from)}$${tex}$${whole.slice(to)}${last.slice(behind.length)}`;
}

/** Some signs are drawn in parts: a stroke through the next one, a wave above "=", and dots that leave something out. */
const withWholeSigns = (text: string) =>
  /[\u0338∈∼◁]|[.·] [.·] [.·]/.test(text)
    ? text
        .replace(/\u0338 ?([=∈⊂⊆≡])/g, (_, sign: string) => `${sign}\u0338`.normalize())
        .replace(/\/ ?∈/g, '∉')
        .replace(/∼ ?=/g, '≅')
        .replace(/▷◁/g, '⋈')
        .replace(/(?<!\. ?)\. \. \.(?! ?\.)(?: (?=,))?/g, '…')
        .replace(/· · ·/g, '⋯')
    : text;

/** Sets the dollar signs between which the app shows formulas, with all that touches a formula inside them. */
export function withFormulas(printed: string) {
  const text = withWholeSigns(printed);
  const written = text.includes(BEGIN) ? text.replace(UNBROKEN, joined) : text;
  return MAY_HOLD_ONE.test(written) ? written.replace(SET_LETTERS, (letter) => letter.normalize('NFKC')) : written;
}

/** For places that draw no formulas, such as a name: "True stress ($σ_{T}$)" and "Half a dose, $\frac{1}{2}$" */
export const withoutTex = (text: string) =>
  text.replace(/\$([^$\n]*[\\_^][^$\n]*)\$/g, (_, tex: string) =>
    tex
      .replace(/\\frac\{([^{}]*)\}\{([^{}]*)\}/g, '$1/$2')
      .replace(/\\[a-z]+ ?/gi, '')
      .replace(/[{}_^]/g, ''),
  );
