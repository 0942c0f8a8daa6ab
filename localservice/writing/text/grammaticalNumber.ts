// Whether a meaning tells of one thing or of many.
import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';

const ONE = /^(?:an?|une?|la|le|el|una?) |^l['’]/i;
const MANY = /^(?:des|les|l[ao]s|un[ao]s) /i;
const ARTICLE = /^(?:the|an?|une?|l[ae]s?|los|el|una?|des) |^l['’]/i;
/** "A set of rules" is many things too. */
const IS_MANY_IN_ONE =
  /^(?:an?|the|une?|l[ae]|el|una?|l['’])? ?(?:catégorie|clase|class|conjunto|ensemble|espèce|famil|gr[ou]+p|kind|number|nombre|número|pair|serie|set|suite|type|tipo)/i;

/** "Bus", "corps" and "species" may be one or many. */
const numberOf = (noun: string) => {
  if (/(?:[aeé]ux|[^iusp]s)$/.test(noun)) return 'many';
  return /[^sx]$/.test(noun) ? 'one' : undefined;
};

function numberTold(meaning: string, language: Language) {
  if (IS_MANY_IN_ONE.test(meaning)) return undefined;
  if (ONE.test(meaning)) return 'one';
  if (MANY.test(meaning)) return 'many';
  // "Rocks that …", "roches qui …"
  const [, noun] = /^(\p{L}{4,}) (?:that|which|who|of|qu|dont|où|de|d['’]|donde)/iu.exec(meaning) ?? [];
  const number = noun ? numberOf(noun) : undefined;
  return language === ENGLISH && number === 'one' ? undefined : number;
}

/** "Taxes: a sum that …" tells of something else, or of one of them. Where nouns have cases, their number can't be seen. */
export function differsInNumber(term: string, meaning: string, language: Language) {
  if (language.capitals !== 'names' || / (?:and|e|et|o|or|ou|y) |[,/\d]/.test(term)) return false;
  const words = term.replace(ARTICLE, '').replace(/ \(.*/, '').split(' ');
  const own = numberOf((language === ENGLISH ? words.at(-1) : words[0]) ?? '');
  const told = numberTold(meaning, language);
  return own !== undefined && told !== undefined && own !== told;
}
