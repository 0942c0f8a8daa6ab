import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';
import { capitalised, contentWords, fold, isUnspaced, wordsOf } from '../../language/words.ts';
// A card is read without the text around it.
import type { Entry } from '../text/glossary.ts';
import { hasFormula } from '../text/markup.ts';
import type { Outline, Sentence } from '../text/outline.ts';
import { patternsOf } from '../text/patterns.ts';
import { endsInStop } from '../text/sentences.ts';

const CONNECTIVE = new RegExp(
  `^(?:${[
    '(?:however|by definition|thus|therefore|hence|moreover|furthermore|also|additionally|consequently|conversely|indeed|finally|similarly|likewise|meanwhile|nevertheless|basically|essentially|so|actually|whereas|interestingly|in (?:fact|reality|essence|short|addition|contrast|other words|summary)|as a result|for this reason|by contrast|on the other hand|of course|simply put|put simply|as (?:the|their) names? (?:implies|suggests?|imply)|as (?:we|you) [^,]{3,60}|as [^,]{1,20} earlier|(?:strictly|broadly|generally|simply) speaking),',
    '(?:definition|meaning|note|remember|important|tl;dr|in short|in summary|key (?:idea|point|takeaway))(?: [\\d.]*\\d)?[:.]',
    'but(?! for)|yet|and|thus|(?:note|notice|recall|remember|it turns out|(?:now )?we (?:now )?(?:can see|have seen|know|saw|see)(?: [^,]{1,30}?)??) that',
  ].join('|')}) `,
  'i',
);

/** Without the "However," that tied it to the sentence before. */
export function withoutConnective(sentence: string) {
  const bare = sentence
    .replace(CONNECTIVE, '')
    .replace(/, (?:however|therefore|then|meanwhile|in turn|(?:in|by) contrast|on the other hand),/, '');
  return bare === sentence ? sentence : capitalised(bare);
}

const POINTS_ELSEWHERE = new RegExp(
  [
    '\\b(?:this|these|here|aforementioned|respectively|the (?:others|former|latter|following|above|previous|preceding))\\b',
    '\\bdo(?:es|ing)? so\\b|(?<!or )\\ba similar\\b(?!.*\\b(?:to|as)\\b)|^in other\\b|^in [^,]{1,40}, the (?:two|three|four|other|same)\\b',
    '\\bthose\\b(?! (?:of|who|that|which|with|in|whose)\\b)',
    '\\b(?:at|of|to|from|for|by|on|with|during|under|into|(?<!ing )over|after|before|since|until|keep) that (?!of\\b)[a-z]',
    '\\bsuch\\b(?! (?:as|that)\\b)(?!.*\\bas\\b)',
    '\\b(?:above|below|earlier)(?:[.,;:)]|$)|\\b(?:shown|mentioned|discussed|described|seen|noted) (?:above|below|earlier|before)',
    '\\b(?:fig(?:ure|\\.)?|table|graph|exhibit|listing|chapter|section|equation|example|page|step|exercise)s? \\(?\\d',
    '\\b(?:depicted|displayed|pictured|shown) (?:on|at|to) the (?:left|right|top|bottom)\\b|^on the (?:left|right),? (?:is|are|we|you)\\b',
    '\\w\\.(?:gif|jpe?g|png|svg)\\b|\\b(?:the|our|next) (?:figure|diagram|picture|illustration|example|chapter)\\b|\\bas follows\\b|https?:|www\\.',
  ].join('|'),
  'i',
);

const THIS_FORMULA = new RegExp(`(?<=\\u{f0024}{2} .{0,20})\\bthis\\b`, 'u');

/** "A branch of a larger group that differs from that group" points at nothing but itself. */
const withoutInnerPointers = (text: string) =>
  text.replace(/\b(?:this|that|these|those|such) (\p{L}{4,})/gu, (all, noun: string, start: number) =>
    text.slice(0, start).includes(noun.slice(0, 6)) ? `the ${noun}` : all,
  );

export const pointsElsewhere = (text: string) =>
  POINTS_ELSEWHERE.test(withoutInnerPointers(text.replace(THIS_FORMULA, 'the')));

