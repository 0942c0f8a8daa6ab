import { FORMULA, unseal } from '../writing/page/markup.ts';
import { formulaInWords, greekName, powerInWords, signInWords } from './formulas.ts';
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

/**
 * A sentence of the material with its formulas and signs written out, fit both to show and to speak.
 * Nothing if any of it can't be said: half a sentence would no longer be true.
 */
export function inWords(sentence: string) {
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
