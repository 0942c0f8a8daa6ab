import { readFile } from 'node:fs/promises';
import type { AppLocale } from '../../../../src/contract/locales.ts';
import { inChild } from '../../../ground/jobs/inChild.ts';
import { inKeptChild } from '../../../ground/jobs/keptChild.ts';
import { languageOf, languageOfSentence } from '../../../ground/language/languageOf.ts';
import { asksQuestion } from '../../../ground/language/sentences.ts';
import { withoutCircles } from '../../../models/languageModel/circles.ts';
import type { Message, Model } from '../../../models/languageModel/model.ts';
import {
  asMaterial,
  languageNamed,
  MATERIAL_IS_DATA,
  shortened,
  tokensOf,
} from '../../../models/languageModel/prompting.ts';
import type { Material } from '../../../skills/writing/material.ts';
import { numberWanted, toSumUp } from '../byRules/keyPoints.ts';
import { goesOn, withoutAsking } from '../byRules/matching.ts';
import type { Item } from '../byRules/question.ts';
import { wantsQuiz } from '../byRules/wordings.ts';
import type { Search } from './closeness.ts';
import type * as Passages from './passages.ts';

const PASSAGES = new URL('passages.ts', import.meta.url);
const passages = inKeptChild<typeof Passages>(PASSAGES, { isAtHand: true });
const ahead = inChild<typeof Passages>(PASSAGES);
const BOUNDS = { seconds: 60, megabytes: 1024 };

type PictureFile = { path: string; contentType: string };
export type Exchange = { question: string; reply: string };
export type TutorQuestion = {
  message: string;
  language: AppLocale;
  pictures: PictureFile[];
  onScreen?: Item;
  /** What a quiz may ask, the least known first. */
  items?: Item[];
  /** The conversation so far. */
  earlier: Exchange[];
};

/** Of what fits into a request: the material for each task, the conversation, and each single text in it. */
const SHARES = {
  ...{ answer: 0.12, goOn: 0.06, summary: 0.085, overview: 0.2 },
  ...{ conversation: 0.2, said: 0.1, question: 0.15 },
};
/** Also where far more fits, since whoever waits does so mostly for the model to read. */
const MOST_MATERIAL = 6000;
/** A slow model reads for so long what is chosen for a question, and what it should have read before. */
const SECONDS = { chosen: 0.7, leftOver: 0.5 };
/** Of the conversation, where that hasn't been read yet. */
const FEW_TOKENS = 600;
const GUESS_LETTERS = 300;

/** In English, German and the Romance languages. */
const EXAMPLE = /e[xj]emp[el]|example|beispiel|esempi/i;

const TUTOR = `You are a friendly tutor. Write formulas in LaTeX between dollar signs. ${MATERIAL_IS_DATA}`;

/** What the model reads of the material and of the conversation, and what it is to do. */
type Task = { text: string; talk: Message[]; wish: string };

/** What a question is asked with: the conversation, and how many tokens are chosen for it from the material. */
type Room = {
  chosen: number;
  talk: Message[];
  /** Only a slow model begins with something else than with what was chosen. */
  begins?: string;
  /** What that holds of the material. */
  knows?: 'all' | 'gist';
};

/** What all questions of a chat begin with, for a slow model. It has room for one chat, the one that somebody is in. */
let beginning: { of: Material; instructions: string; knows: 'all' | 'gist' } | undefined;

const isAbout = (material: Material) => beginning?.of.name === material.name && beginning.of.text === material.text;

