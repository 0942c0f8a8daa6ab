// What somebody said is written down without full stops, and with every "um".
import type { Language } from '../../../ground/language/languages/language.ts';
import { withFigures } from '../../../ground/language/numberWords.ts';
import { splitSentences } from '../../../ground/language/sentences.ts';
import { tokensOf } from '../../../ground/language/tokens.ts';

/** No writer lets a sentence run on for so long. */
const LONGEST_WRITTEN = 45;
const FEWEST_WORDS = 4;
/** How soon a clause comes to its verb. */
const WORDS_TO_VERB = 7;
/** Sounds that no language has for a word. "Um" and "er" mean something in many others than English. */
const SOUNDS = '[Uu]hm?|[Ee]rm|[Ää]hm?|[Ee]uh|[Ee]?hm+';
const [ENGLISH_SOUNDS, OTHER_SOUNDS] = [`${SOUNDS}|[Uu]m+|er`, SOUNDS].map(
  // "2 um" are micrometres.
  (sounds) => new RegExp(`(?:^|(?<!\\d),? )(?:${sounds}),?(?=[ .]|$)`, 'gu'),
) as [RegExp, RegExp];
/** Words that mean nothing where commas set them apart, and what else is heard. */
const ASIDES =
  /(?<=^|, )(?:you know|okay|ok|bueno|pues|bon|voilà|genau), |(?:\[|\()(?:laughter|applause|music|gelächter|applaus|rires|risas)[\])]/giu;
/** Where speakers go on: "so", "and then", "but". */
const GOING_ON =
  /^(?:and|so|but|now|then|because|und|aber|also|dann|jetzt|denn|et|mais|donc|alors|puis|y|pero|entonces|luego)$/;

const SMALL_START = /(?<=\p{L}{3}[.?!] )\p{Ll}/gu;
const STOP = /\p{L}{3}[.?!]( |$)/gu;

const withoutHesitations = (text: string, { code }: Language) =>
  text
    .replace(code === 'en' ? ENGLISH_SOUNDS : OTHER_SOUNDS, '')
    .replace(ASIDES, '')
    .trim();

/** "… about half. one, the earth …": the stops are there, but no capital follows them. One alone stands behind an abbreviation. */
export function withCapitals(text: string, language: Language) {
  const small = text.match(SMALL_START)?.length ?? 0;
  const isSpeech = small > 1 && small * 2 >= (text.match(STOP)?.length ?? 0);
  return isSpeech ? withoutHesitations(text, language).replace(SMALL_START, (letter) => letter.toUpperCase()) : text;
}

/** Whether most of it goes on and on, as only speakers do. */
export function runsOn(texts: string[]) {
  const lengths = texts.flatMap((text) => splitSentences(text).map((sentence) => sentence.split(' ').length));
  const sum = (numbers: number[]) => numbers.reduce((total, each) => total + each, 0);
  return sum(lengths.filter((length) => length >= LONGEST_WRITTEN)) * 2 > sum(lengths);
}

/** Cuts what goes on and on where a clause with a verb of its own begins. */
export function clausesOf(text: string, language: Language): string[] {
  if (text.split(' ').length < LONGEST_WRITTEN || /[;:]/.test(text)) return [text];
  const said = withoutHesitations(text, language);
  const tokens = tokensOf(said, language);
  const isVerb = ({ kind }: { kind: string }) => kind === 'verb';
  /** "Treinta y cinco", "is so thick" */
  const holdsTogether = (at: number) =>
    language.grammar?.auxiliaries.has(tokens[at - 1]!.low) ||
    !/\p{L}/u.test(withFigures(said.slice(tokens[at - 1]!.start, tokens[at + 1]!.end), language));
  const clauses: string[] = [];
  let start = 0;
  let hasVerb = false;
  for (const [at, token] of tokens.entries()) {
    const isOpening =
      hasVerb && GOING_ON.test(token.low) && at - start >= FEWEST_WORDS && !GOING_ON.test(tokens[at - 1]!.low);
    if (isOpening && tokens.slice(at + 2, at + WORDS_TO_VERB).some(isVerb) && !holdsTogether(at)) {
      clauses.push(said.slice(tokens[start]!.start, tokens[at - 1]!.end));
      start = at;
      hasVerb = false;
    }
    hasVerb ||= isVerb(token);
  }
  clauses.push(said.slice(tokens[start]?.start ?? 0));
  return clauses.map((clause) => {
    const bare = clause.replace(/^(?:(?:\p{L}+) )/u, (word) => (GOING_ON.test(word.trim().toLowerCase()) ? '' : word));
    return /[.?!]$/.test(bare) ? bare : `${bare}.`;
  });
}
