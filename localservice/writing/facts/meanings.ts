import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';
import { baseForm, capitalised, contentWords, wordsOf } from '../../language/words.ts';
// A meaning as it reads on its own.
import { isClause, withoutSecondVerb } from '../text/grammar.ts';
import { FORMULA, hasFormula, unseal } from '../text/markup.ts';
import { merelyJudges, withoutNaming } from '../text/openings.ts';
import { patternsOf } from '../text/patterns.ts';
import { OPENS_DEED } from '../text/patterns/english.ts';
import { hasStrayCommand, isBalanced, pointsAtPicture, pointsElsewhere } from './standalone.ts';
import { termKey } from './terms.ts';

/**
 * - `is`: "X is a …", which any text has for many things that it doesn't define
 * - `defines`: "X refers to …", "… is called X"
 * - `beside`, `inOtherWords`: "X, a …", "X, that is, …"
 * - `namedPhrase`: "a … called X"
 * - `does`: "X cleans the …"
 */
export type Form = 'is' | 'defines' | 'beside' | 'inOtherWords' | 'namedPhrase' | 'does';
export type Claim = { term: string; meaning?: string; form: Form };

export const IS_PLURAL = /(?:[^siu'’]s|ia|ae|men|people|children|data)$/;

const MAX_WORDS = 45;
const FEWEST_WORDS = 3;
const FEWEST_NEWS = 2;
const SHORTEST_PART = 3;

/** "The prefrontal cortex" beside "the frontal lobe" names another thing, while "the enlargement of muscles" explains. */
const IS_BARE_NAME =
  /^(?:(?:the|der|die|das|les?|la|el|l[ao]s) |l['’])(?:(?!(?:of|des?|der|du|del|von) )[\p{L}\d'’-]+ ){0,2}(?!d['’])[\p{L}\d'’-]+$/iu;
/** "A sugar and a phosphate" go on with what a sentence counts up. */
const IS_PAIR =
  /^(?:an?|eine?|une?|una?) (?:[\p{L}-]+ ){1,2}(?:and|und|et|[ye]) (?:an?|eine?|une?|una?) (?:[\p{L}-]+ ?){1,3}$/iu;
export const explainsBeside = ({ form, meaning }: Pick<Claim, 'form' | 'meaning'>) =>
  form === 'is' ||
  form === 'defines' ||
  form === 'does' ||
  !(IS_BARE_NAME.test(meaning ?? '') || IS_PAIR.test(meaning ?? ''));

const FORMULAS = new RegExp(FORMULA, 'gu');
/** "$MM'$" names something that stands elsewhere, where "$m/V$" tells what a thing is. */
const IS_SIGN = /^[$\s([]*\p{L}[\p{L}'’]{0,2}[$\s)\]]*$/u;
const tellsByFormula = (meaning: string) =>
  (meaning.match(FORMULAS) ?? []).some((formula) => !IS_SIGN.test(unseal(formula)));

/** How many words of a meaning tell something that its term doesn't. */
export function newsIn(meaning: string, term: string, smallWords?: ReadonlySet<string>) {
  const own = contentWords(term, smallWords);
  // "Topsoil" says both words of "the top soil".
  const isKnown = (word: string) =>
    own.some((known) => word.length >= SHORTEST_PART && (known.startsWith(word) || known.endsWith(word)));
  return contentWords(meaning, smallWords).filter((word) => !isKnown(word)).length + (tellsByFormula(meaning) ? 3 : 0);
}

export const repeatsTerm = (meaning: string, term: string) =>
  ` ${wordsOf(meaning).map(baseForm).join(' ')} `.includes(` ${termKey(term)} `);

const FEWEST_NEWS_BESIDE_TERM = 3;

/** "Regional metamorphism: metamorphism on a regional scale", "topsoil: the top layer of soil" */
export function onlyRestates(meaning: string, term: string, { smallWords }: Language) {
  const told = meaning.replace(/ ?\([^()]*\)/g, '');
  const words = contentWords(told, smallWords).filter(({ length }) => length >= SHORTEST_PART);
  const isSaid = (own: string) =>
    words.includes(own) ||
    words.some((first) => own.startsWith(first) && words.some((last) => own.slice(first.length).startsWith(last)));
  const own = contentWords(term, smallWords);
  return own.length > 0 && own.every(isSaid) && newsIn(told, term, smallWords) < FEWEST_NEWS_BESIDE_TERM;
}

/** "… and the best known of them is …" */
const SECOND_SUBJECT =
  /(?<=^.{20,}) and (?:the (?:(?! (?:that|which|who) )[^,])+? (?:is|are) (?:an?|the)|one [\p{L}-]+ (?:can|is|may)) .+$/u;

/** "A state in which all wait, and …": what follows happens in it too. */
const TELLS_CASE =
  /^(?:when|where|if) |^an? (?:[\p{L}-]+ )?(?:case|condition|phenomenon|situation|state) (?:in which|when|where) /iu;

/** "… the organ that cleans the blood, and liver cells hold many enzymes", but no list with its last "and" */
function withoutSecondClause(phrase: string) {
  if (TELLS_CASE.test(phrase)) return phrase;
  const [, first = phrase, next = ''] =
    /^([^,]{20,}), (?:and|but|so|while|whereas|although) (?!(?:that|which|who|whose|where|with|without) )(.+)$/.exec(
      phrase,
    ) ?? [];
  // "… if parts, and sometimes whole pages, are lost"
  const isAside = /^[^,]+, (?:are|can|has|have|is|may|was|were) /.test(next);
  const told =
    next && !isAside && (/^(?:although|it|they|this|though|while) /.test(next) || isClause(next)) ? first : phrase;
  const thing = told.replace(SECOND_SUBJECT, '');
  return OPENS_DEED.test(thing) ? thing : withoutSecondVerb(thing);
}

/** "…, also known as the Green Sea" */
const GIVES_NAME =
  /, (?:\p{L}+ )?(?:known as|called|genannt|bekannt als|aussi appelée?s?|(?:también )?(?:llamad|conocid)[oa]s?) [^,]*(?:,.*)?$/u;
/** "Fragile things and if all changes, they may vanish" */
const ADDS_CONDITION = / and (?:if|when) .*, .*/;
/** A reason or a contrast, which within a clause belongs to it: "a wave that rises because the ground shakes" */
const TELLS_MORE =
  /, (?:während|weil|denn|so(?! (?:dass|daß|that) )) .*|(?<!(?:^| )(?:that|which|who|where|when|que|qui|dont|où|donde|cuando) [^,]*),? (?:in part |largely |mainly |partly |primarily )?(?<!(?:no|not|non|pas) )(?:tandis que|mientras que|porque|parce que|car|perché|poiché|por lo que|because|since|whereas),? .*/u;
/** "(vgl. Valenz (Linguistik))" */
const REFERENCE = / \((?:vgl\.?|siehe|s\.|see|you will|we will|as we) (?:[^()]|\([^()]*\))*\)/giu;
/** "…, the period during which we drift off" */
const SAYS_AGAIN = /(?<=^.{30,}), (?:an?|the) [^,]+ (?:we|our) [^,]+$/;
/** "A tax and is paid by farmers": the second verb is not the meaning's. */
const HAS_SECOND_VERB =
  /(?<=^(?!(?:if|when|where) )(?:(?! (?:that|which|who|where|when) ).)+) and (?:(?:it|they) )?(?:are|can|does|gives? rise|has|have|includes?|is|leads? to|may|refers? to|was|were) .*/i;
/** "Ropes that hold the mast and they are made of hemp" */
const TELLS_OF_IT_AGAIN = /(?<=^(?!(?:if|when|where) ).{15,}),? and (?:it|they) .*/i;
/** "A simple tool, which may not tell everything" */
const ADDS_REMARK = /, which (?:also|can|could|may|might|often|usually) .*/;
/** It breaks off. */
const BREAKS_OFF = / (?:and|an?|as|of|or|that|the|to|which|whose|with)$/;
/** "…, where $x$ is the load" tells of a formula that stands elsewhere. */
const TELLS_OF_SIGN = /(?<=^[^\u{f0024}]+), where \u{f0024}.*/u;
/** "…; it is short", "… – he wrote it", but not "un nombre tel que, pour chaque corde, il …" */
const NEXT_THOUGHT =
  /; | – (?=.*[^–]$)|(?<! qui|(?:^(?:lorsqu|quand )|(?<!\p{L})tel(?:le)?s? qu)[^;]*), (?:ils?|elles?|er|sie|él|ell[ao]s?) (?=\p{Ll})/u;

/** "A system without owners: all is held in common" */
const GOES_ON_BEHIND_COLON = /(?<=^(?:[^ :]+ ){3,}[^ :]+): (?!.*\u{f0024}).*/u;

/** "One of the most frequent forms" tells a rank, and "one disease that …" of several. */
const IS_ONE_OF =
  /^(?:one(?! (?:for|in|that|to|where|which|who|whose|with) )|eine?[rs]? de[rn]|(?:l['’])?une? des|un[oa] de l[oa]s|un[oa] dei?) /i;

/** What a law says is a sentence of its own. */
const IS_RULE = /(?:law|principle|theorem|rule|hypothesis|postulate)s?(?: of .+)?$/i;

/** "The most durable of the building stones" */
export const TELLS_RANK =
  /^(?:often |usually )?(?:(?:the |an? )?(?:most|only|other)|an? (?:new|related|typical|(?:[a-z]+ )?different)) /i;

/** "The second term is known as …" */
export const IS_MERE_WORD =
  /^an? (?:term|word) (?:that|which) (?:can|may) be (?:applied|used) |^the .* (?:term|word)$|^(?:an?|the) (?:term|word|concept) (?:(?:coined|introduced|invented|proposed|used) )?(?:by|in) [^,]+$|^(?:an?|eine?|une?|una?) (?:pseudonym|nickname|spitzname|pseudonyme|surnom|apodo|seudónimo)(?!\p{L})/iu;

/** "A word that comes from Greek" tells of the name alone. */
const IS_ORIGIN =
  /^(?:an?|una?|une?|eine?|the|el|la|les?|das|der) (?:\p{L}+ )?(?:name|word|term|palabra|término|vocablo|voz|mot|terme|wort|begriff),? (?:(?:that|which|que|qui|das|der) )?(?:com(?:es|ing) from|deriv|derived|provien|proced|procéd|vient|venant|(?:aus dem|from|de origen|d['’]origine|del) \p{L}+(?:,|$)|stammt|kommt|compuest|composé)/iu;

/** "A process that the next section explains", "a value that we have met before" */
const TELLS_OF_TEXT =
  /\b(?:the (?:following|last|next|preceding|previous)|this) (?:article|chapter|lesson|module|section)s?\b|\bwe (?:are|had|have|shall|will)\b|\[(?:\.\.\.|…)\]/i;

/** "A fusion of the Greek words for …", "the German word for …" */
const IS_OF_WORDS =
  /^(?:an?|the) \p{Lu}\p{L}+ (?:name|term|word) (?:for|that means|meaning) |^an? [^,]{1,40} (?:from|of) (?:the |two )?(?:Arabic|French|German|Greek|Italian|Latin|Spanish) (?:and \p{Lu}\p{Ll}+ )?(?:nouns?|prefix|roots?|terms?|verbs?|words?)(?!\p{L})/u;

/** "A factor in the growth of towns", "a device that plays a central role in the network": which, it doesn't say. */
const PLAYS_ROLE =
  /^an? (?:[\p{L}-]+ )?factor in |^[^,]{0,60} (?:that|which) plays? an? (?:[\p{L}-]+ )?(?:part|role) in [^,]*$/iu;

/** "A rock that can form in a variety of ways", "over 2000 years old", "80 m long" */
const TELLS_LITTLE =
  / (?:can|may) (?:be )?\p{L}+ in (?:one of )?(?:an? (?:number|variety) of|different|many|several|three|two|various) ways$|^(?:(?:about|almost|more than|nearly|over) )?\d[\d,.]* ?\S+ (?:deep|high|long|old|tall|thick|wide)(?!\p{L})/iu;

/** "A form of energy" is true of many things. */
const IS_BARE_FORM =
  /^(?:(?:an?|the) )?(?:\p{L}+ )?(?:class|form|group|kind|set|sort|type)s? of (?:[\p{L}-]+ ){0,2}[\p{L}-]+$/iu;

/** "The daughter of a king", "a student of Plato": whom somebody knew. */
const TELLS_OF_KIN =
  /^(?:an?|the) (?:\p{L}+ )?(?:brother|colleague|contemporary|cousin|daughter|father|friend|mother|nephew|niece|pupil|sister|son|student|uncle|wife|widow|husband)s? of \p{Lu}/u;

/** A “lasting peace” */
const IS_QUOTED = /^((?:an?|the) )?[“"«‘] ?([^“”"«»‘]+?)[,.]? ?[”"»’]$/;

/** "This pattern of behaviour" was told before. */
const POINTS_BACK =
  /^(?:this|these|that (?!of )|those(?! (?:who|that|which|of|with|in|whose) )|such(?! as) |all of (?:this|these)|dies|cet(?:te)? |ces |(?:celui|celles?|ceux) (?!qu|dont|où|à qui)|est[aeo]s? |es[aeo]s? )|^the (?:opposite|reverse|same) (?:effect|process|thing|way)|\bsuch (?!as|that)|\bthe (?:first|former|last|latter|second|third) (?:case|group|kind|one|type)\b/i;

const DEMONSTRATIVE =
  /(?<!\p{L})(?:est[ae]|est[oa]s|es[ae]|es[oa]s|dich[oa]s?|cet(?:te)?|ces?|diese[mnrs]?) (?!\p{L}+[ai]d[oa]s?(?!\p{L})|qu|dont|dernier)(\p{L}{4})/giu;
/** "El camino de este elemento" leans on the text, "un elemento cuyo átomo tiene las propiedades de ese elemento" doesn't. */
const leansOnNoun = (meaning: string) =>
  Array.from(meaning.matchAll(DEMONSTRATIVE)).some(
    ({ index, 1: noun = '' }) => !meaning.slice(0, index).toLowerCase().includes(noun.toLowerCase()),
  );

/** What a sentence says beyond its term's meaning, in the order in which it is taken off. */
const BEYOND_MEANING = [
  REFERENCE,
  GIVES_NAME,
  ADDS_CONDITION,
  TELLS_MORE,
  SAYS_AGAIN,
  TELLS_OF_SIGN,
  TELLS_OF_IT_AGAIN,
  HAS_SECOND_VERB,
  ADDS_REMARK,
];

/** What is told of a term, without what it says beyond its meaning, if that tells anything. */
export function meaningOf(told: string, term: string, language: Language) {
  const [first = ''] = BEYOND_MEANING.reduce((rest, more) => rest.replace(more, ''), told).split(NEXT_THOUGHT);
  const thing = withoutNaming(first);
  const clause =
    language === ENGLISH
      ? withoutSecondClause(thing.replace(GOES_ON_BEHIND_COLON, ''))
      : (patternsOf(language).asSubject?.(thing, term) ?? thing);
  const meaning = clause
    .replace(/(?:, z\. ?B)?[.,]?$/, '')
    .replace(IS_QUOTED, '$1$2')
    .replace(/^[Oo]ur /, 'the ')
    .replace(/^those (?!who |that |of )(?=.* (?:that|who|which|with|whose) )/, '')
    .trim();
  const length = wordsOf(meaning).length;
  const tells =
    (length >= FEWEST_WORDS || hasFormula(meaning)) &&
    length <= MAX_WORDS &&
    newsIn(meaning, term, language.smallWords) >= FEWEST_NEWS &&
    !repeatsTerm(meaning.replace(/\([^()]*\)/g, ''), term) &&
    !onlyRestates(meaning, term, language) &&
    ![
      IS_ONE_OF,
      IS_MERE_WORD,
      IS_ORIGIN,
      BREAKS_OFF,
      POINTS_BACK,
      TELLS_OF_TEXT,
      TELLS_OF_KIN,
      IS_BARE_FORM,
      IS_OF_WORDS,
      PLAYS_ROLE,
      TELLS_LITTLE,
    ].some((each) => each.test(meaning)) &&
    !patternsOf(language).breaksOff?.test(meaning) &&
    !patternsOf(language).incomplete?.test(meaning) &&
    !patternsOf(language).saysLittle?.(meaning) &&
    !leansOnNoun(meaning) &&
    !(language === ENGLISH && pointsElsewhere(meaning)) &&
    (IS_RULE.test(term) || !merelyJudges(meaning, language));
  return tells && isBalanced(meaning) && !hasStrayCommand(meaning) && !pointsAtPicture(meaning)
    ? capitalised(meaning)
    : undefined;
}
