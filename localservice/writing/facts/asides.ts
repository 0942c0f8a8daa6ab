// What stands beside a noun and explains it.
import { isClause, namesThing, nounAtEnd, opensWithThing } from '../text/grammar.ts';
import { ENGLISH, type Language } from '../text/languages.ts';
import { meaningOf, type Claim } from './meanings.ts';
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
const OPENS = /^\p{Lu}\p{Ll}{1,7} (?:\p{Ll}{1,4} )?$/u;

/** "The **faults of the old model**, a rigid scheme, …": which of its nouns is explained, the sentence doesn't say. */
const HAS_TWO_NOUNS = / (?:of|de|del|du|von|à) /;

export function meaningBeside({ before, term, after }: Mention, language: Language) {
  if (HAS_TWO_NOUNS.test(term)) return undefined;
  const told = IN_BRACKETS.exec(after)?.[1] ?? (OPENS.test(before) ? undefined : BESIDE.exec(after)?.[1]);
  return told && meaningOf(told, term, language);
}

const BRINGS_MEANING =
  /, (?=(?:an?|the) )|(?:, |—| \()(?:or|which (?:is|are)|that is,?|i\.e\.,?|in other words,) |—| \(|: (?=(?:an?|the|when) )/gu;
const LONGEST_NOUN = 80;

const OPENS_WITH_PHRASE =
  /^(?:About|According|Across|After|Among|As|At|Because|Before|Between|By|Despite|During|For|From|If|In|Like|On|Over|Since|Through|To|Under|Unlike|Until|When|While|With|Within|Without|\p{Lu}\p{Ll}+ing) /u;
/** "According to the school, the …", "If the wind is from the sea, the …": there the comma ends what opens the sentence. */
const endsOpening = (before: string) => OPENS_WITH_PHRASE.test(before) && !before.includes(',') && !isClause(before);
/** "… the jaw, the temporal bone, and …" */
const GOES_ON_AS_LIST = /^, (?:and|or) |^ and /;

/** "… have a waxy cuticle, a layer of wax that …", "… a set of procedures, or rules that …" */
export function explainedNouns(text: string): Claim[] {
  return [...text.matchAll(BRINGS_MEANING)].flatMap(({ index, 0: sign }): Claim | [] => {
    const before = text.slice(0, index);
    const after = text.slice(index + sign.length);
    const told = after.slice(0, Math.max(0, after.search(/[,;:—()]|\.$/)));
    if (sign.startsWith(',') && (endsOpening(before) || GOES_ON_AS_LIST.test(after.slice(told.length)))) return [];
    if (!/^when /.test(told) && !(opensWithThing(told) && namesThing(told))) return [];
    const term = bareTerm(nounAtEnd(before.slice(-LONGEST_NOUN)) ?? '');
    if (!isTerm(term, ENGLISH) || OPENS.test(before.slice(0, -term.length))) return [];
    const meaning = meaningOf(told, term, ENGLISH);
    return meaning ? { term, meaning, form: /\p{L}/u.test(sign) ? 'inOtherWords' : 'beside' } : [];
  });
}

const NAMES_IT =
  /(?<!\b(?:is|are|was|were|be|been|being|also)),? (?:(?:often|usually|commonly|sometimes|also) )?(?:called|known as|termed|referred to as) (?:(?:an?|the) )?["“]?(?<term>[\p{L}-]+(?: [\p{L}-]+){0,3}?)(?=[.,;:—”"]| \(| (?:and|or|that|which|because|in|is|are|when|if|to|with|by|for|at|on|from|has|have|can|will)\b)/gu;
/** "… the curve by using a fictitious force, called …" names the force. */
const LEADS_ON =
  /[,;:—]| (?:as|when|while|because|after|before|if|and|using|(?:at|by|from|in|into|on|through|to|with)(?! which)) /;

/** "… linked by a series of branching lines called a food web" */
export function namedPhrases(text: string): Claim[] {
  return [...text.matchAll(NAMES_IT)].flatMap(({ index, groups }): Claim | [] => {
    const before = text.slice(0, index);
    const term = bareTerm(groups?.['term'] ?? '');
    const phrase = Array.from(before.matchAll(/\b(?:an?|the|any) /giu), ({ index: start }) => before.slice(start)).find(
      (words) => !LEADS_ON.test(words) && namesThing(words),
    );
    const meaning = phrase && isTerm(term, ENGLISH) ? meaningOf(phrase, term, ENGLISH) : undefined;
    return meaning ? { term, meaning, form: 'namedPhrase' } : [];
  });
}
