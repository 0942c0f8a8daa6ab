import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';
// How a sentence says what a term means, in the forms that its language has for it.
import { endsInNoun, peopleIn } from '../../language/tagger.ts';
import { isAdverb, isUnspaced } from '../../language/words.ts';
import { isClause, isNeverNoun, opensWithParts, opensWithThing } from '../text/grammar.ts';
import { patternsOf } from '../text/patterns.ts';
import { actingNouns, explainedNouns, namedPhrases } from './asides.ts';
import { explainsBeside, IS_PLURAL, meaningOf, TELLS_RANK, type Claim, type Form } from './meanings.ts';
import { bareTerm, isTerm } from './terms.ts';

/** "X is when …", "X is one in which …" */
const OPENS_MEANING = /^(?:(?:when|where|what|how) |one (?:in|that|who|for|of) )/;

/** "A gas is considered ideal if …" */
const IS_SEEN_AS =
  /^(?:(?:believed|considered|found|known|regarded|said|seen|thought)|(?:close|common|native|similar|specific|unique) to|\p{L}+ed (?:as|at|by|from|in|on|relative|to|with)) /iu;

/** "Stop if the sign means …" has no term at its head. */
const OPENS_CONDITION = / (?:because|if|that|until|when|where|which|while) /;

/** "X is a …", but neither "Embedded in it is …" nor "X is important for …" */
const isThing = (term: string, meaning: string) =>
  (!/ (?:to|in|on|at|with|the) /.test(term) || opensWithThing(term)) &&
  !IS_SEEN_AS.test(meaning) &&
  (OPENS_MEANING.test(meaning) || opensWithThing(meaning));

/** "Veins collect …" and "a vein collects …", but neither "recent studies show" nor "the door handles are" */
const acts = (subject: string, action: string) =>
  endsInNoun(subject) && IS_PLURAL.test(subject) !== /^(?:is|\p{L}+[^s]s) /u.test(action);

/** "Philosophy emerged in the towns, in what is called …": what stands ahead of the name is no thing. */
const tellsFirst = (text: string, meaning: string) =>
  meaning !== '' && text.startsWith(meaning) && !/^(?:an?|the|if|when) /i.test(meaning) && isClause(meaning);

/** "A higher tide means …" */
const COMPARES = /^(?:greater|higher|larger|less|longer|lower|more|shorter|smaller) /i;

/** "Budding involves cells that …" tells of things that have a part in it, and not what it is. */
const tellsOfParts = (text: string, meaning: string) =>
  / involves? $/.test(text.slice(0, text.lastIndexOf(meaning))) &&
  !/^the way /.test(meaning) &&
  opensWithParts(meaning);

const OPENS_DETAIL = / (?:that|which|who|where|\p{L}+(?:ed|ing)) /u;
/** "Money consists of coins and notes" lists parts, and "language consists of a system that …" says what it is. */
const listsParts = (text: string, meaning: string) =>
  (/ (?:comprises?|consists? of) $/.test(text.slice(0, text.lastIndexOf(meaning))) &&
    /, | and /.test(meaning.split(OPENS_DETAIL)[0] ?? '')) ||
  (/ involves? $/.test(text.slice(0, text.lastIndexOf(meaning))) && COMBINES.test(meaning));

/** "The lamp represents a new age" tells what it stands for, and "a contour represents points that …" what it is. */
const tellsOfSign = (text: string, meaning: string) =>
  / represents? $/.test(text.slice(0, text.lastIndexOf(meaning))) &&
  !/^the (?:entirety|number|set|sum|total|totality|whole) of /.test(meaning) &&
  (!patternsOf(ENGLISH).difference?.test(meaning) || / by \p{L}+ing /u.test(meaning));

/** "Field work involves a combination of talks, walks, and …" */
const COMBINES =
  /^(?:an? )?(?:[\p{L}-]+ )?(?:combination|mixture|number|range|series|set|variety) of (?:(?! (?:that|to|which|who) ).)*,/u;

/** "A high tide means the boats can leave." */
const tellsWhatFollows = (text: string, meaning: string) =>
  / means? $/.test(text.slice(0, text.lastIndexOf(meaning))) &&
  (COMPARES.test(text) || (!/^(?:how|if|what|when) /.test(meaning) && isClause(meaning)));

/** "Sleep studies at two clinics show that …": there the studies are the subject. */
const REPORTS = /^\p{L}+s .* (?:confirm|indicate|reveal|show|suggest)(?:ed|s)? that /u;

/** "… also filters the air" adds to what the reader knows of it. */
const ADDS = /^\p{L}+ (?:also|auch|aussi|également|también) /u;
/** "A storm is also a danger to ships": what it is was told before. */
const IS_ALSO = /(?<!\p{L})(?:also(?: \p{L}+(?: to| of| in)?)?|auch|aussi|également|también) $/u;

