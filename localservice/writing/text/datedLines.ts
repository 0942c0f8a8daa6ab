// "1975: Loi Veil": a sheet of dates is learnt by its dates and what happened then.
import type { Language } from '../../language/languages/language.ts';
import { tally, wordsOf } from '../../language/words.ts';
import type { Block } from './blocks.ts';
import type { Entry } from './glossary.ts';
import { withoutBold } from './markup.ts';
import { splitSentences } from './sentences.ts';

const MONTH =
  '(?:jan|feb|f[eé]v|mar|mär|a[pbv]r|ma[iy]|ju[ni]|juil|jul|a[uo]g|ago|aoû|sep|o[ck]t|nov|d[eéi][czc]|ene)\\p{L}*\\.?';
const ERA = '(?: ?(?:BCE?|CE|AD|[vn]\\. ?Chr\\.?|(?:av|ap)\\.? J\\.?-?C\\.?|[ad]\\. ?C\\.?))';
const DAY = `(?:(?:\\d{1,2}(?:st|nd|rd|th|er|º|\\.)? (?:de )?)?${MONTH} (?:de )?(?:\\d{1,2},? )?)?`;
const YEAR = `${DAY}(?:1\\d{3}|20\\d\\d|\\d{3}|\\d{1,4}${ERA})`;
const CENTURY = '\\d{1,2}(?:th|st|nd|rd) century|\\d{1,2}\\. Jahrhundert|[IVX]+e siècle|siglo [IVX]+';
const DATE = `(?i:(?:c(?:a?\\.|irca) ?)?${YEAR}(?: ?(?:[-–/]|to|bis|à) ?(?:${YEAR}|\\d\\d(?!\\d)))?|${CENTURY})`;
/** With a sign between date and event, or a capital. */
const DATED = new RegExp(`^(${DATE})(?: ?(?::|[-–—=→]|->) ?| (?=\\p{Lu}))(?=["“«]?\\p{L})(.+)$`, 'u');

const IS_DATE = new RegExp(`^${DATE}$`, 'u');

export const isDate = (text: string) => IS_DATE.test(text);

const FEWEST_DATES = 3;
const FEWEST_LETTERS = 8;
const MOST_WORDS = 25;
const NAMES_SOMETHING = / ["“«(]?\p{Lu}|^["“«]/u;
/** "Luther publishes his theses", among others that surely tell what happened */
const FEWEST_WORDS_IN_SHEET = 3;

/** "Denmark; Ireland" joined something that stands elsewhere. */
const ONLY_NAMES = /^(?:\p{Lu}[^\s;]*(?: [^\s;]+){0,2}(?:; |$)){2,}$/u;

/** "Reaches the coast" leaves out who did. */
const LACKS_SUBJECT = /^\p{Ll}{3,} (?:(?:an?|the|une?|l[ae]s?|el|los|una) |l['’])/u;

/** ";" goes on with the next of a list. */
const mayTellEvent = (event: string) =>
  event.length >= FEWEST_LETTERS &&
  wordsOf(event).length <= MOST_WORDS &&
  !/[:;?]$/.test(event) &&
  !LACKS_SUBJECT.test(event) &&
  !ONLY_NAMES.test(event);

/** "Absolute majority" tells nothing without the text around it. */
const surelyTellsEvent = ({ event }: { event: string }, { capitals }: Language) =>
  capitals === 'names' ? NAMES_SOMETHING.test(event) : wordsOf(event).length > 1;

const LEADS_TO = / (?:->|=>|→) /;
/** Votes and seats are counted in hundreds too, but don't grow towards the years of the next lines. */
const isCount = (date: string, next = '') => /^\d{3}$/.test(date) && !(Number.parseInt(next) > Number(date));

/** For each line of a sheet of dates its entry. Where two things happened at one time, it is the time that is asked for. */
export function datedLines(blocks: Block[], language: Language) {
  const lines = blocks.map(({ kind, text }) => (kind === 'heading' ? null : DATED.exec(withoutBold(text))));
  const found = lines.map((line, index) => {
    const [, date = '', told = ''] = line ?? [];
    const [event = '', ...effects] = told.split(LEADS_TO);
    const [first = '', ...rest] = wordsOf(event).length > MOST_WORDS ? splitSentences(event) : [event];
    return mayTellEvent(first) && !isCount(date, lines[index + 1]?.[1])
      ? { date, event: first, rest: [...rest, ...effects] }
      : undefined;
  });
  const uses = tally(found.flatMap((line) => line?.date ?? []));
  const isSure = found.map((line) => line !== undefined && surelyTellsEvent(line, language));
  const isSheet = isSure.filter(Boolean).length >= FEWEST_DATES;
  return found.map((line, index): Entry | undefined => {
    if (!line || !isSheet) return undefined;
    if (!isSure[index] && wordsOf(line.event).length < FEWEST_WORDS_IN_SHEET) return undefined;
    const { date, event, rest } = line;
    const isOnly = uses.get(date) === 1;
    return { term: isOnly ? date : event.replace(/\.$/, ''), meaning: isOnly ? event : date, rest, isDated: true };
  });
}
