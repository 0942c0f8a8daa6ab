import { setTimeout as delay } from 'node:timers/promises';
import type { LiveServiceMessage } from '../../src/contract/messages/live.ts';
import { bytesOf } from '../speech/pcm.ts';
import { speak } from '../speech/speak.ts';
import type { Speaker } from '../speech/voices.ts';
import { createHearing } from './hearing.ts';
import { LIVE_CONFIG } from './liveConfig.ts';
import { speechNote, turnText } from './script.ts';

const { input, output } = LIVE_CONFIG;
const CHUNK_SAMPLES = output.sampleRate / 2;
/** How far the sound is sent ahead of its playing, so that a busy moment leaves no gap. */
const LEAD_MS = 2000;

export type Talk = ReturnType<typeof createTalk>;

type TalkSetting = {
  speaker: Speaker;
  findPoints: (signal: AbortSignal) => Promise<string[]>;
  send: (message: LiveServiceMessage) => void;
  /** Somebody has begun to speak. */
  onSpeech: () => void;
  onFailure: (error: unknown) => void;
};

/** The speaker's side of a conversation: whenever the user has spoken, it says the next key point. */
export function createTalk({ speaker, findPoints, send, onSpeech, onFailure }: TalkSetting) {
  const ending = new AbortController();
  const listen = createHearing(input.sampleRate);
  // Found while the app plays its greeting. A failure is met by the first turn.
  const points = findPoints(ending.signal);
  points.catch(() => {});
  let turnsBegun = 0;
  let turn: AbortController | undefined;
  let isAnswered = true;

  /** Resolves when the app will have played the last of it: until then the turn can be interrupted. */
  async function stream(samples: Int16Array, signal: AbortSignal) {
    const startedAt = performance.now();
    const until = (sample: number, leadMs: number) =>
      delay(Math.max(0, startedAt + (sample / output.sampleRate) * 1000 - leadMs - performance.now()), 0, { signal });

    for (let from = 0; from < samples.length; from += CHUNK_SAMPLES) {
      await until(from, LEAD_MS);
      send({ type: 'audio_chunk', audio: bytesOf(samples.subarray(from, from + CHUNK_SAMPLES)).toString('base64') });
    }
    await until(samples.length, 0);
  }

  /** All that decides what the speaker says next stands here. */
  const findWords = async () => turnText(await points, turnsBegun);

  async function takeTurn(signal: AbortSignal) {
    const text = await findWords();
    const samples = await speak(text, speaker, signal);
    // Only now: a turn that is cut off before its first word skips no point.
    turnsBegun++;
    isAnswered = true;
    send({ type: 'transcript', speaker: 'ai', text, isFinal: true });
    await stream(samples, signal);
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
        send({ type: 'transcript', speaker: 'user', text: isAnswered ? '…' : ' …', isFinal: false });
        isAnswered = false;
      } else if (heard) {
        send({ type: 'transcript', speaker: 'user', text: ` ${speechNote(heard.seconds)}`, isFinal: true });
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
