// The ways in which languages other than English say what a term means.
import { ENGLISH, type Language } from '../text/languages.ts';
import { capitalised, contentWords, isUnspaced, wordsOf } from '../text/words.ts';
import { isBalanced, isSelfContained } from './standalone.ts';
import { bareTerm, isTerm, type Mention } from './terms.ts';

/** `isPlain`: in the words "X is a …" alone, so that the term needs further evidence. */
export type Claim = { term: string; meaning?: string; isPlain: boolean };

const MAX_MEANING_WORDS = 40;
/** A reason, or a second thing that is said of the term. */
const GOES_ON =
  /(?:^|[ ,])(?:weil|denn|porque|parce que|car|perché|poiché)(?= )|(?:,| (?:und|et|y|e))(?: [^ ]+){0,3} (?:ist|sind|est|sont|es|son|è|sono|é|são) | (?:und|et|y|e) (?:die|les|los|las|gli|le) [^ ]+ (?:des|une?|eine?|una?|unos) /u;
const FEWEST_WORDS = 2;
/** "An organ of the body" may be many things. */
const FEWEST_OF_PLAIN = 3;
const FEWEST_WORDS_IN_ALL = 4;

/** "einen langsamen Strom" as it reads on its own: "ein langsamer Strom" */
const asSubject = (meaning: string) =>
  meaning
    .replace(/^(?:Den|Einen) /, (article) => article.toLowerCase())
    .replace(/^(ein)en (?:(\p{Ll}+e)n )?(?=\p{Lu})/u, (_, article: string, adjective?: string) =>
      adjective ? `${article} ${adjective}r ` : `${article} `,
    )
    .replace(/^den (?:(\p{Ll}+e)n )?(?=\p{Lu})/u, (_, adjective?: string) =>
      adjective ? `der ${adjective} ` : 'der ',
    );

/** Examples in brackets go first where a meaning is too long to be learnt. */
const withoutBrackets = (text: string) =>
  wordsOf(text).length > MAX_MEANING_WORDS ? text.replace(/ ?\([^()]*\)/g, '') : text;

/** "Un ejemplo es el roble": what one of many is called stands behind the verb. */
const isTurnedRound = (text: string, meaning: string) =>
  (/^(?:eine?|une?|una?|uma?) /i.test(text) || /^(?!D(?:er|ie|as) )\p{Lu}\p{Ll}+e[rs]? \p{Lu}/u.test(text)) &&
  !/^(?:eine?|une?|una?|uma?|jede[rs]?|tout|cualquier) /i.test(meaning);

function meaningIn(told: string | undefined, language: Language, fewest = FEWEST_WORDS) {
  const meaning = asSubject(
    withoutBrackets(told ?? '')
      .split(/; | – (?=.*[^–]$)|, (?:ils?|elles?|er|sie|él|ell[ao]s?) (?=\p{Ll})/u)[0]
      ?.replace(/,$/, '')
      .trim() ?? '',
  );
  const length = wordsOf(meaning).length;
  const isWhole =
    length >= FEWEST_WORDS_IN_ALL &&
    contentWords(meaning, language.smallWords).length >= fewest &&
    length <= MAX_MEANING_WORDS &&
    !language.judging?.test(meaning.charAt(0).toLowerCase() + meaning.slice(1)) &&
    isSelfContained(meaning, language) &&
    !GOES_ON.test(meaning) &&
    !/^(?:que|qu'|dass|che) /i.test(meaning) &&
    isBalanced(meaning) &&
    !/[:?!]$|, (?:das|dies|so|sie|cela|ce|esto|eso)$| (?:und|oder|et|ou|y|o|e)$/.test(meaning);
  return isWhole ? capitalised(meaning) : undefined;
}

/** "los pronunciamientos, un método que …": what stands beside a term that its writer marks. */
const ANNOUNCED = "(?:c['’]est[ -]à[ -]dire|das heißt|es decir|o sea|cioè|ou seja),? (?=[dl]|el )";
const BESIDE = new RegExp(
  `^(?: ?\\([^()]*\\))?, (?:${ANNOUNCED}|(?=eine? |une? |una? |uma? ))([^,;]+(?:, (?:d[aei][resmn]|dont|qui) [^,;]+)?)(?:,|\\.$)`,
  'u',
);

export const meaningBeside = ({ after }: Mention, language: Language) => meaningIn(BESIDE.exec(after)?.[1], language);

/** The terms that a sentence introduces, with their meanings where it gives them whole. */
export function claimsIn(told: string, language: Language): Claim[] {
  if (language === ENGLISH || /[?？؟]$/.test(told)) return [];
  // Notes leave out the last stop.
  const text = /[\p{L}\d)\u{f0000}-\u{fffff}]$/u.test(told) && !isUnspaced(told) ? `${told}.` : told;
  const { isA } = language;
  const forms = [...language.defining, ...(isA && isSelfContained(text, language) ? [isA] : [])];
  return forms.flatMap((form): Claim | [] => {
    const { term = '', meaning = '', rest = '' } = form.exec(text)?.groups ?? {};
    const bare = bareTerm(term);
    const isPlain = form === isA;
    return isTerm(bare, language) && !(isPlain && isTurnedRound(text, meaning))
      ? {
          term: bare,
          meaning: meaningIn(meaning && meaning + rest, language, isPlain ? FEWEST_OF_PLAIN : FEWEST_WORDS),
          isPlain,
        }
      : [];
  });
}
