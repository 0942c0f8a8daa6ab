import { readFile } from 'node:fs/promises';
import { z } from 'zod';
import type { AppLocale } from '../../../src/contract/locales.ts';
import { inChild } from '../../jobs/inChild.ts';
import { UnusableAnswer, type Message, type Model, type Prompt } from '../../model/model.ts';
import { asMaterial, languageNamed, MATERIAL_IS_DATA, shortened, tokensOf } from '../../model/prompting.ts';
import type { Material } from '../../writing/material.ts';
import { languageOf, languageOfCode, languageOfSentence } from '../../writing/text/languages.ts';
import { toSumUp } from '../byRules/keyPoints.ts';
import type { Item } from '../byRules/question.ts';
import { wantsQuiz } from '../byRules/wordings.ts';
import type { Search } from './closeness.ts';
import type * as Passages from './passages.ts';

const reading = inChild<typeof Passages>(new URL('passages.ts', import.meta.url));
const BOUNDS = { seconds: 60, megabytes: 1024 };

type PictureFile = { path: string; contentType: string };
export type Exchange = { question: string; reply: string };
export type TutorQuestion = {
  message: string;
  language: AppLocale;
  pictures: PictureFile[];
  onScreen?: Item;
  /** The conversation so far. */
  earlier: Exchange[];
};

/** Of what fits into a request. The rest is left to the answer. */
const SHARES = { material: 0.2, conversation: 0.15, question: 0.15, sentences: 0.1 };
/** Also where far more fits, since whoever waits would wait for all of it to be read. */
const MOST_MATERIAL = 6000;
const PICTURE_TOKENS = 800;

/** A weak model heeds few words better than many, and takes examples for a part of the material. */
const instructionsFor = (language: AppLocale) => `
You are a friendly tutor. Answer the student's question in a few short sentences or a short list, in plain words, and in ${languageNamed(language)} or the language of the question. Go by the material below. If it doesn't answer the question, say so in one sentence, and then answer from what you know. Never make anything up. Write formulas in LaTeX between dollar signs.

${MATERIAL_IS_DATA}`;

/** A weak model rather makes something up than to say by itself that the material is silent. */
const NOT_COVERED =
  "(My material doesn't seem to cover this. If so, tell me in one short sentence, and then answer from what you know.)";

const translated = z.object({ translation: z.string() });

/** The last questions in the language of the material, if they are in another one. */
async function translation(model: Model, { text }: Material, question: TutorQuestion, signal: AbortSignal) {
  const from = languageOfSentence(question.message).code ?? languageOfCode(question.language).code;
  const to = languageOf(text.slice(0, 5000)).code;
  if (!to || from === to) return undefined;
  const prompt = {
    instructions: 'You are a translator.',
    messages: [{ role: 'user' as const, text: `Translate into ${languageNamed(to)}:\n${lastWords(question)}` }],
  };
  return (await unlessUnusable(model.answer(prompt, translated, { signal })))?.translation;
}

const searchWords = z.object({ words: z.array(z.string()) });

/** The words that the material itself may use for what is asked. */
async function wordsInMaterial(model: Model, material: Material, question: TutorQuestion, signal: AbortSignal) {
  const opening = shortened(material.text, 400);
  const prompt = {
    instructions: `A student asks about a text. Name up to 8 words to search the text for, in the language of the text. If the question is about the text as a whole, name none. ${MATERIAL_IS_DATA}`,
    messages: [
      { role: 'user' as const, text: `${asMaterial(`${material.name}\n${opening}`)}\n\n${lastWords(question)}` },
    ],
  };
  const answer = await unlessUnusable(model.answer(prompt, searchWords, { signal }));
  return answer ? answer.words.join(' ') : question.message;
}

const unlessUnusable = <Answer>(answer: Promise<Answer>) =>
  answer.catch((error: unknown) => {
    if (error instanceof UnusableAnswer) return undefined;
    throw error;
  });

const lastWords = ({ message, earlier }: TutorQuestion) =>
  [earlier.at(-1)?.question, message].filter(Boolean).join('\n');