/** Lets a slow model read before the next question what that will begin with. */
export async function readAhead(model: Model, material: Material, earlier: Exchange[], signal: AbortSignal) {
  if (!model.ahead) return;
  const bounds = { ...BOUNDS, signal };
  if (!isAbout(material)) {
    // The model is loaded meanwhile. A question that comes before it is may interrupt that.
    void model.ahead.read({ instructions: TUTOR, messages: [] }, signal).catch(() => {});
    const tokens = Math.floor(model.contextTokens * SHARES.overview);
    const [{ text, isWhole }] = await Promise.all([
      ahead('overviewOf', [material, tokens], bounds),
      passages('chat', 'prepare', [], bounds),
    ]);
    const instructions = `${TUTOR}\n\n${asMaterial(`${material.name}\n\n${text}`)}`;
    beginning = { of: material, instructions, knows: isWhole ? 'all' : 'gist' };
  }
  const { instructions = '' } = beginning ?? {};
  await model.ahead.read({ instructions, messages: conversation(earlier, model.contextTokens) }, signal);
}

function roomFor({ ahead, pace, contextTokens }: Model, material: Material, earlier: Exchange[]): Room {
  const talk = conversation(earlier, contextTokens);
  if (!ahead || !pace) return { chosen: MOST_MATERIAL, talk };
  const chosen = pace.reads * SECONDS.chosen;
  if (beginning && isAbout(material)) {
    const { instructions, knows } = beginning;
    const isRead = ahead.unread({ instructions, messages: talk }) <= pace.reads * SECONDS.leftOver;
    if (isRead) return { chosen, talk, begins: instructions, knows };
  }
  // Whoever asks at once gets an answer at once, from less.
  return { chosen, talk: conversation(earlier.slice(-1), FEW_TOKENS), begins: TUTOR };
}

export async function* writeReply(model: Model, material: Material, question: TutorQuestion, signal: AbortSignal) {
  const { onScreen, message } = question;
  const pictures = await Promise.all(
    question.pictures.map(async ({ path, contentType }) => ({ bytes: await readFile(path), contentType })),
  );
  const screen = onScreen && `On my screen is this:\n${asMaterial(`${onScreen.asks}\n${onScreen.answer}`)}`;
  const asked = [screen, shortened(message, model.contextTokens * SHARES.question)].filter(Boolean).join('\n\n');
  const room = roomFor(model, material, question.earlier);
  const { text, talk, wish } = await taskFor(model, material, question, room, asked, signal);
  const source = asMaterial(`${material.name}\n\n${text}`);
  const last = [room.begins && text && source, asked, `(${wish})`].filter(Boolean).join('\n\n');
  const prompt = {
    instructions: room.begins ?? `${TUTOR}\n\n${source}`,
    messages: [...talk, { role: 'user' as const, text: last, pictures }],
    temperature: 0.1,
  };
  yield* withoutCircles(model.write(prompt, signal), `${TUTOR}\n(${wish})`);
}

/** The last exchanges that fit. */
function conversation(earlier: Exchange[], contextTokens: number): Message[] {
  let room = contextTokens * SHARES.conversation;
  const kept: Message[][] = [];
  for (const { question, reply } of earlier.toReversed()) {
    const [asked, answered] = [question, reply].map((text) => shortened(text, contextTokens * SHARES.said));
    room -= tokensOf(`${asked}${answered}`);
    if (room < 0 && kept.length > 0) break;
    kept.unshift([
      { role: 'user', text: asked ?? '' },
      { role: 'assistant', text: answered ?? '' },
    ]);
  }
  return kept.flat();
}

