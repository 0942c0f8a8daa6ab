import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';
// What stands beside a noun and explains it.
import { isClause, namesThing, nounAtEnd, opensWithThing } from '../text/grammar.ts';
import { patternsOf } from '../text/patterns.ts';
import { OPENS_DEED } from '../text/patterns/english.ts';
import { explainsBeside, IS_PLURAL, meaningOf, TELLS_RANK, type Claim } from './meanings.ts';
import { bareTerm, isTerm, type Mention } from './terms.ts';

/** "… a cuticle, a layer of wax that …": what stands beside a term that its writer marks. */
const ANNOUNCED = "(?:c['’]est[ -]à[ -]dire|das heißt|es decir|o sea|cioè|ou seja),? (?=[dl]|el )";
const BESIDE = new RegExp(
  `^(?: ?\\([^()]*\\))?(?:, |—)(?:${ANNOUNCED}|(?:or |which (?:is|are) )?(?=(?:an?|the) )|(?=eine? |une? |una? |uma? ))([^,;—]+(?:, (?:d[aei][resmn]|dont|qui) [^,;]+)?)(?:[;—]|\\.$|, (?:which|who|where|is|are|was|were|has|had|can|may|but|qui|est|que|es|ist) )`,
  'u',
);
/** "etiology (the study of the causes of disease)" */
const IN_BRACKETS = /^ \(((?:an?|the|eine?|der|die|das|une?|les?|la|una?|el|los|las) [^()]+|l['’][^()]+)\)/iu;
/** "In mitosis, the cell …": there the comma ends what opens the sentence. */
const OPENS = /^(?!(?:An?|The|Eine?|Der|Die|Das|Une?|Les?|La|Una?|El|Los|Las) )\p{Lu}\p{Ll}{1,7} (?:\p{Ll}{1,4} )?$/u;

/** "The **faults of the old model**, a rigid scheme, …": which of its nouns is explained, the sentence doesn't say. */
const HAS_TWO_NOUNS = / (?:of|de|del|du|von|à) /;

export function meaningBeside({ before, term, after }: Mention, language: Language) {
  const [own] = (patternsOf(language).besideMarked ?? []).flatMap((pattern) =>
    Array.from(after.matchAll(pattern), ({ groups }) => groups?.['meaning'] ?? ''),
  );
  const isOpening = OPENS.test(before) || (language === ENGLISH && endsOpening(before + term));
  const apposed = IN_BRACKETS.exec(after)?.[1] ?? (isOpening ? undefined : BESIDE.exec(after)?.[1]);
  const told = own ?? (HAS_TWO_NOUNS.test(term) ? undefined : apposed);
  const meaning = told && meaningOf(told, term, language);
  return meaning && explainsBeside({ form: 'beside', meaning }) ? meaning : undefined;
}

/** "Glaciers, rivers of ice that …": without an article, only such words show that a thing is explained. */
const BARE =
  '(?!(?:and|as|at|but|by|for|from|in|on|or|so|that|then|when|where|which|who|whose|with) )(?:[\\p{L}-]+ ){1,5}?(?:that|who|where|which|in which|used to) ';
/** "X, a …", "Xs, things that …", "X, or …", "X (a …", "X: when …", "X, which refers to …" */
const BRINGS_MEANING = new RegExp(
  [
    `, (?=(?:an?|the|one (?:that|in which)) |${BARE})`,
    '(?:, |—| \\()(?:or|which (?:is|are|entails?|involves?|means?|refers? to|\\p{L}+ defines? as)|that is,?|i\\.e\\.,?|in other words,|meaning|namely) ',
    '—| \\(|: (?=(?:an?|the|when) )',
  ].join('|'),
  'gu',
);
const formOf = (sign: string) =>
  / (?:defines?|means?|refers?) /.test(sign) ? 'defines' : /\p{L}/u.test(sign) ? 'inOtherWords' : 'beside';
const LONGEST_NOUN = 80;

/** Of "the law of effect, the idea that …", the whole name is explained, and of "the concept of culture, the …", its last word. */
const NAME_WITH_OF =
  /(?:(?:[\p{L}-]+ )?(?:balance|center|centre|division|doctrine|freedom|law|principle|rate|right|rule|separation|state|theorem|theory) of (?:the )?)$/iu;

/** The term that ends the words. */
function termAtEnd(text: string) {
  const noun = nounAtEnd(text.slice(-LONGEST_NOUN)) ?? '';
  const [opening = ''] = (noun && NAME_WITH_OF.exec(text.slice(0, -noun.length))) || [];
  return bareTerm(opening.replace(/^(?:an?|by|in|of|the|this) /i, '') + noun);
}

const OPENS_WITH_PHRASE =
  /^(?:(?:Even|Just|Only|Shortly|Soon) )?(?:About|According|Across|After|Among|As|At|Because|Before|Between|By|Despite|During|For|From|If|In|Like|On|Over|Since|Through|To|Under|Unlike|Until|When|While|With|Within|Without|\p{Lu}\p{Ll}+ing) /iu;
/** "Soon after the king left, a group …" */
const OPENS_WITH_CLAUSE =
  /^(?:(?:(?:Even|Just|Only|Shortly|Soon) )?(?:After|As|Because|Before|If|In what|Since|Until|When|While)|\p{Lu}\p{Ll}+ed (?:as|at|between|by|in|near|on)) /iu;
/** "According to the school, the …", "If the wind is from the sea, the …": there the comma ends what opens the sentence. */
const endsOpening = (before: string) =>
  !before.includes(',') && (OPENS_WITH_CLAUSE.test(before) || (OPENS_WITH_PHRASE.test(before) && !isClause(before)));
/** "… the jaw, the temporal bone, and …" */
const GOES_ON_AS_LIST = /^(?:, [^\s,]+){0,3}, (?:and|or) |^ and /;
/** "… and developed vaccines": not another thing, but what else was done. */
const GOES_ON_TO_TELL = /^, and (?:\p{L}+ed|\p{L}+s(?= (?:an?|the|it) )) /u;
/** Up to the next sign, with the brackets and the list that stand in its midst: "… that uses bacteria, mold, or yeast to …" */
const PHRASE =
  /^(?: \([^()]*\)(?= )|[^,;:()—])*(?:(?:, (?!(?:an?|the|and|or) )[^\s,;:()—]+){1,3}, (?:and|or) (?!(?:an?|the) )[^,;:()—]*){0,2}(?=[,;:()—]|\.$)/;

const IS_ONE = /(?<!\p{L})(?:an?|each|her|his|its|one|that|the|their|this) (?:[\p{L}-]+ ){0,2}[\p{L}-]+$/iu;
/** "Buds" and "small leaves that …", "debt" and "funds that …", but not "the pond" and "frogs that …" */
const areSeveral = (before: string, told: string) =>
  IS_PLURAL.test(told.split(/ (?:that|who|where|which|in|of|used) /)[0] ?? '') &&
  (IS_PLURAL.test(before) || !IS_ONE.test(before));

/** "The states that make up the league are …" */
const TELLS_OF_IT =
  /(?<! (?:how|that|what|when|where|which|who|whose)(?: [\p{L}-]+){0,2}) (?:is|are|was|were|includes?) /u;

/** "Helium and neon, a pair of gases …" */
const COUNTS_UP = /^an? (?:couple|pair|trio) of /;
const SAYS_AGAIN = /that is|i\.e\.|in other words|which (?:is|are)/;
/** "Between two opposing forces—a …" tells which they are. */
const IS_COUNTED = /(?<!\p{L})(?:both|two|three|four|five|several) (?:[\p{L}-]+ ){0,2}[\p{L}-]+$/iu;
/** "The age of a town", "a property of a lens", "an era of machines" */
const HAS_TWO_NOUNS_AT_END = / (?:of an? [\p{L}-]+|an? [\p{L}-]+ of [\p{L}-]+)$/u;

/** Whether the words `told` behind a sign go on with their sentence, and don't explain the noun `before` it. */
function goesOn(sign: string, before: string, told: string, next: string) {
  const tellsApart = patternsOf(ENGLISH).difference?.test(told) ?? false;
  if (TELLS_OF_IT.test(told)) return true;
  // "… two sides: a …, and a …" counts them up.
  if (sign.startsWith(':')) return !tellsApart;
  // "… the age of a town, that is, the years …" may explain either noun.
  if (SAYS_AGAIN.test(sign) && HAS_TWO_NOUNS_AT_END.test(before)) return true;
  if (SAYS_AGAIN.test(sign) && !sign.includes('which') && / (?:in|of) (?:an?|the) [\p{L}-]+$/u.test(before))
    return true;
  if (IS_COUNTED.test(before) && /^an? /.test(told)) return true;
  if (COUNTS_UP.test(told) && !IS_PLURAL.test(before)) return true;
  if (!sign.startsWith(',')) return false;
  // "Using tithes, a tax that the farmers paid, …" says so, while "In towns, the tax …" goes on with its subject.
  const isOpening = endsOpening(before) && !(next.startsWith(',') && tellsApart);
  const isListed = GOES_ON_AS_LIST.test(next) && !(GOES_ON_TO_TELL.test(next) && tellsApart);
  const isBare = sign === ', ' && !/^(?:an?|the|one) /.test(told);
  const isSubject = OPENS_WITH_PHRASE.test(before) && !before.includes(',');
  return isOpening || isListed || (isBare && (isSubject || !areSeveral(before, told)));
}

/** "… have a waxy cuticle, a layer of wax that …", "… a set of procedures, or rules that …" */
export function explainedNouns(text: string): Claim[] {
  return [...text.matchAll(BRINGS_MEANING)].flatMap(({ index, 0: sign }): Claim | [] => {
    const before = text.slice(0, index);
    const after = text.slice(index + sign.length);
    const [told = ''] = PHRASE.exec(after) ?? [];
    if (TELLS_RANK.test(told) || goesOn(sign, before, told, after.slice(told.length))) return [];
    if (/or $/.test(sign) && !/^(?:an?|the|one|someone) /.test(told) && !patternsOf(ENGLISH).difference?.test(told))
      return [];
    if (!/^(?:when|one) /.test(told) && !(opensWithThing(told) && namesThing(told))) return [];
    const term = termAtEnd(before);
    if (!isTerm(term, ENGLISH) || (OPENS.test(before.slice(0, -term.length)) && endsOpening(before))) return [];
    const meaning = meaningOf(told, term, ENGLISH);
    return meaning ? { term, meaning, form: formOf(sign) } : [];
  });
}

const WHICH = /(?:, |\()(?:which|who) /gu;
const CLAUSE_END = /[;:()—]|\.$|, (?:and|but|or|which|who|is|are|was|were|has|have|can|may) /;

/** "… the motor cortex, which controls our movements" */
export const actingNouns = (text: string): Claim[] =>
  [...text.matchAll(WHICH)].flatMap(({ index, 0: sign }): Claim | [] => {
    const after = text.slice(index + sign.length);
    const term = termAtEnd(text.slice(0, index));
    if (!OPENS_DEED.test(after) || !isTerm(term, ENGLISH)) return [];
    const meaning = meaningOf(after.slice(0, Math.max(0, after.search(CLAUSE_END))), term, ENGLISH);
    return meaning ? { term, meaning, form: 'does' } : [];
  });

const NAMES_IT =
  /(?<!\b(?:is|are|was|were|be|been|being|also)),? (?:(?:often|usually|commonly|generally|sometimes|typically|also) )?(?:called|known as|termed|referred to as) (?:(?:an?|the) )?["“]?(?<term>[\p{L}-]+(?: [\p{L}-]+){0,3}?)(?=[.,;:—”"]| \(| (?:and|or|that|which|because|in|is|are|when|if|to|with|by|for|at|on|from|has|have|can|will)\b)/gu;
/** "… the curve by using a fictitious force, called …" names the force. */
const LEADS_ON =
  /[,;:—]| (?:as|when|while|because|after|before|if|and|using|(?:against|at|by|from|in|into|on|through|to|with)(?! which)) /;

/** "… the rule of chiefs called caciques" names the chiefs, and not their rule. */
const agreesInNumber = (phrase: string, term: string) =>
  !IS_PLURAL.test(term) || IS_PLURAL.test(phrase.split(/ (?:of|that|who|which|in|with|for|to) /)[0] ?? '');

/** "The formation of cells called spores" names the cells. */
const TELLS_OF_DEED = /^(?:an?|the) (?:[\p{L}-]+ )?\p{L}+(?:ing|ment|sion|tion) of |^a few /iu;

/** "Places where eruptions, often called jets, …" goes on behind the name. */
const breaksOff = (phrase: string) => {
  const [, clause] = / (?:where|in which|when) (.+)$/.exec(phrase) ?? [];
  return clause !== undefined && !isClause(clause);
};

/** "… a hormone called insulin, which lowers the …" */
const TELLS_APART_BEHIND = /^(?: \([^()]*\))?,? ((?:that|which) (?:(?! (?:its?|their|this) )[^,;:.()])+)(?=[,;:.])/;

/** "… linked by a series of branching lines called a food web" */
export function namedPhrases(text: string): Claim[] {
  return [...text.matchAll(NAMES_IT)].flatMap(({ index, groups, 0: naming }): Claim | [] => {
    const before = text.slice(0, index);
    const term = bareTerm(groups?.['term'] ?? '');
    const phrase = Array.from(before.matchAll(/\b(?:an?|the|any) /giu), ({ index: start }) => before.slice(start)).find(
      (words) =>
        !LEADS_ON.test(words) &&
        !TELLS_OF_IT.test(words) &&
        !TELLS_OF_DEED.test(words) &&
        !breaksOff(words) &&
        agreesInNumber(words, term) &&
        namesThing(words),
    );
    const [, more] = TELLS_APART_BEHIND.exec(text.slice(index + naming.length)) ?? [];
    const told = phrase && more && !patternsOf(ENGLISH).difference?.test(phrase) ? `${phrase} ${more}` : phrase;
    const meaning = told && isTerm(term, ENGLISH) ? meaningOf(told, term, ENGLISH) : undefined;
    return meaning ? { term, meaning, form: 'namedPhrase' } : [];
  });
}
