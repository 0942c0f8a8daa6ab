import { readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { z } from 'zod';
import { BrokenDown, LANE_HEADER, type Lane, type Pace } from '../model.ts';
import { tokensOf } from '../prompting.ts';
import { startEngine, type Hear } from './engineProcess.ts';
import type { Asked, Message, Wanted } from './protocol.ts';

const UNLOADED_AFTER_MS = 10 * 60_000;
/** Nobody waits for anything by then. */
const MEASURED_AFTER_MS = 3000;
/** What couldn't be loaded twice can't be a moment later either. */
const LOADED_AGAIN_AFTER_MS = 5 * 60_000;
/** Of an ordinary laptop, until this machine is measured. */
const USUAL_PACE: Pace = { reads: 100, writes: 15 };

const paceSchema = z.object({ reads: z.number().positive(), writes: z.number().positive() });

/**
 * The language model of this machine. It is loaded when it is first asked for something, and unloaded when nobody has
 * done so for a while.
 */
export function openMind(weights: string) {
  const paceFile = join(dirname(weights), 'pace.json');
  let pace = readPace(paceFile);
  let isMeasured = pace !== undefined;
  let engine: ReturnType<typeof startEngine> | undefined;
  let whyNotLoaded: string | undefined;
  let failedLoads = 0;
  let refusesUntil = 0;
  let isClosed = false;
  /** What the next reply can begin with and is read already. */
  let read: Message[] = [];
  let idleness: NodeJS.Timeout | undefined;

  function start() {
    if (isClosed || Date.now() < refusesUntil) throw new BrokenDown("This machine's language model can't be loaded.");
    isMeasured = false;
    const started = startEngine(weights, (reason) => {
      if (engine !== started) return;
      engine = undefined;
      whyNotLoaded = reason;
      read = [];
      failedLoads = whyNotLoaded ? failedLoads + 1 : 0;
      if (failedLoads < 2) return;
      refusesUntil = Date.now() + LOADED_AGAIN_AFTER_MS;
      console.warn(`WARN - This machine's language model can't be loaded. ${whyNotLoaded}`);
    });
    return started;
  }

  function unload() {
    engine?.end();
    engine = undefined;
    read = [];
  }

  function rest() {
    clearTimeout(idleness);
    if (isClosed || (engine && !engine.isIdle())) return;
    idleness = isMeasured ? setTimeout(unload, UNLOADED_AFTER_MS) : setTimeout(() => void measure(), MEASURED_AFTER_MS);
    idleness.unref();
  }

  async function ask(wanted: Wanted, signal: AbortSignal, hear: Hear = () => {}) {
    signal.throwIfAborted();
    clearTimeout(idleness);
    engine ??= start();
    return engine.ask(wanted, signal, hear).finally(rest);
  }

  /** Once whenever it is loaded. The best time counts, since other programs were at work in the others. */
  async function measure() {
    const measured = await ask({ to: 'measure' }, new AbortController().signal).catch(() => null);
    // Somebody wanted an answer meanwhile.
    if (measured === undefined) return;
    isMeasured = true;
    rest();
    if (!measured) return;
    const { reads, writes } = pace ?? measured;
    pace = { reads: Math.max(reads, measured.reads), writes: Math.max(writes, measured.writes) };
    keepPace(paceFile, pace);
  }

  rest();
  return {
    /** How fast it reads and writes on this machine. */
    pace: () => pace ?? USUAL_PACE,

    /** What the last try to load it failed for. Nothing, if it is loaded, or wasn't tried yet. */
    whyNotLoaded: () => (engine?.isLoaded() ? undefined : whyNotLoaded),

    /** Takes requests of the usual protocol in place of `fetch`. */
    fetch(_address: unknown, { body, headers, signal }: RequestInit = {}) {
      const lane = new Headers(headers).get(LANE_HEADER) as Lane;
      const asked = JSON.parse(body as string) as Asked;
      if (lane === 'reply') read = asked.messages;
      const left = new AbortController();
      const stream = new ReadableStream<string>({
        start(answer) {
          const say = (choice: object) => answer.enqueue(`data: ${JSON.stringify({ choices: [choice] })}\n\n`);
          const stopped = signal ? AbortSignal.any([left.signal, signal]) : left.signal;
          ask({ to: 'answer', lane, asked }, stopped, (content) => say({ delta: { content } })).then(
            () => {
              say({ delta: {}, finish_reason: 'stop' });
              answer.close();
            },
            (error: unknown) => answer.error(error),
          );
        },
        cancel: () => left.abort(),
      });
      return Promise.resolve(new Response(stream.pipeThrough(new TextEncoderStream())));
    },

    async read(messages: Message[], signal: AbortSignal) {
      await ask({ to: 'read', lane: 'reply', messages }, signal);
      read = messages;
    },

    unread(messages: Message[]) {
      const isKnown = ({ role, content }: Message, at: number) =>
        read[at]?.role === role && read[at].content === content;
      const known = messages.findIndex((message, at) => !isKnown(message, at));
      const left = known < 0 ? [] : messages.slice(known);
      return tokensOf(left.map(({ content }) => content).join('\n'));
    },

    close() {
      isClosed = true;
      clearTimeout(idleness);
      unload();
    },
  };
}

function readPace(file: string) {
  try {
    return paceSchema.parse(JSON.parse(readFileSync(file, 'utf8')));
  } catch {
    return undefined;
  }
}

function keepPace(file: string, pace: Pace) {
  try {
    writeFileSync(file, JSON.stringify(pace));
  } catch {
    // A stick may be locked. It is measured again at the next start.
  }
}