const NEXT_CLAUSE = new RegExp(
  [
    '; (?![^()]*\\))(?:and |und |et |y )?',
    ", (?:while|whereas|während|(?:wo)?hingegen|tandis que |alors que |tandis qu'|mientras que) ?",
    // "…, and the distance between two crests is called …", "Waves show it: the wavelength is the …"
    '(?:, and|:) (?=(?:an?|the) [^,.;:]{3,120} (?:is|are) (?:\\p{L}+ )?(?:an?|the|called|known as|referred to as|termed) )',
  ].join('|'),
  'u',
);

/** “A delta is a plain of mud.” */
const WHOLLY_QUOTED = /^[“"«„]([^“”"«»„]+)[”"»“]\.?$/;
/** "Rivers are streams of water, such as:" */
const LEADS_TO_EXAMPLES = /,? (?:such as|like|wie|zum Beispiel|comme|par exemple|(?:tal(?:es)? )?como|por ejemplo):$/;

/** The terms that a sentence introduces, with their meanings where it gives them whole. */
export function claimsIn(told: string, language: Language): Claim[] {
  if (/[?？؟]$/.test(told)) return [];
  // The stop may stand inside the quotes, and notes leave it out.
  const text = told
    .replace(/\.([”"»])$/, '$1.')
    .replace(WHOLLY_QUOTED, '$1.')
    .replace(LEADS_TO_EXAMPLES, '.');
  const isOpen = /[\p{L}\d)\u{f0000}-\u{fffff}]$/u.test(text) && !isUnspaced(text);
  // "Botany is the study of plants; zoology is the study of animals."
  return text
    .split(NEXT_CLAUSE)
    .map((clause, index, all) => (index < all.length - 1 || isOpen ? `${clause}.` : clause))
    .flatMap((clause) => claimsInClause(clause, language))
    .filter(explainsBeside);
}

/** One sentence may explain several terms beside their names. */
const findsOf = (pattern: RegExp, text: string): Pick<RegExpExecArray, 'groups'>[] =>
  pattern.global ? Array.from(text.matchAll(pattern)) : [pattern.exec(text) ?? { groups: {} }];

function claimsInClause(text: string, language: Language): Claim[] {
  const { defining, explaining = [], isA, does, runsOn, asCondition } = patternsOf(language);
  const forms: [Form, RegExp[]][] = [
    ['defines', defining],
    ['beside', explaining],
    ['is', isA ? [isA] : []],
    ['does', does ? [does] : []],
  ];
  const claims = forms.flatMap(([form, patterns]) =>
    patterns
      .flatMap((pattern) => findsOf(pattern, text))
      .flatMap(({ groups }): Claim | [] => {
        const { term = '', meaning = '', setting = '', rest = '', subject, verb } = groups ?? {};
        const named = bareTerm(term).replace(runsOn ?? '', '');
        const bare = language === ENGLISH ? named.replace(/ \S+$/, (last) => (isAdverb(last) ? '' : last)) : named;
        if (!isTerm(bare, language)) return [];
        if (language === ENGLISH && OPENS_CONDITION.test(term)) return [];
        if (form === 'is' && language === ENGLISH && (!isThing(bare, meaning) || isNeverNoun(bare))) return [];
        if (form === 'defines' && language === ENGLISH && tellsFirst(text, meaning)) return [];
        // "Norman Maclean beschreibt …"
        if (form === 'defines' && language !== ENGLISH && / \p{Lu}/u.test(bare) && peopleIn(bare)[0] === bare)
          return [];
        if (
          form === 'defines' &&
          language === ENGLISH &&
          [tellsWhatFollows, tellsOfParts, tellsOfSign, listsParts].some((tells) => tells(text, meaning))
        )
          return [];
        if (form === 'does' && (ADDS.test(meaning) || REPORTS.test(meaning))) return [];
        if (form !== 'does' && TELLS_RANK.test(meaning)) return [];
        if (form !== 'beside' && meaning && IS_ALSO.test(text.slice(0, text.lastIndexOf(meaning)))) return [];
        if (form === 'does' && language === ENGLISH && !acts(bare, meaning)) return [];
        const told = subject
          ? `${subject} ${verb} ${meaning}`
          : ((verb && asCondition?.(verb, meaning)) ?? setting + meaning + rest);
        return { term: bare, meaning: told && meaningOf(told, bare, language), form };
      }),
  );
  return language === ENGLISH
    ? [...claims, ...explainedNouns(text), ...actingNouns(text), ...namedPhrases(text)]
    : claims;
}
