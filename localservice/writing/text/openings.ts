import type { Language } from '../../language/languages/language.ts';
import { isKindOfThing } from './kinds.ts';
import { patternsOf } from './patterns.ts';

/** "A", "the", "a type of" */
const OPENING =
  /^(?:(?:(?:an?|the|any|eine?[mnrs]?|de[mnr]|die|das|une?|les?|la|des|una?|el|los|las|il|lo|gli|uma?|os?|as?) |l['’])(?:(?:kind|type|form|tipo|forma|clase|espèce|forme|Art|Form) (?:of|de|von|d['’]) ?)?)?(?:(?:\p{L}+ )?(?:kind|type)s of )?/iu;
const PHRASE_END =
  /,| (?:of|that|which|who|in|on|at|for|to|from|by|with|when|during|required|needed|de|du|des|del|qui|que|dont|où|von|der|des|eine[rs]|für|durch|mit|par|por|al|an|para|pour|con|cuando|cuy[ao]s?|donde|en|entre|sin|sobre) | d['’]| \p{L}+[ai]d[ao]s? (?:al?|con|del?|en|para|por) /u;

/** "Sour fruit" for "a sour fruit that …" */
export const openingOf = (meaning: string) => meaning.replace(OPENING, '').split(PHRASE_END)[0] ?? '';

/** "The most important factor", "a similar structure" */
export const merelyJudges = (meaning: string, language: Language) =>
  patternsOf(language).judging?.test(openingOf(meaning)) ?? false;

/** "The part of a cell that …" tells it from the others. */
const PART =
  /^(?:(?:an?|the|eine?|der|une?|la|una) )?(?:part|partie|parte|Teil) (?:of|des?|du|del|eine[rs]|der|d['’]).+(?:that|which|where|qui|que|dont|où|donde|, d(?:er|ie|as)) /i;

/** "General term for loose stones that …" */
const NAME = /^(?:(?:an?|the) )?(?:general |collective |common )?(?:term|name|word) for /i;

/** "Importance", but not "cantidad", which names a kind of thing, however little it says as a term. */
const isVague = (words: string[], language: Language) =>
  patternsOf(language).vague?.test(words.join(' ')) === true && !words.some((word) => isKindOfThing(word, language));

/** "A reason for …", "a danger to …": nouns that stand for what is said of a thing, and not for its kind. */
export const saysWhatKind = (meaning: string, language: Language) =>
  PART.test(meaning) ||
  NAME.test(meaning) ||
  (!merelyJudges(meaning, language) && !isVague(openingOf(meaning).split(' ').slice(-2), language));

/** How a meaning opens that speaks of its term as a word, and what then stands there instead. */
const NAMING: [opening: RegExp, instead: string][] = [
  [
    /^(?:(?:an?|the) )?(?:(?:collective|common|general|scientific|technical) )?term (?:(?:commonly|generally|often) )?(?:used )?(?:for|to (?:denote|describe|refer to)) /i,
    '',
  ],
  [/^(?:the )?name (?:given to|(?:used )?for) /i, ''],
  [
    /^(?:der |die |das |eine? )?(?:allgemeine[rs]? )?(?:(?:Fachb|Oberb|Sammelb|B)egriff|(?:Facha|A)usdruck|(?:Sammelb|B)ezeichnung|Name) für /i,
    '',
  ],
  [/^(?:le )?nom (?:donné|attribué) aux /i, 'les '],
  [/^(?:le )?nom (?:donné|attribué) au /i, 'le '],
  [/^(?:le )?nom (?:donné|attribué) à /i, ''],
  [
    /^(?:(?:le|une?) )?(?:concept|expression|mot|notion|phénomène|terme)(?: [^ ,]+){0,4}? (?:qui (?:décrit|désigne)|désignant|utilisée? pour désigner) /i,
    '',
  ],
  [/^ce qu(?:e l['’]on|['’]on) (?:appelle|nomme) [^,;:]{2,40}? (?:constitue|désigne|est) /i, ''],
  [/^(?:el )?nombre (?:dado|que (?:se (?:les? )?da|reciben?)) al /i, 'el '],
  [/^(?:el )?nombre (?:(?:dado|que se (?:les? )?da) a|que reciben?) /i, ''],
  [
    /^(?:(?:el|un) )?(?:término|vocablo)(?: (?:común|correcto|general|genérico|técnico))? (?:que (?:designa|se refiere a(?= l[ao]s? )|se (?:emplea|usa|utiliza) para (?:designar|describir))|(?:(?:empleado|usado|utilizado) )?para (?:designar|describir|nombrar)) /i,
    '',
  ],
];

/** "The term used for stones that …", "nom donné aux champignons qui …" */
export function withoutNaming(meaning: string) {
  const [opening, instead] = NAMING.find(([found]) => found.test(meaning)) ?? [];
  return opening ? meaning.replace(opening, instead ?? '') : meaning;
}
