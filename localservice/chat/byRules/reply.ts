// Without a language model, a reply quotes the material, or says that it has nothing to quote.
import { digestOf, type Digest } from '../../writing/facts/digest.ts';
import type { Material } from '../../writing/material.ts';
import { quote, toMarkdown } from '../../writing/text/markup.ts';
import type { Sentence } from '../../writing/text/outline.ts';
import { passageAround } from '../../writing/text/passage.ts';
import { keyPointsFor } from './keyPoints.ts';
import { bestMatches, otherDefinitions, subjectOf } from './matching.ts';
import type { Question } from './question.ts';
import { itemAsked, itemToAsk } from './quiz.ts';
import { wantsQuiz, wordingsIn } from './wordings.ts';

/** In markdown. */
export function writeReply(material: Material, question: Question) {
  const { hasPictures, message, language } = question;
  const caveat = hasPictures ? [wordingsIn(language).noPictures] : [];
  return [...caveat, ...(message.trim() || !hasPictures ? paragraphsFor(material, question) : [])].join('\n\n');
}

function paragraphsFor(material: Material, question: Question) {
  const { message, onScreen, isBeingRead, language } = question;
  const { answer, closest, nothing, keyPoints, beingRead, quiz, solution } = wordingsIn(language);
  if (isBeingRead) return [beingRead];

  const digest = digestOf(material);
  const toAsk = wantsQuiz(message) && itemToAsk(question, digest);
  if (toAsk) return [quiz, toAsk.asks];
  const asked = itemAsked(question, digest);
  if (asked) return [solution, quote(asked.answer), ...(asked.source ? [answer, quote(asked.source)] : [])];

  const points = onScreen ? [] : keyPointsFor(message, material, digest);
  if (points.length > 0) return [keyPoints, points.map(({ text }) => `- ${toMarkdown(text)}`).join('\n')];

  const subject = subjectOf(message, digest);
  const { sentences, isAnswer } = bestMatches(subject, digest, {
    question: message,
    context: onScreen && `${onScreen.asks} ${onScreen.answer}`,
  });
  if (sentences.length > 0) {
    return [isAnswer ? answer : closest, ...passages(sentences, digest, otherDefinitions(subject, digest))];
  }
  if (!onScreen) return [nothing];

  const { asks, source } = onScreen;
  const found = bestMatches(subjectOf(`${asks} ${onScreen.answer}`, digest), digest).sentences;
  const quotes = source ? [quote(source)] : passages(found, digest);
  const aboutItem = quotes.length > 0 ? [answer, ...quotes] : [solution, quote(onScreen.answer)];
  return [...(subject.length > 0 ? [nothing] : []), ...aboutItem];
}

/** Each under its heading, where the one before it had another. */
function passages(sentences: Sentence[], digest: Digest, leftOut?: ReadonlySet<Sentence>) {
  return sentences.flatMap((sentence, index) => {
    const { heading } = sentence;
    const label = heading && heading !== sentences[index - 1]?.heading ? [`**${toMarkdown(heading)}**`] : [];
    return [...label, quote(passageAround(sentence, digest, leftOut))];
  });
}
