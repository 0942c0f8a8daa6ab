import { FORMULA, unseal } from '../writing/page/markup.ts';
import { formulaInWords, greekName, powerInWords, signInWords } from './formulas.ts';
import { quantitiesInWords } from './quantities.ts';
import { foreignLetterIn, type SpokenLanguage } from './spokenLanguages.ts';
import { unitsInWords } from './units.ts';

const REFUSED = '\ufffd';
const SEALED_SPAN = new RegExp(FORMULA, 'gu');

/** Other scripts, signs without a name, code, addresses, and what is left of a formula in a scan. */
const UNSAYABLE =
  /[^\p{sc=Latin}\p{M}\d\s.,;:!?'"‘’“”()[\]%$€£¥₹&/—–‐‑…-]|\w\((?!s\))|\w\[|:\/\/|\bwww\.|\w::|\p{L}{2}\.\p{Ll}{2}|\S{40}|\de-?\d|(?:[\d.,%$]+ ){4}/u;

/** As notes use them: "More light = faster growth", "Higher prices → lower demand". */
const RULE_SIGN =
  /(?<=\b(?:more|less|fewer|higher|lower|greater|smaller) [^=→.]{1,60} )=(?= \p{L}{3})|(?<=\p{L}{2}\)? )(?:→|->|=>)(?= \p{L}{3})/giu;

function spanInWords(sealed: string) {
  const span = unseal(sealed);
  if (span.startsWith('`')) return /^`[\p{L}\d -]+`$/u.test(span) ? span.slice(1, -1) : REFUSED;
  const tex = span.replace(/^\$+|\$+$/g, '');
  const plain = tex.replace(/\\(?:text|mathrm)\b|\\[, ]|[{}~]/g, ' ').replace(/\s+(?=[/^]|$)|(?<=\/)\s+|^\s+/g, '');
  const quantity = /[\\=+]/.test(plain) ? plain : unitsInWords(plain);
  if (quantity !== plain) return quantity;
  const words = formulaInWords(tex) ?? REFUSED;
  return /\.\s*\$\$$/.test(span) ? `${words}.` : words;
}

function inEnglish(sentence: string) {
  const words = unitsInWords(sentence.replace(SEALED_SPAN, spanInWords))
    .replace(/[®™†‡]/g, '')
    .replace(/ ?° ?([CF])\b/g, (_, scale) => ` degrees ${scale === 'C' ? 'Celsius' : 'Fahrenheit'}`)
    .replace(
      /(?<=\d ?)[µμ](?=[gmL]\b)(.)/g,
      (_, unit) => ` micro${{ g: 'grams', m: 'metres' }[unit as 'g'] ?? 'litres'}`,
    )
    .replace(/⁻?[⁰¹²³⁴-⁹]+|\^-?\d+/g, (power) => ` ${powerInWords(power.normalize('NFKC').replace('^', ''))}`)
    .replace(/[₀-₉]/g, (digit) => digit.normalize('NFKC'))
    .replace(/[½⅓¼¾⅔]/g, (fraction) => ` ${fraction.normalize('NFKC').replace('⁄', '/')}`)
    .replace(/(-?)([α-ωΑ-Ω])(-?)/g, (_, before: string, letter: string, after: string) =>
      [before || ' ', greekName(letter) ?? REFUSED, after || ' '].join(''),
    )
    .replace(/[~≈] ?(?=\d)/g, (sign, at: number, text: string) => (/\b\w $/.test(text.slice(0, at)) ? sign : 'about '))
    .replace(/([\d.]+) ?< ?(\p{L}+) ?< ?([\d.]+)/gu, '$2 is between $1 and $3')
    .replace(/(?<=\p{L}{2} |\()([<>]) ?(?=\d)/gu, (_, sign) => (sign === '<' ? 'less than ' : 'more than '))
    .replace(/ ?([↑↓])/g, (_, arrow) => (arrow === '↑' ? ' up' : ' down'))
    .replace(RULE_SIGN, (sign) => (sign === '=' ? 'means' : 'leads to'))
    .replace(/<[-=]|[-=]>|[<>=!]=|\+\+|=.*=/g, REFUSED)
    .replace(/[+−=×÷±<>≤≥≠≈→∞∠△°]|(?<= )\*(?= )/g, (sign) => ` ${signInWords(sign)} `)
    .replace(/\s+/g, ' ')
    .replace(/ (?=[,.;:?)])|(?<=\() /g, '')
    .trim();
  return UNSAYABLE.test(words) ? undefined : words;
}

/** Signs between figures and letters, for which only English has words here, and what no voice can say. */
const UNSAYABLE_ELSEWHERE =
  /[+=<>≤≥≠≈→←↔↑↓×÷±−√∞∑∫∠△^_\\{}|*#@~\ufffd²³⁰-⁹\u{e000}-\u{f8ff}]|:\/\/|\bwww\.|[!-~]{40}|(?:[\d.,%]+ ){4}/u;
const QUANTITY_IN_TEX =
  /^\$+\s*([\d.,]+)\s*(?:\\?[,;]?\s*(?:\\text\{\s*)?(\\?%|\p{L}{1,3}(?:\/\p{L}{1,3})?)\}?)?\s*\$+$/u;

function inAnother(sentence: string, language: SpokenLanguage) {
  const foreign = foreignLetterIn(language, { mayBeLatin: true });
  const bare = sentence.replace(SEALED_SPAN, (sealed) => {
    const span = unseal(sealed);
    const [, figure, unit = ''] = QUANTITY_IN_TEX.exec(span) ?? [];
    if (figure) return `${figure} ${unit.replace('\\', '')}`.trim();
    return /^`[\p{L}\d -]+`$/u.test(span) ? span.slice(1, -1) : REFUSED;
  });
  const words = quantitiesInWords(bare, language)
    .replace(/[®™†‡]/g, '')
    .replace(/[₀-₉]/g, (digit) => digit.normalize('NFKC'))
    // A name in its own letters, or the article of a law
    .replace(/ ?[(（][^()（）]*[)）]/g, (aside) => (foreign.test(aside) || aside.includes('§') ? '' : aside))
    .replace(/\s+/g, ' ')
    .trim();
  return UNSAYABLE_ELSEWHERE.test(words) || foreign.test(words) ? undefined : words;
}

/**
 * A sentence of the material with its quantities, and in English also its formulas and signs, written out, fit both to
 * show and to speak. Nothing if any of it can't be said: half a sentence would no longer be true.
 */
export const inWords = (sentence: string, language: SpokenLanguage) =>
  language === 'en' ? inEnglish(sentence) : inAnother(sentence, language);
