// Cuts a clause into words, each with its part of speech and the form that a dictionary has of it.
import { ENGLISH } from './languages/english.ts';
import { KNOWN } from './languages/known.ts';
import type { Language } from './languages/language.ts';
import { nlp } from './nlp.ts';
import { withWholeVerbs } from './separableVerbs.ts';
import type { PartOfSpeech } from './wordnet.ts';
import { baseForm, contentOf, fold, wordsOf } from './words.ts';

/** `root` is its form in a dictionary. A small word has a place in a sentence, but no meaning that could be marked. */
export type Word = {
  text: string;
  root: string;
  part?: PartOfSpeech | 'preposition';
  isSmall: boolean;
};

type Tagged = { text: string; implicit?: string; root?: string; tags: string[] };

const SMALL_TAGS = new Set([
  'Determiner',
  'Pronoun',
  'Preposition',
  'Conjunction',
  'Copula',
  'Auxiliary',
  'QuestionWord',
]);
/** Where no dictionary tells what a word is for, those of all other languages count. */
const HOLLOW_ABROAD = new Set(KNOWN.flatMap(({ code, hollowWords = [] }) => (code === 'en' ? [] : [...hollowWords])));

const PARTS: [tag: string, part: Word['part']][] = [
  ['Preposition', 'preposition'],
  ['Auxiliary', undefined],
  ['Copula', undefined],
  ['Ordinal', 'adj'],
  ['Verb', 'verb'],
  ['Noun', 'noun'],
  ['Adjective', 'adj'],
  ['Adverb', 'adv'],
];

/** "Moving" things are in motion. */
function verbOf(adjective: string) {
  const document = nlp(adjective).tag(adjective.endsWith('ing') ? 'Gerund' : 'PastTense');
  document.compute('root');
  return document.text('root');
}

function rootOf({ tags }: Tagged, written: string) {
  if (tags.includes('Adjective') && /\p{L}{3}(?:ing|ed)$/u.test(written)) return verbOf(written);
  return baseForm(written);
}

/** The tagger would take them for something else. */
const TAGS = { lighter: 'Comparative', cooler: 'Comparative', gases: 'Plural' };

function englishWords(clause: string): Word[] {
  const document = nlp(clause.replaceAll('’', "'").replaceAll('/', ' '), TAGS);
  document.compute('root');
  return (document.json() as { terms: Tagged[] }[])
    .flatMap(({ terms }) => terms)
    .map((tagged) => {
      const { text, implicit, root, tags } = tagged;
      const written = fold(implicit ?? text).replace(/'s$|^[^\p{L}\p{N}]+|[^\p{L}\p{M}\p{N}]+$/gu, '');
      const form = fold(root ?? rootOf(tagged, written));
      return {
        text: written,
        root: form,
        part: PARTS.find(([tag]) => tags.includes(tag))?.[1],
        isSmall: tags.some((tag) => SMALL_TAGS.has(tag)) || ENGLISH.hollowWords!.has(form),
      };
    })
    .filter(({ text }) => text !== '');
}

export function wordsIn(clause: string, language: Language): Word[] {
  if (language === ENGLISH) return englishWords(clause);
  return withWholeVerbs(wordsOf(clause), language).map((word) => {
    const [root] = contentOf([word], language.smallWords);
    return { text: fold(word), root: root ?? fold(word), isSmall: root === undefined || HOLLOW_ABROAD.has(fold(word)) };
  });
}
