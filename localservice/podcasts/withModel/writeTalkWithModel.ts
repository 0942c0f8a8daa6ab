import type { PodcastLength } from '../../../src/contract/constants.ts';
import { inChild } from '../../jobs/inChild.ts';
import type { Ask } from '../../model/inTime.ts';
import { UnusableAnswer } from '../../model/model.ts';
import { languageNamed } from '../../model/prompting.ts';
import { wordsOfSpeech } from '../../speech/saying.ts';
import { spokenLanguageOf } from '../../speech/spokenLanguages.ts';
import type { Material } from '../../writing/material.ts';
import { createLines } from '../lines.ts';
import { FRAME_WORDS, MOST_WORDS } from '../outline.ts';
import type { Brief } from '../script.ts';
import { openTurns, type Script, type Turn } from '../talk.ts';
import { exchange, partPrompt, type Wish } from './parts.ts';
import type * as Tasks from './tasks.ts';

const tasks = inChild<typeof Tasks>(new URL('tasks.ts', import.meta.url));
const BOUNDS = { seconds: 120, megabytes: 1024 };

const PASSAGE_WORDS = 120;
/** What the two say about a passage, at the least. */
const PART_WORDS = 80;

const partsFor = (length: PodcastLength) => Math.ceil(MOST_WORDS[length] / PART_WORDS);

type Request = Brief & Pick<Wish, 'customInstructions'> & { language?: string };

/** A talk through the passages that matter most, each asked for by itself, the weightiest first. */
export async function writeTalkWithModel(
  material: Material,
  { cast, length, take, language: wanted, customInstructions }: Request,
  ask: Ask,
  signal: AbortSignal,
): Promise<Script> {
  const bounds = { ...BOUNDS, signal };
  const cut = { words: PASSAGE_WORDS, most: partsFor(length) };
  const wish = spokenLanguageOf(wanted);
  if (wanted && !wish) throw new Error(`The speakers don’t know ${languageNamed(wanted)}.`);
  const { language, passages, title } = await tasks('prepareTalk', [material, cut, wish], bounds);

  const parts: { place: number; turns: Turn[] }[] = [];
  for (const { text, place } of passages) {
    const said = parts.flatMap(({ turns }) => turns.map(({ message }) => message));
    if (wordsOfSpeech(said.join(' ')) >= MOST_WORDS[length] - FRAME_WORDS) break;
    const answer = await ask(partPrompt(text, place, { cast, language, customInstructions }), exchange).catch(skip);
    if (answer) parts.push({ place, turns: await tasks('soundTurns', [answer, text, said, language], bounds) });
  }
  const told = parts.sort((one, other) => one.place - other.place).flatMap((part) => part.turns);
  if (told.length === 0) throw new UnusableAnswer('The language model found nothing to talk about.');

  const { turns, say } = openTurns();
  const line = createLines(language, cast, take);
  say('host', line('welcome'), title && line('subject', { topic: title }));
  say('guest', line('glad'));
  for (const { role, message } of told) say(role, message);
  const [wrapUp, ...riddles] = await tasks('endTalk', [material, language, { cast, length, take }, told], bounds);
  if (wrapUp) say(wrapUp.role, wrapUp.message);
  turns.push(...riddles);
  say('host', line('thanks'));
  say('guest', line('farewell'));
  return { language, turns };
}

/** A passage that a model can't cope with, or has no time for, is left out. */
function skip(error: unknown) {
  if (!(error instanceof UnusableAnswer)) throw error;
  return undefined;
}
