import { FORMULA } from '../markup.ts';
import { ENGLISH_SMALL_WORDS, wordSet } from '../words.ts';
import { anywhere, patterns, type Language } from './language.ts';

const WORD = "[\\p{L}\\d][\\p{L}\\d'’/-]*";
const TERM = `["“]?(?<term>${WORD}(?: ${WORD}){0,4}?)["”]?`;
const ARTICLE = '(?:(?:[Aa]n?|[Tt]he) )?';
/** Code there names one of many: "The variable `s` refers to …" tells nothing of variables. */
const CODE = '\\u{f0060}';
/** "(plural: nuclei)", "of $f$" */
const ASIDE = `(?: \\([^()]*\\)|(?: of)? (?!${CODE})${FORMULA}| of an? [\\p{L}-]+)?`;
/** "The Amazon, called the Green Sea by its sailors, is …" */
const INSERTED = '(?:, (?!and |but )[^;:.]{1,150}?,|—[^—;:.]{1,100}—)?';
/** "In music, a rest is …" */
const SETTING =
  '(?<setting>In (?!(?:an?|the|some|many|most|other|both|this|that) )(?:[\\p{L}-]+ )?(?!(?:practice|general|reality|theory|principle|terms|words), )[\\p{L}-]+, )?';
const OPENING = `^(?:Unlike [^,]{1,40}, |For example, )?${SETTING}${ARTICLE}`;
const OFTEN = '(?:(?:also|often|usually|commonly|generally|sometimes|simply|collectively|then|thus|now) )?';
const CALLED = '(?:called|known as|termed|referred to as)(?! (?:having|being) )';

export const ENGLISH: Language = {
  code: 'en',
  smallWords: ENGLISH_SMALL_WORDS,
  markers: wordSet('the and of with that which from are'),
  pointing: anywhere('(?:this|these|that|those|such)(?: an?)?|it|its|they|their|them|we|us|our'),
  isA: new RegExp(
    `${OPENING}${TERM}${ASIDE}${INSERTED} (?:is|are|was|were) (?:simply |then |thus |now |also )?(?<meaning>.+)\\.$`,
    'u',
  ),
  defining: patterns(
    `${OPENING}(?:(?:term|word) )?${TERM}${ASIDE}${INSERTED} (?:${OFTEN}(?:refers? to(?!.* as )|means?|describes?|denotes?|represents?|involves?|encompass(?:es)?)|(?:is|are|can be) ${OFTEN}defined as|(?:is|are) the (?:term|name|word) (?:for|given to|used (?:for|to describe))):? (?<meaning>.+)\\.$`,
    `^${ARTICLE}(?<term>(?:${WORD} ){0,4}?(?:law|principle|theorem|rule|hypothesis|postulate)(?: of ${WORD}(?: ${WORD})?)?) (?:holds|predicts|says|states) that (?<meaning>.+)\\.$`,
    `${OPENING}${TERM}${ASIDE} is (?:given by|defined as):? (?<meaning>${FORMULA}).?$`,
    `^(?<meaning>(?:An?|The|Any|Anyone|\\p{Lu}\\p{L}+s) (?:(?!(?<! that| which| who) (?:is|are|was|were) ).)+) (?:is|are) ${OFTEN}(?:${CALLED}|said to be) ${ARTICLE}${TERM}(?: \\([^()]*\\))?[.;]`,
    `(?<!not |originally |once |formerly )\\b${CALLED} (?:simply )?${ARTICLE}${TERM}(?=[.,;:—]| \\(| (?:and|or|that|which|because|in|is|are|when|if|to|with|by|for)\\b)`,
  ),
  difference:
    /\b(?:that|which|who|whose|whom|where|when|whereby|(?:used|designed|meant|intended|made) (?:to|for|as|of)|\p{L}+(?:ed|ing) (?:by|in|to|from|on|with|for|between|around|at|through)|for \p{L}+ing)\b/u,
  complement:
    /(?<=\p{L}{3}\S* )(?:of|for|in|between|among|from|to|with|without|by|on|at|below|above|into|through|around|that|which|who|where|when|\p{L}{3,}(?:ing|ed))(?= )/iu,
  vague:
    /^(?:another|other|remaining|best) |^(?:[\p{L}-]+ )?(?:answer|approach|aim|aspect|advantage|alternative|basis|benefit|case|catch|cause|challenge|choice|concern|conclusion|danger|consequence|difference|difficulty|disadvantage|drawback|effect|example|exception|explanation|fact|factor|feature|focus|function|goal|idea|issue|key|lesson|matter|name|one|option|outcome|part|point|problem|purpose|question|reason|reference|reflection|result|role|solution|step|task|term|thing|subject|triumph|today|topic|type|use|way|word)s?$/iu,
  judging:
    /^(?:like|as if) |^(?:\p{L}+ )?examples?$|\b(?:good|great|critical|appropriate|controversial|important|crucial|vital|key|famous|well-known|current|similar|significant|useful|likely|essential (?!amino|fatty|oil|nutrient)\p{L}+|especially)(?= \p{L})/iu,
  capitals: 'names',
  commonWords: 'english',
  askTerm: (term) => `What is meant by “${term}”?`,
  askWhich: 'Which term fits this description?',
  askTopic: (topic) => `What are the key points of “${topic}”?`,
  askWho: (told) => `Who ${told}?`,
};
