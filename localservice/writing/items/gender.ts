import type { Language } from '../../language/languages/language.ts';
import { fold } from '../../language/words.ts';
import type { Mention } from '../facts/terms.ts';

/** What a German noun's ending tells of its gender. */
const GERMAN_GENDERS = [
  /(?:ung|heit|keit|schaft|[st]ion|tät|ik|ur|ie|[ae]nz|e)$/u,
  /(?:er|ling|ismus|or|ist|[ae]nt)$/u,
  /(?:chen|lein|ment|um|nis)$/u,
];
const germanGenderOf = (noun: string) => GERMAN_GENDERS.findIndex((ending) => ending.test(noun));
const IS_INFLECTED = /(?:^| )(?:d(?:er|ie|as|e[mns])|im|[ap]m|zu[mr]|vom|\p{L}+e[mnrs]?) $/iu;

const FRENCH_FEMININE = /^\p{L}+(?:[st]ion|té|[ae]nce|ure|ette|logie|ose|ude|ase)(?: |$)/u;
const FRENCH_MASCULINE = /^\p{L}+(?:ment|age|isme|eau|oir|cyte|gène|some)(?: |$)/u;
const FRENCH_ADJECTIVE = /(?:ique|aire|al|ale|el|elle|if|ive|eux|euse|[ai]ble|ée?|phile|phobe|gote|ant|ante)$/u;

/** "Connexe" is no less an adjective than "convexe". */
const SHARED_ENDING = 3;

/** "La _____", "l’_____" and "est dit _____" leave few words to choose from. */
function fitsFrenchGap({ before, term: right }: Mention, term: string) {
  if (/(?:est|sont) (?:dite?s? )?$/.test(before))
    return FRENCH_ADJECTIVE.test(term) || term.slice(-SHARED_ENDING) === right.slice(-SHARED_ENDING);
  const startsWithVowel = /^[aeiouyœh]/.test(fold(term));
  if (/[ld]['’]$/.test(before)) return startsWithVowel;
  const [, article = ''] = /(?:^| )(la|le|du|au|une|un) $/i.exec(before) ?? [];
  if (/^(?:la|le|du|au)$/i.test(article) && startsWithVowel) return false;
  return !article || !(/^(?:la|une)$/i.test(article) ? FRENCH_MASCULINE : FRENCH_FEMININE).test(term);
}

/** Whether the words before the gap don't rule the term out by their form. */
export function fitsGap(gap: Mention, term: string, { capitals, code }: Language) {
  const { before, term: right } = gap;
  if (code === 'fr') return fitsFrenchGap(gap, term);
  if (capitals !== 'nouns' || !IS_INFLECTED.test(before)) return true;
  const gender = germanGenderOf(right);
  return gender >= 0 && gender === germanGenderOf(term);
}

const SPANISH_FEMININE = /^\p{L}+(?:a|[cst]ión|dad|sis)(?: |$)/u;
const SPANISH_MASCULINE = /^\p{L}+(?:o|aje|or)(?: |$)/u;
/** "Afectada por", "constituée de" */
const AGREEING: Record<string, [participle: RegExp, feminine: RegExp, masculine: RegExp]> = {
  es: [/(?:^|; )\p{L}+[ai]d(?:(?<feminine>a)|o) (?:por|con|de|en) /iu, SPANISH_FEMININE, SPANISH_MASCULINE],
  fr: [/(?:^|; )\p{L}+[éiu](?<feminine>e)? (?:par|d[eu]|à|en|dans) /iu, FRENCH_FEMININE, FRENCH_MASCULINE],
};

/** Whether no word of a meaning that agrees with its term rules the other term out. */
export function fitsMeaning(meaning: string, term: string, { code = '' }: Language) {
  const [participle, feminine, masculine] = AGREEING[code] ?? [];
  const agreeing = participle?.exec(meaning);
  return !agreeing || !(agreeing.groups?.feminine ? masculine : feminine)?.test(term);
}
