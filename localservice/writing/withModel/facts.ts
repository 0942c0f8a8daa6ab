import type { Digest } from '../facts/digest.ts';
import { distinctBy, inTextOrder, type Definition } from '../facts/fact.ts';
import { gapAt } from '../facts/gaps.ts';
import { inFull } from '../facts/inFull.ts';
import { findUses, mentionOf, termKey } from '../facts/terms.ts';
import type { Language } from '../text/languages.ts';
import { toPlainText } from '../text/markup.ts';
import type { Sentence } from '../text/outline.ts';
import { capitalised, fold, wordsOf } from '../text/words.ts';
import type { Explained } from './explain.ts';
import { bareText, isSound, wordCount } from './soundness.ts';

const MAX_TERM_WORDS = 7;
const MAX_MEANING_WORDS = 45;
const FEWEST_COPIED_WORDS = 4;
/** Sentences on either side of the one that was copied, which a meaning may draw on. */
const AROUND = 5;
const WEIGHT = 10;

const spelled = (words: string[]) => ` ${words.map(fold).join(' ')} `;

/** Finds the sentence that was copied, wholly or in part. */
function sentenceFinder(sentences: Sentence[]) {
  const known = sentences.map((sentence) => ({ sentence, text: spelled(wordsOf(toPlainText(sentence.text))) }));
  return (copy: string) => {
    const words = wordsOf(toPlainText(bareText(copy)));
    if (words.length < FEWEST_COPIED_WORDS) return undefined;
    const text = spelled(words);
    return known.find(
      (each) => each.text.includes(text) || (each.sentence.words.length > 5 && text.includes(each.text)),
    )?.sentence;
  };
}

/** Of what a model explained, that which holds. */
export function factsFrom(explained: Explained[], digest: Digest, written: Language): Definition[] {
  const { sentences, sentenceAt, language } = digest;
  const findSentence = sentenceFinder(sentences);
  const usesOf = findUses(
    explained.map(({ concept }) => concept),
    sentences,
  );

  function factOf({ concept, evidence, meaning: told }: Explained): Definition | undefined {
    const [term, meaning] = [bareText(concept), bareText(told).replace(/[.。]$/, '')];
    const sentence = findSentence(evidence);
    const length = wordCount(meaning);
    if (!sentence || !term || wordCount(term) > MAX_TERM_WORDS || length < 2 || length > MAX_MEANING_WORDS)
      return undefined;

    const around = Array.from({ length: 2 * AROUND + 1 }, (_, step) =>
      sentenceAt.get(sentence.position + step - AROUND),
    );
    const source = around.flatMap((each) => each?.text ?? []).join(' ');
    if (!mentionOf(term, source) || !isSound(meaning, source, { read: language, written })) return undefined;

    const mention = written === language ? mentionOf(term, inFull(sentence, digest)) : undefined;
    return {
      kind: 'definition',
      term,
      meaning: { text: capitalised(meaning), kind: 'definition' },
      sentence,
      weight: WEIGHT + Math.log1p(usesOf(term).length),
      mention,
      gap: mention && gapAt(mention, language),
    };
  }

  const facts = distinctBy(
    explained.flatMap((each) => factOf(each) ?? []),
    ({ term }) => termKey(term),
  );
  return inTextOrder(distinctBy(facts, ({ meaning }) => fold(meaning.text)));
}
