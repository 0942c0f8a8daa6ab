// Without a language model, a reply quotes the material, or says that it has nothing to quote.
import { digestOf, type Digest } from '../../../skills/writing/digest.ts';
import type { Material } from '../../../skills/writing/material.ts';
import { quote, toMarkdown } from '../../../skills/writing/page/markup.ts';
import type { Sentence } from '../../../skills/writing/page/page.ts';
import { passageAround } from '../../../skills/writing/page/passage.ts';
import { asPoints } from '../../../skills/writing/summaries/markdown.ts';
import { partsOf, shortened } from '../../../skills/writing/summaries/outline.ts';
import { asksAnew } from './askingWords.ts';
import { keyPointsFor, toSumUp } from './keyPoints.ts';
import { bestMatches, definitionsOf, otherDefinitions, sectionOn, subjectOf, toCompare } from './matching.ts';
import type { Question } from './question.ts';
import { itemAsked, itemToAsk } from './quiz.ts';
import { wantsQuiz, wordingsIn } from './wordings.ts';

/** In markdown. */
export function writeReply(material: Material, question: Question) {
  // A blank message with a picture gets the caveat alone. A blank one without a picture still goes
  // through the cases below, so the reply isn't empty for want of words.
  const { hasPictures, message, language } = question;
  const caveat = hasPictures ? [wordingsIn(language).noPictures] : [];
  return [...caveat, ...(message.trim() || !hasPictures ? paragraphsFor(material, question) : [])].join('\n\n');
}

/**
 * The cases stand in order and the first that yields something returns, so moving one changes
 * which replies win. Key points, for example, are tried before a section, and a section before
 * single sentences.
 */
function paragraphsFor(material: Material, question: Question) {
  const { message, onScreen, isBeingRead, language } = question;
  const { answer, closest, nothing, keyPoints, beingRead, quiz, solution } = wordingsIn(language);
  if (isBeingRead) return [beingRead];

  const digest = digestOf(material);
  const subject = subjectOf(message, digest);
  // Stays falsy when no quiz is wanted or when there is no item to ask. The message then runs on
  // through the cases below.
  const toAsk = wantsQuiz(message) && itemToAsk(question, digest, subject);
  if (toAsk) return [quiz, toAsk.asks];
  // After a quiz question, a message may be the student's attempt at it. One that has a subject
  // and is worded as a new question is not taken for such an attempt.
  const asked = subject.length > 0 && asksAnew(message) ? undefined : itemAsked(question, digest);
  if (asked) return [solution, quote(asked.answer), ...(asked.source ? [answer, quote(asked.source)] : [])];

  // Without a subject, an item on screen or a request of its own, a message can only be about what
  // came before.
  const goesOn = subject.length === 0 && !onScreen && !wantsQuiz(message) && !toSumUp(message) && !EXAM.test(message);
  const before = goesOn && subjectBefore(question, digest);
  if (before) {
    // The search goes by the earlier subject, but is also given the new message and the last
    // reply. If it finds no sentence, the reply ends here and does not fall back to key points.
    const { sentences } = bestMatches(before, digest, { question: message, said: question.lastReply });
    return sentences.length > 0 ? [closest, ...passages(sentences, digest)] : [nothing];
  }

  // With an item on screen, a message like "Explain this" means that item, so neither key points
  // nor a section may answer first.
  const points = onScreen ? [] : keyPointsFor(message, material, digest);
  if (points.length > 0) return [keyPoints, points.map(({ text }) => `- ${toMarkdown(text)}`).join('\n')];

  const onSection = onScreen ? undefined : notesOnSection(message, subject, digest);
  if (onSection?.length) return [answer, ...onSection];

  const { sentences, isAnswer } = matchesFor(subject, digest, {
    question: message,
    context: onScreen && `${onScreen.asks} ${onScreen.answer}`,
  });
  if (sentences.length > 0) {
    return [isAnswer ? answer : closest, ...passages(sentences, digest, otherDefinitions(subject, digest))];
  }
  if (!onScreen) return [nothing];

  // Reached only with an item on screen and no matching sentence. The item's own source goes
  // first, then passages found by its two sides, and last its bare answer.
  const { asks, source } = onScreen;
  const found = bestMatches(subjectOf(`${asks} ${onScreen.answer}`, digest), digest).sentences;
  const quotes = source ? [quote(source)] : passages(found, digest);
  const aboutItem = quotes.length > 0 ? [answer, ...quotes] : [solution, quote(onScreen.answer)];
  // Only a message that had a subject is told that nothing was found. "Explain this" asked for
  // nothing else and gets the item's passage straight away.
  return [...(subject.length > 0 ? [nothing] : []), ...aboutItem];
}

