/*
 * Turns study material into a podcast talk by asking a language model about one passage at a time.
 * Preparing, checking and assembling run as tasks in a child process, while the asking and the
 * loop stay here. The lines accepted so far go into the next check, so that repetitions can be
 * dropped, and their length decides when the talk is full.
 */
import { inChild } from '../../../ground/jobs/inChild.ts';
import type { Ask } from '../../../models/languageModel/inTime.ts';
import { UnusableAnswer } from '../../../models/languageModel/model.ts';
import { languageNamed } from '../../../models/languageModel/prompting.ts';
import { wordsOfSpeech } from '../../../skills/speaking/saying.ts';
import { spokenLanguageOf } from '../../../skills/speaking/spokenLanguages.ts';
import type { Material } from '../../../skills/writing/material.ts';
import type { Brief } from '../script.ts';
import type { Script } from '../talk.ts';
import { exchange, partPrompt, type Wish } from './parts.ts';
import type * as Tasks from './tasks.ts';

const tasks = inChild<typeof Tasks>(new URL('tasks.ts', import.meta.url));
const BOUNDS = { seconds: 120, megabytes: 1024 };

type Request = Brief & Pick<Wish, 'customInstructions'> & { language?: string };

/** A talk through the passages that matter most, each asked for by itself, the weightiest first. */
export async function writeTalkWithModel(
  material: Material,
  { language: wanted, customInstructions, ...brief }: Request,
  ask: Ask,
  signal: AbortSignal,
): Promise<Script> {
  const bounds = { ...BOUNDS, signal };
  const wish = spokenLanguageOf(wanted);
  if (wanted && !wish) throw new Error(`The speakers don’t know ${languageNamed(wanted)}.`);
  const { language, room, passages } = await tasks('prepareTalk', [material, brief, wish], bounds);

  const parts: Tasks.Part[] = [];
  const setting = { ...brief, language, customInstructions };
  for (const { text, place } of passages) {
    const said = parts.flatMap(({ turns }) => turns.map(({ message }) => message));
    // The length is checked before asking, so the last part may overshoot. With room for 300
    // words, parts of 140, 130 and 60 are all kept, and no fourth is asked for.
    if (wordsOfSpeech(said.join(' ')) >= room) break;
    const answer = await ask(partPrompt(text, place, setting), exchange).catch(skip);
    const turns = answer ? await tasks('soundTurns', [answer, text, said, language], bounds) : [];
    // A passage without sound turns leaves no part and takes up no room.
    if (turns.length > 0) parts.push({ place, turns });
  }
  if (parts.length === 0) throw new UnusableAnswer('The language model found nothing to talk about.');
  // Parts name their passage by place only, and wholeTalk cuts the material again. Material and
  // length must be the ones given to prepareTalk, or the places would point at other passages.
  return tasks('wholeTalk', [material, setting, parts], bounds);
}

/** A passage that a model can't cope with, or has no time for, is left out. */
function skip(error: unknown) {
  // Any other error ends the whole talk, even if some parts are done.
  if (!(error instanceof UnusableAnswer)) throw error;
  return undefined;
}
