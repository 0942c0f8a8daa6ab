// There is no language model: a reply quotes the material, or says that it has nothing to quote.
import { digestOf, type Digest } from '../writing/facts/digest.ts';
import { byWeight, inTextOrder } from '../writing/facts/fact.ts';
import type { Material } from '../writing/material.ts';
import { quote, toMarkdown } from '../writing/text/markup.ts';
import type { Sentence } from '../writing/text/outline.ts';
import { passageAround } from '../writing/text/passage.ts';
import { bestMatches, otherDefinitions, subjectOf } from './matching.ts';

/** The study item on the user's screen. `source` is the passage that it was written from. */
export type ItemOnScreen = { asks: string; answer: string; source?: string };
export type Question = { message: string; hasImages: boolean; item?: ItemOnScreen };

const KEY_POINTS = 4;
const ANSWER = 'Your material says:';
const CLOSEST = 'Your material doesn’t say it in those words. This comes closest:';
const NOTHING = 'Your material has nothing on that, or says it in other words.';

/** In markdown. */
export function writeReply(material: Material, question: Question) {
  if (!question.hasImages) return paragraphsFor(material, question).join('\n\n');
  if (!question.message.trim()) return 'This service can’t look at pictures. Ask in words, and it will look them up.';
  const caveat = 'This service can’t look at pictures, so it goes by your words alone.';
  return [caveat, ...paragraphsFor(material, question)].join('\n\n');
}

function paragraphsFor(material: Material, { message, item }: Question) {
  const digest = digestOf(material);
  const subject = subjectOf(message, digest);
  const { sentences, isAnswer } = bestMatches(subject, digest, item && `${item.asks} ${item.answer}`);

  if (sentences.length > 0) {
    return [isAnswer ? ANSWER : CLOSEST, ...passages(sentences, digest, otherDefinitions(subject, digest))];
  }
  if (item) return [...(subject.length > 0 ? [NOTHING] : []), ...aboutItem(item, digest)];
  if (digest.sentences.length === 0) return ['This study set has no text to quote from.'];
  return subject.length > 0 ? [NOTHING] : keyPoints(digest);
}

function aboutItem({ asks, answer, source }: ItemOnScreen, digest: Digest) {
  const quotes = source
    ? [quote(source)]
    : passages(bestMatches(subjectOf(`${asks} ${answer}`, digest), digest).sentences, digest);
  return quotes.length > 0
    ? ['About the item on your screen, your material says:', ...quotes]
    : ['The item on your screen isn’t from your material. Its answer is:', quote(answer)];
}

/** For a question about no subject in particular, such as one for the main idea. */
function keyPoints({ keySentences, sentences }: Digest) {
  const best = inTextOrder(byWeight(keySentences).slice(0, KEY_POINTS));
  const points = best.length > 0 ? best : sentences.slice(0, KEY_POINTS);
  return ['Here are key points of your material:', points.map(({ text }) => `- ${toMarkdown(text)}`).join('\n')];
}

/** Each under its heading, where the one before it had another. */
function passages(sentences: Sentence[], digest: Digest, leftOut?: ReadonlySet<Sentence>) {
  return sentences.flatMap((sentence, index) => {
    const { heading } = sentence;
    const label = heading && heading !== sentences[index - 1]?.heading ? [`**${toMarkdown(heading)}**`] : [];
    return [...label, quote(passageAround(sentence, digest, leftOut))];
  });
}
