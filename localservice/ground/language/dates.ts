// How dates are written.
import { KNOWN } from './languages/known.ts';

/** "v. Chr.", "u. Z.", "a. C.", "av. J.-C.", "B.C.E.": what tells whether a year was before or after. */
export const ERA =
  '(?:[vn]\\. ?Chr|(?:[vn]\\. ?)?u\\. ?Z|[ad]\\. ?(?:C|n\\. ?e)|(?:av|apr)\\. ?J\\.?[- ]?C|B\\. ?C|A\\. ?D|C\\. ?E)\\.(?: ?E\\.)?';

/** As they stand behind a day. */
export function monthsIn(locale: string) {
  const form = new Intl.DateTimeFormat(locale, { day: 'numeric', month: 'long', timeZone: 'UTC' });
  return Array.from(
    { length: 12 },
    (_, month) => form.formatToParts(Date.UTC(2000, month)).find(({ type }) => type === 'month')!.value,
  );
}

/** In languages that write "5. Mai". */
const MONTHS = ['cs', 'da', 'de', 'et', 'fi', 'hr', 'is', 'lv', 'nb', 'sk', 'sl', 'sr'].flatMap(monthsIn);

/** Those that are no word of any other kind: "9. Nov. 1989", "Jan. 20" */
export const SHORT_MONTHS = 'Jan|Febr?|Apr|Aug|Sept?|O[ck]t|Nov|De[cz]|janv|févr|avr|juil|déc';

/** Behind a number, whose stop neither ends a sentence nor makes an item of a list: "5. Mai 1789", "5. 5. 1789", "16. Jahrhundert" */
export const ORDERED = String.raw`(?:(?:${[...new Set(MONTHS)].join('|')}|Auflage|Klasse|Kapitel)(?!\p{L})|(?:${SHORT_MONTHS})\.? \d|\d{1,2}\. ?\d{4}|Jahrh|Jh\.)`;

const ANY_MONTH = [...['en', 'fr', 'es', 'it', 'pt'].flatMap(monthsIn), ...MONTHS, SHORT_MONTHS].join('|');
const IS_MONTH = new RegExp(`^(?:${ANY_MONTH})$`, 'iu');
export const isMonth = (word: string) => IS_MONTH.test(word);

/** "8-9 Nov 1923", "July 4, 1776", "febrero de 1937" or "1924" */
const ENDS_IN_DATE = new RegExp(
  String.raw`(?:^|,? )(?:\d[\d–/-]*\.? (?:de )?)?(?:(?:${ANY_MONTH})\.? (?:del? |\d{1,2}, )?)?\d{4}(?:[–/-]\d+)?$`,
  'iu',
);

/** "Munich putsch" and " 8-9 Nov 1923", "Dawes-Plan" and " 1924", while "the crisis of 1929" and "Agenda 2030" are called nothing else. */
export function partedFromDate(name: string): [name: string, date: string] {
  const own = name.slice(0, Math.max(0, name.search(ENDS_IN_DATE)));
  const date = name.slice(own.length);
  const last = own.slice(own.lastIndexOf(' ') + 1).toLowerCase();
  const isTied = KNOWN.some(({ grammar }) => grammar?.prepositions.has(last));
  const isWhole = !/\p{L}{3}/u.test(own) || isTied || (!/[ -]/.test(own) && /^ \d+$/.test(date));
  return isWhole ? [name, ''] : [own, date];
}