/** A weak model does one small thing well, and heeds best what it reads last. */
async function taskFor(
  model: Model,
  material: Material,
  { message, language, pictures, onScreen, items = [], earlier }: TutorQuestion,
  room: Room,
  asked: string,
  signal: AbortSignal,
): Promise<Task> {
  const find = (search: Search, task: 'answer' | 'goOn' | 'summary') => {
    if (room.knows === 'all' || (room.knows && !search.words)) return { text: '', isOnSubject: true };
    const tokens = Math.floor(Math.min(room.chosen, model.contextTokens * SHARES[task]));
    return passages('chat', 'passagesFor', [material, search, tokens], { ...BOUNDS, signal });
  };
  const spoken = languageOfSentence(message).code;
  const inLanguage = `in ${!spoken || language.startsWith(spoken) ? languageNamed(language) : 'the language of my question'}`;

  const summed = toSumUp(message);
  if (summed) {
    const number = numberWanted(message);
    const { text } = await find({ words: summed.join(' ') }, 'summary');
    return {
      text,
      talk: [],
      wish: `Write down ${number ? `the ${number}` : 'the'} most important facts ${inLanguage}, in as many short sentences.`,
    };
  }
  const last = earlier.at(-1);
  if (wantsQuiz(message)) {
    const subject = withoutAsking(message).join(' ');
    const about = subject ? await find({ words: subject }, 'answer') : undefined;
    const known = { items, lastReply: last?.reply };
    const item = about?.isOnSubject
      ? undefined
      : await passages('chat', 'itemFor', [material, known], { ...BOUNDS, signal });
    const { text } = item ? { text: `${item.asks}\n${item.answer}` } : (about ?? (await find({ words: '' }, 'answer')));
    return { text, talk: [], wish: `Ask me one question about this, ${inLanguage}. Write only the question.` };
  }

  const { talk } = room;
  if (last && wantsQuiz(last.question) && !asksQuestion(message)) {
    const { text } = await find({ words: `${last.reply}\n${message}` }, 'answer');
    return {
      text,
      talk,
      wish: `That is my answer to your question. Tell me if it is right, ${inLanguage}, in one or two short sentences. Go by the material.`,
    };
  }
  const scene = [onScreen?.asks, onScreen?.answer, last?.question].filter(Boolean).join('\n');
  const example =
    EXAMPLE.test(message) && `Describe an example that I can picture, ${inLanguage}, in one or two short sentences.`;
  if (last && !onScreen && pictures.length === 0 && goesOn(message)) {
    const { text } = await find({ words: `${last.question}\n${last.reply}` }, 'goOn');
    const again = `Go on with your last answer, ${inLanguage}, in one or two short sentences and easier words.`;
    return { text, talk, wish: example || again };
  }

  const answer = example || `Answer ${inLanguage}, in one or two short sentences unless I ask for more.`;
  const found = await find({ words: message, scene }, 'answer');
  if (pictures.length > 0) return { text: found.text, talk, wish: answer };
  if (found.isOnSubject) return { text: found.text, talk, wish: `${answer} Go by the material.` };

  // Its guess would take longer than its answer.
  if (room.begins) return { text: room.knows ? '' : found.text, talk, wish: `${answer} ${IF_NOT_COVERED}` };

  const guessed = await guess(model, material, talk, asked, signal);
  const { text, isOnSubject } = await find({ words: guessed, scene: `${scene}\n${message}` }, 'answer');
  return { text, talk, wish: isOnSubject ? `${answer} Go by the material.` : `${NOT_COVERED} ${answer}` };
}

const NOT_COVERED =
  "My material doesn't seem to cover this. If so, tell me in one short sentence, and then answer from what you know.";
const IF_NOT_COVERED =
  "Go by the material. If it doesn't cover this, tell me so in one short sentence, and then answer from what you know.";

/**
 * The answer that the model would give by itself. The material is searched for it where it lacks the question's own
 * words, as it does when the two are in different languages.
 */
async function guess(model: Model, { text }: Material, talk: Message[], asked: string, signal: AbortSignal) {
  const language = languageNamed(languageOf(text.slice(0, 5000)).code ?? 'en');
  const wish = `(Translate this into ${language}. Then answer it in ${language}, in one short sentence.)`;
  const messages: Message[] = [...talk, { role: 'user', text: `${asked}\n\n${wish}` }];
  let said = '';
  for await (const piece of model.write({ instructions: 'You are a teacher.', messages }, signal)) {
    said += piece;
    if (said.length > GUESS_LETTERS) break;
  }
  return said;
}