/**
 * The lookarounds use \p{L} because \b knows only ASCII letters. They keep "example" from counting
 * as "exam".
 */
const EXAM = /(?<!\p{L})(?:exams?|prüfung|klausur|examen|contrôle)(?!\p{L})/iu;

/** What the conversation was about, for those who want to hear more of it. */
const subjectBefore = ({ earlier = [] }: Question, digest: Digest) =>
  earlier
    .toReversed()
    .map((message) => (toSumUp(message) || wantsQuiz(message) ? [] : subjectOf(message, digest)))
    .find(({ length }) => length > 0);

/** Of two that are to be compared, each is looked for by itself. */
function matchesFor(subject: string[], digest: Digest, about: { question: string; context?: string }) {
  // When nothing is compared the list is empty, no sentence is found, and the ordinary search
  // below takes over.
  const compared = toCompare(about.question, digest) ?? [];
  // With two subjects, 1 - index is the other one: 1 for the first, 0 for the second.
  const found = compared.map((each, index) => bestMatches(each, digest, { ...about, apartFrom: compared[1 - index] }));
  // The best sentence of each side. The set merges them if both sides have the same one, which
  // leaves a single sentence and leads to the ordinary search.
  const sentences = [...new Set(found.flatMap((each) => each.sentences.slice(0, 1)))];
  if (sentences.length < 2) return bestMatches(subject, digest, about);
  // The first is quoted with its neighbours.
  const [first, second] = sentences;
  // Positions 4 and 5 in one block differ by 1, so quoting both would repeat text. Positions 4 and
  // 6 are both kept.
  const isNeighbour =
    first?.block === second?.block && Math.abs((first?.position ?? 0) - (second?.position ?? 0)) === 1;
  return {
    sentences: isNeighbour ? sentences.slice(0, 1) : sentences,
    isAnswer: found.every(({ isAnswer }) => isAnswer),
  };
}

/** Of the notes in a reply. */
const MOST_LETTERS = 1000;
/**
 * The leading \W* lets a "¿" or a quotation mark stand in front, and the lookahead keeps
 * "whenever" out.
 */
const ASKS_WHY_OR_WHEN = /^\W*(?:why|when|warum|wieso|wann|pourquoi|quand|por ?qu[eé]|cu[aá]ndo)(?!\p{L})/iu;

/** What stands below the headings that a question names, unless the text also says in a sentence what that is. */
function notesOnSection(message: string, subject: string[], digest: Digest) {
  if (ASKS_WHY_OR_WHEN.test(message)) return undefined;
  const subjects = toCompare(message, digest) ?? [subject];
  // The term must have as many words as the subject. For a subject of two words, a definition of a
  // one-word term doesn't count.
  const isDefined = (each: string[]) =>
    definitionsOf(each, digest).some(({ termWords }) => termWords.length === each.length);
  const headings = subjects.flatMap((each) => (isDefined(each) ? [] : (sectionOn(each, digest)?.heading ?? [])));
  // Each side of a comparison needs a heading. If one has none, sentences are looked for instead
  // of showing half the answer.
  if (headings.length < subjects.length) return undefined;
  const parts = partsOf(digest).filter(
    ({ heading, thoughts }) => headings.includes(heading ?? '') && thoughts.length > 0,
  );
  return shortened(parts, MOST_LETTERS, digest).flatMap(({ heading, thoughts }) => [
    `**${toMarkdown(heading!)}**`,
    asPoints(thoughts),
  ]);
}

/** Each under its heading, where the one before it had another. */
function passages(sentences: Sentence[], digest: Digest, leftOut?: ReadonlySet<Sentence>) {
  return sentences.flatMap((sentence, index) => {
    const { heading } = sentence;
    // Sentences under A, A, B are labelled at the first and third. Under A, B, A each gets a
    // label, since only the one directly before counts.
    const label = heading && heading !== sentences[index - 1]?.heading ? [`**${toMarkdown(heading)}**`] : [];
    return [...label, quote(passageAround(sentence, digest, leftOut))];
  });
}