const TIED_OPENING =
  /^(?:(?:\w+ ){1,3}later|some,|one is|examples?|note|that|then|instead|rather|again|also|now|next|later|another|others?|both|neither|otherwise|so|or|there(?! (?:is|are|was|were) )|first|second|third|for (?:example|instance)|in (?:that|particular|turn)|at (?:that|the same)|to that|as (?:such|before)|the (?:\d{4} )?(?:article|author|essay|excerpt|paper|passage)s?|the (?:other|same|first|second|third|last|next|result|reason|cause|underlying|rest|two|three|only|answer|idea))\b/i;
/** "Calculated by dividing …" has its subject in the line above. */
const LACKS_SUBJECT = /^\p{L}+ed (?:by|in|on|as|with|to|for|from|at) [^,]*$/u;
const COMMANDS =
  'consider|focus on|imagine|suppose|assume|let|see|look|listen to|read|visit|watch|click|select|enter|press|choose|open|try|use|think|explain|describe|compare|identify|discuss|calculate|find|list|define|please|tick|circle|underline|fill in|take the case';
/** Such as stand at the end of a chapter. */
const TASKS =
  '(?:name|state|give|write|draw|label|outline|summari[sz]e|complete|justify|evaluate|round|examine|determine|estimate|sketch|solve|convert|verify|repeat|research) (?:and|one|two|three|four|at least|the|an?|down|different|your|\\d)';
/** "For each of them, name …", while "the ability to see, think and speak" asks for nothing. */
const LEADS_IN = '(?:after|as|at|before|by|during|for|from|if|in|next|now|on|once|then|to|using|when|while|with)';
const ADDRESSES_READER = new RegExp(
  `^${TASKS}\\b|\\b(?:[Ww]e|[Yy]our?|[Oo]ur|us|[Mm]y)\\b|(?<!\\p{Lu}\\p{L}+ )\\b[Ii] (?=\\p{Ll})|, for (?:example|instance),|^(?:${LEADS_IN}\\b[^,]{0,80}, )?(?:${COMMANDS})\\b`,
  'u',
);
const PRONOUN = /\b(?:he|she|him|his|her|they|them|their|it|its)\b/i;
const OPENING_PHRASE =
  /^(?:in|on|at|by|after|before|during|for|with|under|from|to|as|since|like|unlike|despite)\b[^,]*, $/i;

/** Whether the first pronoun has something in its own sentence to stand for. */
function explainsPronouns(sentence: string) {
  const pronoun = PRONOUN.exec(sentence);
  if (!pronoun) return true;
  const before = sentence.slice(0, pronoun.index);
  if (OPENING_PHRASE.test(before) || contentWords(before).length < 2) return false;
  const [first = ''] = wordsOf(before);
  return /^(?:it|the)/i.test(pronoun[0]) || /.\p{Lu}/u.test(before) || !ENGLISH.smallWords.has(fold(first));
}

/** Whether the words make sense to someone who has not just read what came before them. */
export function isSelfContained(text: string, language: Language) {
  if (language !== ENGLISH)
    return (
      !patternsOf(language).leaning?.test(text.replace(/「[^」]*」/g, '')) &&
      !/https?:|www\.|\w\.(?:gif|jpe?g|png|svg)(?!\w)|\d\.\d+\.\d| Sie /.test(text)
    );
  // "Suppose …, then …" is how mathematics states a rule.
  const stated = text.replace(/^(?:Suppose|Let|Assume)(?= .*, then )/, 'If');
  const lowerStart = stated.charAt(0).toLowerCase() + stated.slice(1);
  return (
    !pointsElsewhere(text) &&
    !TIED_OPENING.test(text) &&
    !LACKS_SUBJECT.test(text) &&
    !ADDRESSES_READER.test(lowerStart) &&
    explainsPronouns(text)
  );
}

/** The sentence after this one, if it goes on about the same thing with "It" or "They". */
export function followUpOf(sentence: Sentence, { sentenceAt, language }: Pick<Outline, 'sentenceAt' | 'language'>) {
  const next = sentenceAt.get(sentence.position + 1);
  return next?.block === sentence.block && goesOn(next.text, language) ? next : undefined;
}

/** Whether a sentence says "It" or "They" of what the one before tells of, and leans on nothing else. */
export function goesOn(text: string, language: Language) {
  const opening = patternsOf(language).goesOn;
  if (!opening?.test(text)) return false;
  const asIfNamed = text.replace(opening, 'Plain things ');
  return isStatement(text, language) && isSelfContained(asIfNamed, language);
}

