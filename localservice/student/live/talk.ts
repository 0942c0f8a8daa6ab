import { setTimeout as delay } from 'node:timers/promises';
import type { LiveServiceMessage } from '../../../src/contract/messages/live.ts';
import { bytesOf } from '../../ground/sound/pcm.ts';
import type { Recogniser } from '../../models/languageModel/model.ts';
import { saidByModelOrRules, type Models } from '../../models/models.ts';
import { speak } from '../../skills/speaking/speak.ts';
import type { SpokenLanguage } from '../../skills/speaking/spokenLanguages.ts';
import type { Speaker } from '../../skills/speaking/voices.ts';
import type { KeyPoints } from '../../skills/speaking/weightiest.ts';
import type { Material } from '../../skills/writing/material.ts';
import { answerAloud, type Exchange } from './answerAloud.ts';
import { createHearing } from './hearing.ts';
import { LIVE_CONFIG } from './liveConfig.ts';
import { pointOn, speechNote, turnText } from './script.ts';
import { createSpeechKeeper } from './speechKeeper.ts';
import { understand } from './understand.ts';

const { input, output } = LIVE_CONFIG;
const CHUNK_SAMPLES = output.sampleRate / 2;
/** How far the sound is sent ahead of its playing, so that a busy moment leaves no gap. */
const LEAD_MS = 2000;

export type Talk = ReturnType<typeof createTalk>;

type TalkSetting = {
  speaker: Speaker;
  material: Material;
  models: Models;
  /** Without one, the speaker only hears that somebody speaks. */
  recogniser?: Recogniser;
  /** The student's, by its code. They may speak it, or the set's. */
  ownLanguage?: string;
  /** The folder of the voice model. Without it, the speaker knows only English. */
  voiceModel?: string;
  findPoints: (signal: AbortSignal) => Promise<KeyPoints>;
  send: (message: LiveServiceMessage) => void;
  /** Somebody has begun to speak. */
  onSpeech: () => void;
  onFailure: (error: unknown) => void;
};

/** The speaker's side of a conversation: whenever the user has spoken, it answers. */
export function createTalk(setting: TalkSetting) {
  const { speaker, material, models, recogniser, ownLanguage, voiceModel, findPoints, send, onSpeech, onFailure } =
    setting;
  const ending = new AbortController();
  const listen = recogniser ? createSpeechKeeper(input.sampleRate) : createHearing(input.sampleRate);
  // Found while the app plays its greeting. A failure is met by the first turn.
  const found = findPoints(ending.signal);
  const keyPoints = found.then((points): KeyPoints =>
    voiceModel || points.language === 'en' ? points : { language: 'en', points: [] },
  );
  let language: SpokenLanguage = 'en';
  keyPoints.then((found) => (language = found.language)).catch(() => {});
  // The voice is loaded meanwhile too, and what hears.
  recogniser?.prepare?.(ending.signal);
  speak('Hello.', { speaker, language }, { model: voiceModel }).catch(() => {});
  let turnsBegun = 0;
  let turn: AbortController | undefined;
  /** What the user has said since the last answer: a pause to think may have cut it in two. */
  const unheard: Int16Array[] = [];
  let question = '';
  let isAnswered = true;
  const earlier: Exchange[] = [];

  /** Resolves when all of it is sent, with the time at which the app will have played it. */
  async function stream(samples: Int16Array, startsAt: number, signal: AbortSignal) {
    for (let from = 0; from < samples.length; from += CHUNK_SAMPLES) {
      await until(startsAt + (from / output.sampleRate) * 1000 - LEAD_MS, signal);
      send({ type: 'audio_chunk', audio: bytesOf(samples.subarray(from, from + CHUNK_SAMPLES)).toString('base64') });
    }
    return startsAt + (samples.length / output.sampleRate) * 1000;
  }

  function tellHeard(text: string, isFinal: boolean) {
    send({ type: 'transcript', speaker: 'user', text: isAnswered ? text : ` ${text}`, isFinal });
    isAnswered = false;
  }

  async function hearWords(recogniser: Recogniser, signal: AbortSignal) {
    const languages = [ownLanguage, (await found).language].filter((code) => code !== undefined);
    for (let samples = unheard[0]; samples; samples = unheard[0]) {
      const words = await understand(recogniser, samples, languages, signal);
      signal.throwIfAborted();
      unheard.shift();
      if (!words) continue;
      tellHeard(words, true);
      question = `${question} ${words}`.trim();
    }
  }

  /** What the speaker says next, piece by piece. All that decides it stands here. */
  async function* findWords(signal: AbortSignal): AsyncGenerator<string> {
    const found = await keyPoints;
    if (!recogniser) return void (yield turnText(found, turnsBegun));
    await hearWords(recogniser, signal);
    const point = () => pointOn(question, found, earlier.at(-1)?.answer);
    if (!question) return void (yield point());
    yield* saidByModelOrRules(
      models,
      (model) => answerAloud(model, material, { question, earlier, language }, signal),
      (said) => (said ? [] : [point()]),
    );
  }

  async function takeTurn(signal: AbortSignal) {
    let exchange: Exchange | undefined;
    let playedAt = 0;
    for await (const text of findWords(signal)) {
      const samples = await speak(text, { speaker, language }, { model: voiceModel, signal });
      send({ type: 'transcript', speaker: 'ai', text: exchange ? ` ${text}` : text, isFinal: true });
      if (exchange) exchange.answer += ` ${text}`;
      else {
        // Only now: a turn that is cut off before its first word skips no point, and leaves the question open.
        turnsBegun++;
        earlier.push((exchange = { question, answer: text }));
        [question, isAnswered] = ['', true];
      }
      playedAt = await stream(samples, Math.max(playedAt, performance.now()), signal);
    }
    // Until then the turn can be interrupted.
    await until(playedAt, signal);
    turn = undefined;
    send({ type: 'turn_complete' });
  }

  function interrupt() {
    if (!turn) return;
    turn.abort();
    turn = undefined;
    send({ type: 'interrupted' });
  }

  return {
    interrupt,

    hear(block: Buffer) {
      const heard = listen(block);
      if (heard?.type === 'began') {
        onSpeech();
        interrupt();
        if (!recogniser) tellHeard('…', false);
      } else if (heard) {
        if ('samples' in heard) unheard.push(heard.samples);
        else tellHeard(speechNote(heard.seconds, language), true);
        const { signal } = (turn = new AbortController());
        takeTurn(signal).catch((error) => signal.aborted || onFailure(error));
      }
    },

    stop() {
      turn?.abort();
      ending.abort();
    },
  };
}

const until = (time: number, signal: AbortSignal) => delay(Math.max(0, time - performance.now()), 0, { signal });