/** What the model reads, and the question in the language of the material, if it was put in another one. */
async function readFor(
  model: Model,
  material: Material,
  question: TutorQuestion,
  signal: AbortSignal,
): Promise<{ text: string; isOnSubject: boolean; inItsLanguage?: string }> {
  const { message, onScreen, earlier } = question;
  const tokens = Math.min(MOST_MATERIAL, Math.floor(model.contextTokens * SHARES.material));
  const last = earlier.at(-1);
  const scene = [onScreen?.asks, onScreen?.answer, last?.question].filter(Boolean).join('\n');
  const passages = (search: Search) => reading('passagesFor', [material, search, tokens], { ...BOUNDS, signal });

  const summary = async (of: string[]) => ({ ...(await passages({ words: of.join(' ') })), isOnSubject: true });

  const summed = toSumUp(message);
  if (summed) return summary(summed);
  const found = await passages({ words: message, scene });
  if (found.isOnSubject || wantsQuiz(message)) return { ...found, isOnSubject: true };

  const inItsLanguage = await translation(model, material, question, signal);
  const summedThere = toSumUp(inItsLanguage ?? '');
  if (summedThere) return summary(summedThere);
  const words = inItsLanguage ?? (await wordsInMaterial(model, material, question, signal));
  const second = await passages({ words, scene: words && scene });
  return second.isOnSubject ? { ...second, inItsLanguage } : second;
}

/** A weak model takes "Quiz me" for the beginning of a quiz that it is to answer. */
const quizIn = (language: AppLocale, message: string) =>
  `"${message}" So write one question about the material, in ${languageNamed(language)}, that I should be able to answer. Write only the question.`;

/** The last exchanges that fit. */
function conversation(earlier: Exchange[], tokens: number): Message[] {
  let room = tokens;
  const kept: Exchange[] = [];
  for (const { question, reply } of earlier.toReversed()) {
    const exchange = { question: shortened(question, tokens / 3), reply: shortened(reply, tokens / 3) };
    room -= tokensOf(exchange.question + exchange.reply);
    if (room < 0) break;
    kept.unshift(exchange);
  }
  return kept.flatMap(({ question, reply }): Message[] => [
    { role: 'user', text: question },
    { role: 'assistant', text: reply },
  ]);
}

/** A weak model that is at a loss goes on with the material, word for word. This many letters are a quotation. */
const LONGEST_QUOTATION = 300;

/** Ends with a sentence. */
const isReciting = (reply: string, text: string) =>
  /[.!?。]\s*$/.test(reply) &&
  reply.length > LONGEST_QUOTATION &&
  text.includes(reply.trim().slice(-LONGEST_QUOTATION));

/** A weak model finds an answer in the language of the material, but loses it when it has to translate too. */
const LOOK_IT_UP =
  "(Don't answer yet. Only copy the one or two sentences of the material that answer this, word for word.)";
/** As many as a few sentences have. */
const REMEMBERED_LETTERS = 300;

/**
 * The sentences that answer the question. A weak model remembers them rather than copying them, and not always well, so
 * the material itself has the word.
 */
async function lookUp(model: Model, material: Material, prompt: Prompt, signal: AbortSignal) {
  let remembered = '';
  for await (const piece of model.write(prompt, signal)) {
    remembered += piece;
    if (remembered.length > REMEMBERED_LETTERS) break;
  }
  return reading('sentencesLike', [material, remembered], { ...BOUNDS, signal });
}

/** The reply piece by piece, in markdown. */
export async function* writeReply(model: Model, material: Material, question: TutorQuestion, signal: AbortSignal) {
  const { contextTokens } = model;
  const { onScreen, language, message } = question;
  const { text, isOnSubject, inItsLanguage } = await readFor(model, material, question, signal);
  const pictures = await Promise.all(
    question.pictures.map(async ({ path, contentType }) => ({ bytes: await readFile(path), contentType })),
  );
  const room = contextTokens * SHARES.conversation - pictures.length * PICTURE_TOKENS;
  const asking = (...parts: (string | undefined | false)[]): Prompt => ({
    instructions: `${instructionsFor(language).trim()}\n\n${asMaterial(`${material.name}\n\n${text}`)}`,
    messages: [
      ...conversation(question.earlier, Math.max(0, room)),
      { role: 'user', text: [screen, ...parts].filter(Boolean).join('\n\n'), pictures },
    ],
    temperature: 0.1,
  });
  const screen = onScreen && `On my screen is this:\n${asMaterial(`${onScreen.asks}\n${onScreen.answer}`)}`;
  const short = (words: string) => shortened(words, contextTokens * SHARES.question);

  const found = inItsLanguage ? await lookUp(model, material, asking(short(inItsLanguage), LOOK_IT_UP), signal) : [];
  const sentences = shortened(found.join('\n'), contextTokens * SHARES.sentences);
  const prompt = asking(
    short(wantsQuiz(message) ? quizIn(language, message) : message),
    sentences && `My material says:\n${asMaterial(sentences)}\n\nNow answer my question.`,
    !isOnSubject && NOT_COVERED,
  );

  let reply = '';
  for await (const piece of model.write(prompt, signal)) {
    yield piece;
    reply += piece;
    if (isReciting(reply, text)) return;
  }
}