const INSTRUCTION = new RegExp(
  `^(?:\\p{L}+, )?(?:${COMMANDS}|check|create|specify|set) (?:the|an?|on|your|this)\\b|\\byou should\\b`,
  'iu',
);

/** "Fares: For longer trips, it is cheaper to …" gives advice under a label. */
const ADVICE = /^(?:for|to|if) [^,]+, .*\b(?:you|it is)\b|\b(?:allows|lets|enables) you\b/i;

/** "The process by which our eyes …" leans on nothing. */
const OURS = /(?<!\p{L})(?:nuestr[oa]s?|notre|nos|unsere?[mnrs]?)(?!\p{L})/giu;

/** Whether a glossary line tells the reader what to do or where to look, instead of what its term means. */
export function isRemark({ term, meaning }: Entry, language: Language) {
  if (wordsOf(meaning).length <= 5)
    return /^(?:[Ss]ee (?:also |\p{Lu})|(?:[Ss]iehe|[Vv]gl\.|[Cc]f\.?|[Vv]oir|[Vv]éase|[Hh]aga clic) )/u.test(meaning);
  if (language !== ENGLISH) {
    const isMany = /s(?!\p{L})/u.test(term) || !/^\p{L}+n /u.test(meaning);
    const told = isMany ? meaning.replace(patternsOf(language).aboutLabel ?? '', '') : meaning;
    return !isSelfContained(told.replace(OURS, ''), language);
  }
  return (
    INSTRUCTION.test(term) ||
    INSTRUCTION.test(meaning) ||
    ADVICE.test(meaning.replace(/ (?:that|which) (?:allows|lets|enables) .*/, '')) ||
    /^(?:is|example) /.test(meaning) ||
    pointsElsewhere(meaning.replace(/^(?:this|these) /i, ''))
  );
}

const count = (text: string, sign: RegExp) => text.match(sign)?.length ?? 0;

/** Whether brackets and quotes come in pairs. The "1)" of a row needs none. */
export function isBalanced(text: string) {
  const bare = text.includes('(') ? text : text.replace(/ \w\) /g, ' ');
  return count(bare, /[(（]/g) === count(bare, /[)）]/g) && count(bare, /["“”„]/g) % 2 === 0;
}

/** "R \\cap S", whose dollars were lost on the way: nothing typesets it any more. */
export const hasStrayCommand = (text: string) => /\\[a-z]{2,}/i.test(text);

const MIN_WORDS = 5;
const MAX_WORDS = 45;
/** Also keeps the patterns that read a sentence from taking long. */
export const MAX_SENTENCE_LENGTH = 900;

/** "The ridge of stones shown in Figure 3" */
export const pointsAtPicture = (text: string) =>
  /\b(?:fig(?:ure|ura|\.)?|table|tabelle|tabla|tableau|abb(?:ildung|\.)?|exhibit|listing) \(?\d/i.test(text);

/** A whole statement of a readable length: no question, no fragment, no row of figures. */
export function isStatement(text: string, { smallWords }: Language) {
  if (text.length > MAX_SENTENCE_LENGTH || /^[\p{Ll}(（–—-]/u.test(text.replace(/^\p{Ll}\p{Lu}/u, ''))) return false;
  const isComplete = endsInStop(text) || hasFormula(text.slice(-2)) || /\p{sc=Thai}$/u.test(text);
  if (
    !isComplete ||
    /[?？؟!！]\W?$|\.\.\.|…|\b(?:z\. ?B|u\. ?a|e\.g|i\.e|p\. ?ej|p\. ?ex)\.$|\b(?:pp|Vol)\. ?\d|et al\.,|ISBN|©|, see [A-Z]| [⁺⁻⁰-⁹₀-₉] /.test(
      text,
    ) ||
    !isBalanced(text) ||
    hasStrayCommand(text)
  )
    return false;
  const words = wordsOf(text);
  const limit = isUnspaced(text) ? MAX_WORDS * 1.5 : MAX_WORDS;
  if (words.length < MIN_WORDS || words.length > limit) return false;
  // A long line without small words is a title, a citation, or of another language.
  const isProse = smallWords.size === 0 || words.length < 6 || words.some((word) => smallWords.has(fold(word)));
  return isProse && words.filter((word) => /^\d+$/.test(word)).length * 3 < words.length;
}
