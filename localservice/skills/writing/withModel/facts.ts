import type { Language } from '../../../ground/language/languages/language.ts';
import { splitSentences } from '../../../ground/language/sentences.ts';
import { capitalised, contentWords } from '../../../ground/language/words.ts';
import type { Digest } from '../digest.ts';
import type { Sentence } from '../page/page.ts';
import { distinctBy, inTextOrder, type Definition } from '../terms/fact.ts';
import { mentionOf } from '../terms/mention.ts';
import { keyOf } from '../terms/terms.ts';
import type { Explained } from './explain.ts';
import { bareText, isSound, wordCount } from './soundness.ts';

const MAX_TERM_WORDS = 7;
const MAX_MEANING_WORDS = 45;
/** Sentences on either side of the one that explains the term, which a meaning may draw on: about a passage. */
const AROUND = 12;
/** Words that the meaning shares with a sentence, to which an author's bold print is worth as much. */
const BOLD = 3;
const WEIGHT = 10;

/** Finds the sentence that says of a term what the meaning says. */
function sentenceFinder({ sentences, language }: Digest) {
  return (term: string, meaning: string) => {
    const said = new Set(contentWords(meaning, language.smallWords));
    const isBold = ({ bold }: Sentence) => bold.some((words) => keyOf(words, language) === keyOf(term, language));
    const likeness = (sentence: Sentence) =>
      contentWords(sentence.text, language.smallWords).filter((word) => said.has(word)).length +
      (isBold(sentence) ? BOLD : 0);
    const mentions = sentences.filter(({ text }) => mentionOf(term, text));
    return mentions.reduce<Sentence | undefined>(
      (best, each) => (best && likeness(best) >= likeness(each) ? best : each),
      undefined,
    );
  };
}

/** A weak model that is at a loss says the same again. */
const REPETITION = /(\p{L}.{34,}).*\1/u;

const FEWEST_NEW_WORDS = 4;

/** "A joint family is a family that is joint." What says its own term explains it by itself, or is about something else. */
function isCircular(term: string, meaning: string, { smallWords }: Language) {
  if (mentionOf(term, meaning)) return true;
  const said = new Set(contentWords(meaning, smallWords));
  const words = new Set(contentWords(term, smallWords));
  return words.size > 0 && words.isSubsetOf(said) && said.size - words.size < FEWEST_NEW_WORDS;
}

/** "Delta: a plain …", "A delta is a plain …": the term again, before its meaning. */
const withoutTerm = (meaning: string, term: string) => {
  const mention = mentionOf(term, meaning);
  const [opening = ''] =
    (mention && mention.before.length < 5 && /^(?: ?:| is| are| means) /.exec(mention.after)) || [];
  return opening ? mention!.after.slice(opening.length) : meaning;
};

/** Of what a model explained, that which holds. */
export function factsFrom(explained: Explained[], digest: Digest, written: Language): Definition[] {
  const { sentences, terms, language } = digest;
  const findSentence = sentenceFinder(digest);
  const known = new Map(terms.map((term) => [term.key, term]));

  function factOf({ concept, meaning: told }: Explained): Definition | undefined {
    const named = bareText(concept);
    // What comes after the first sentence are examples and stories.
    const meaning = withoutTerm((splitSentences(bareText(told))[0] ?? '').replace(/[.。]$/, ''), named);
    const sentence = named ? findSentence(named, meaning) : undefined;
    const listed = sentence?.pair?.term;
    const key = keyOf(named, language);
    const term = listed && keyOf(listed, language) === key ? listed : named;
    const length = wordCount(meaning);
    if (!sentence || isCircular(term, meaning, written) || REPETITION.test(meaning) || /[?？]$/.test(meaning))
      return undefined;
    if (wordCount(term) > MAX_TERM_WORDS || length < 2 || length > MAX_MEANING_WORDS) return undefined;

    const around = sentences.slice(Math.max(0, sentence.position - AROUND), sentence.position + AROUND + 1);
    const source = around.map(({ text }) => text).join(' ');
    if (!isSound(meaning, source, { read: language, written })) return undefined;
    const uses = known.get(key)?.places.length ?? 0;
    return {
      kind: 'definition',
      term: capitalised(term),
      key,
      meaning: capitalised(meaning),
      sentence,
      known: known.get(key),
      weight: WEIGHT + Math.log1p(uses),
    };
  }

  const facts = distinctBy(
    explained.flatMap((each) => factOf(each) ?? []),
    ({ key }) => key,
  );
  // Of two terms that mean the same in the model's words, a question could ask for either.
  const senseOf = ({ meaning }: Definition) => contentWords(meaning, written.smallWords).sort().join(' ');
  return inTextOrder(distinctBy(facts, senseOf));
}
