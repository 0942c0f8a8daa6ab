import { MONTH } from '../../language/words.ts';
import { mentionOf, type Finder } from './terms.ts';

const YEAR =
  /(?<![\d–-] ?)\d{1,4} (?:BCE?|CE|AD)(?!\p{L})|(?<![\d$€£.,/–-])(?:1\d{3}|20[0-4]\d)(?![\d/–%-]|[.,]\d|s)/gu;
const DATING = new RegExp(
  `^$|(?:^| )(?:in|until|by|since|en|em|nel|vers|dès|depuis|desde|im Jahre?|seit|bis|ab|nach|عام|سنة|в|у|(?:${MONTH}|März|Mai|Juni|Juli|Oktober|Dezember)(?: \\d+,)?) $`,
  'i',
);
/** "el 14 de abril de", "il 3 maggio", "le 14 juillet" */
const AFTER_DAY = /(?:^| )\d{1,2}(?:º|er)? (?:de )?\p{Ll}{3,10} (?:de )?$/u;

export const yearFinder: Finder = {
  mentionsIn: (text) =>
    (text.match(YEAR) ?? [])
      .flatMap((year) => mentionOf(year, text) ?? [])
      .filter(({ before, after }) => DATING.test(before) || AFTER_DAY.test(before) || /^ ?[年년]/.test(after)),
};
