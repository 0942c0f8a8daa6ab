// What somebody said is written down without full stops, and with every "um".
import type { Language } from '../../../ground/language/languages/language.ts';
import { splitSentences } from '../../../ground/language/sentences.ts';
import { tokensOf, type Token } from '../../../ground/language/tokens.ts';

/** No writer lets a sentence run on for so long. */
const LONGEST_WRITTEN = 45;
const FEWEST_WORDS = 4;
/** Nobody says more before a new sentence. */
const LONGEST_SAID = 25;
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

/** What begins a clause right before its verb, and belongs to none before. */
const SUBJECT =
  /^(?:i|he|she|it|we|they|there|ich|er|es|wir|sie|man|je|j|il|elle|on|nous|ils|elles|yo|él|ella|ellos|ellas|eso|esto)$/;
/** "The sun and the moon are", but "and the moon is": one thing can't share its verb with another. */
const OF_ONE = /^(?:is|was|has|ist|war|hat|wird|est|était|avait|es|era|fue|está|è|é)$/;
const MOST_WORDS_OF_SUBJECT = 4;
/** What follows may hold only then. */
const CONDITION = /^(?:if|unless|when|whenever|suppose|wenn|falls|si|quand|lorsque|cuando|quando)$/;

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

/** Whether a clause with a subject of its own begins here: "it holds", "the right ventricle is". */
function opensClause(tokens: Token[], from: number) {
  if (SUBJECT.test(tokens[from]?.low ?? '')) return tokens[from + 1]?.kind === 'verb';
  const ahead = tokens.slice(from, from + MOST_WORDS_OF_SUBJECT + 1);
  const verb = ahead.findIndex(({ low }) => OF_ONE.test(low));
  return (
    verb > 1 && ahead[0]!.kind === 'article' && ahead.slice(1, verb).every(({ kind }) => /noun|adjective/.test(kind))
  );
}

/**
 * Cuts what goes on and on where somebody surely says something new. What is left is a sentence only if it is short: several may have
 * run into each other, and without its stop it is asked for nothing.
 */
export function clausesOf(text: string, language: Language): string[] {
  if (text.split(' ').length <= LONGEST_SAID || /[;:]/.test(text)) return [text];
  const said = withoutHesitations(text, language);
  const tokens = tokensOf(said, language);
  const starts = [0];
  const ends: number[] = [];
  let [hasVerb, isBound] = [false, false];
  for (const [at, { low, kind }] of tokens.entries()) {
    const isOpener = GOING_ON.test(low) && !GOING_ON.test(tokens[at - 1]?.low ?? '');
    const subject = isOpener && GOING_ON.test(tokens[at + 1]?.low ?? '') ? at + 2 : at + 1;
    if (isOpener && hasVerb && !isBound && at - starts.at(-1)! >= FEWEST_WORDS && opensClause(tokens, subject)) {
      ends.push(at);
      starts.push(subject);
      hasVerb = false;
    }
    hasVerb ||= kind === 'verb';
    isBound ||= CONDITION.test(low);
  }
  return starts.map((start, index) => {
    const end = ends[index] ?? tokens.length;
    const clause = said.slice(tokens[start]?.start ?? 0, ends[index] ? tokens[end - 1]!.end : undefined);
    const bare = clause.replace(/[.?!]$/, '');
    return end - start > LONGEST_SAID ? bare : `${bare}.`;
  });
}
