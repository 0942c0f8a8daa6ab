// How a sentence says what a term means, in the forms that its language has for it.
import { opensWithThing } from '../text/grammar.ts';
import { ENGLISH, type Language } from '../text/languages.ts';
import { isUnspaced } from '../text/words.ts';
import { explainedNouns, namedPhrases } from './asides.ts';
import { meaningOf, type Claim, type Form } from './meanings.ts';
import { bareTerm, isTerm } from './terms.ts';

/** "X is when …", "X is one in which …" */
const OPENS_MEANING = /^(?:(?:when|where|what|how) |one (?:in|that|who|for|of) )/;

/** "The most durable of the building stones" */
const TELLS_RANK = /^(?:the |an? )?(?:most|only|other) /;

/** "X is a …", but neither "Embedded in it is …" nor "X is important for …" */
const isThing = (term: string, meaning: string) =>
  (!/ (?:to|in|on|at|with|the) /.test(term) || opensWithThing(term)) &&
  !TELLS_RANK.test(meaning) &&
  (OPENS_MEANING.test(meaning) || opensWithThing(meaning));

const NEXT_CLAUSE = /; (?:and |und |et |y )?/;

/** The terms that a sentence introduces, with their meanings where it gives them whole. */
export function claimsIn(told: string, language: Language): Claim[] {
  if (/[?？؟]$/.test(told)) return [];
  // Notes leave out the last stop.
  const text = /[\p{L}\d)\u{f0000}-\u{fffff}]$/u.test(told) && !isUnspaced(told) ? `${told}.` : told;
  // "Botany is the study of plants; zoology is the study of animals."
  const [, ...others] = text.split(NEXT_CLAUSE);
  return [text, ...others.map((clause) => clause.replace(/\.?$/, '.'))].flatMap((clause) =>
    claimsInClause(clause, language),
  );
}

function claimsInClause(text: string, language: Language): Claim[] {
  const { defining, explaining = [], isA } = language;
  const forms: [Form, RegExp[]][] = [
    ['defines', defining],
    ['beside', explaining],
    ['is', isA ? [isA] : []],
  ];
  const claims = forms.flatMap(([form, patterns]) =>
    patterns.flatMap((pattern): Claim | [] => {
      const { term = '', meaning = '', setting = '', rest = '' } = pattern.exec(text)?.groups ?? {};
      const bare = bareTerm(term).replace(language.runsOn ?? '', '');
      if (!isTerm(bare, language)) return [];
      if (form === 'is' && language === ENGLISH && !isThing(bare, meaning)) return [];
      return { term: bare, meaning: meaning && meaningOf(setting + meaning + rest, bare, language), form };
    }),
  );
  return language === ENGLISH ? [...claims, ...explainedNouns(text), ...namedPhrases(text)] : claims;
}
