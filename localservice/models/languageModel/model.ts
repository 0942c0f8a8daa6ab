import OpenAI, { APIConnectionError, APIConnectionTimeoutError, APIError, BadRequestError } from 'openai';
import { zodResponseFormat } from 'openai/helpers/zod';
import type { ChatCompletionContentPart, ChatCompletionMessageParam } from 'openai/resources';
import type { z } from 'zod';
import { withoutCopies } from './copies.ts';
import { parseJson } from './parseJson.ts';
import type { PassedTrials } from './passedTrials.ts';
import { createQueue } from './queue.ts';
import { refusesPictures, SIGHT_TEST, tellsColour } from './sight.ts';
import { transcribe, type HeardPart, type Sound, type Speech } from './transcribe.ts';

/** Also the first word comes within this time: the model may have to be loaded, and reads the request before it writes. */
const LONGEST_SILENCE_MS = 120_000;
/** In pieces of about a word, thoughts included. */
const LONGEST_ANSWER = 8000;
const BUSY = new Set<unknown>([429, 503]);
/** A fault may have passed by then. */
const SHOWN_AGAIN_AFTER_MS = 5 * 60_000;
/** Asked the same way again, a model would say the same. */
const SECOND_TRY_TEMPERATURE = 0.7;

export type Picture = { bytes: Uint8Array; contentType: string };
export type Message = { role: 'user' | 'assistant'; text: string; pictures?: Picture[] };

/**
 * What several requests share stands at their beginning: the model then reads it once. An answer of more than `mostTokens`
 * finds no end.
 */
export type Prompt = { instructions: string; messages: Message[]; temperature?: number; mostTokens?: number };

/** A text that somebody reads along, an answer that somebody waits for, or a job, for which nobody sits there. */
export type Lane = 'reply' | 'answer' | 'job';
/** In which header of a request its lane stands. */
export const LANE_HEADER = 'x-lane';

/** What stands in place of a server. It works on all lanes at once, each request after the other. */
export type Engine = {
  /** Reads what the next replies begin with. */
  read(messages: ChatCompletionMessageParam[], signal: AbortSignal): Promise<unknown>;
  /** How many tokens of that it would still have to read. */
  unread(messages: ChatCompletionMessageParam[]): number;
};

/** In tokens a second. */
export type Pace = { reads: number; writes: number };

/**
 * `contextTokens` is how much fits into a request together with its answer. Few servers tell which models see. The pace is
 * known of this machine's own model, which may be a slow one.
 */
export type Abilities = { seesPictures?: boolean; contextTokens: number; pace?: Pace };

/** Its message tells the reason in plain words. */
export class ModelFailure extends Error {}

/** The server or the model isn't there, is busy or refuses the key: whatever it is asked, it fails for the same reason. */
class Unavailable extends ModelFailure {}

/** The model is there, but says nothing of use about this. It may do better with something else. */
export class UnusableAnswer extends ModelFailure {}

/** This machine's own model broke down over the same request twice. Rules can still do the work. */
export class BrokenDown extends ModelFailure {}

export type Model = ReturnType<ReturnType<typeof connect>['modelNamed']>;
/** Turns speech into text. */
export type Recogniser = {
  name: string;
  /** What is said in a WAV file of half a minute at most. */
  hear(speech: Speech, work: { isJob?: boolean; signal: AbortSignal }): Promise<HeardPart[]>;
  /** Somebody is about to speak. */
  prepare?(signal: AbortSignal): void;
  /** The language of a whole recording, from several of its pieces. Not every recogniser needs to be told it. */
  languageOf?(pieces: AsyncIterable<Sound>, ofStudent: string, signal: AbortSignal): Promise<string | undefined>;
};

type Server = { url: string; key?: string; fetch: typeof fetch; engine?: Engine; passed?: PassedTrials };

/** Answers what gives a model or a recogniser of that server by its name. All of them share one queue. */
export function connect({ url, key, fetch, engine, passed }: Server) {
  const queue = createQueue();
  const queues = engine
    ? { reply: queue, answer: createQueue(), job: createQueue() }
    : { reply: queue, answer: queue, job: queue };
  const client = new OpenAI({
    ...{ baseURL: url, apiKey: key ?? 'none', maxRetries: 0, timeout: LONGEST_SILENCE_MS, fetch },
  });
  /** What this server was asked for and doesn't know. */
  const unknownWishes = new Set<string>();

  function failureOf(error: unknown, who = 'language model') {
    if (error instanceof APIConnectionTimeoutError) return new ModelFailure(`The ${who} fell silent.`);
    if (error instanceof APIConnectionError) return new Unavailable(`The ${who} at ${url} doesn't answer.`);
    if (!(error instanceof APIError)) return new ModelFailure(`The ${who} broke off.`, { cause: error });
    // What a server says of a key may hold a part of it.
    if (error.status === 401 || error.status === 403) return new Unavailable(`${url} refuses the key.`);
    const isMissing = error.status === 404 && !refusesPictures(error);
    const Failure = BUSY.has(error.status) || isMissing ? Unavailable : ModelFailure;
    return new Failure(`The ${who} can't answer. ${error.message}`, { cause: error });
  }

  /** The answer piece by piece. */
  async function* ask(
    name: string,
    prompt: Prompt,
    { lane, schema, signal }: { lane: Lane; schema?: z.ZodType; signal: AbortSignal },
  ): AsyncGenerator<string> {
    const { temperature = 0, mostTokens = LONGEST_ANSWER } = prompt;
    // Whoever waits would wait a minute longer for a model that thinks first.
    const wishes = Object.entries({ temperature, reasoning_effort: 'none' }).filter(
      ([wish]) => !unknownWishes.has(wish),
    );
    const silence = new AbortController();
    const timer = setTimeout(() => silence.abort(), LONGEST_SILENCE_MS);
    let length = 0;
    const isCaught = createLoopCheck();
    let isWhole = false;
    try {
      const stream = await client.chat.completions.create(
        {
          model: name,
          messages: allMessages(prompt),
          ...Object.fromEntries(wishes),
          response_format: schema && zodResponseFormat(schema, 'answer'),
          stream: true,
        },
        { signal: AbortSignal.any([signal, silence.signal]), headers: engine && { [LANE_HEADER]: lane } },
      );
      for await (const { choices } of stream) {
        timer.refresh();
        const piece = choices[0]?.delta.content ?? '';
        length += 1;
        if (length > mostTokens || isCaught(piece)) throw new UnusableAnswer('The language model found no end.');
        if (piece) yield piece;
        isWhole ||= Boolean(choices[0]?.finish_reason);
      }
    } catch (error) {
      signal.throwIfAborted();
      if (silence.signal.aborted) throw new ModelFailure('The language model fell silent.');
      const wish = error instanceof BadRequestError && wishes.find(([each]) => error.message.includes(each));
      if (!wish) throw error instanceof ModelFailure ? error : failureOf(error);
      unknownWishes.add(wish[0]);
      yield* ask(name, prompt, { lane, schema, signal });
      return;
    } finally {
      clearTimeout(timer);
    }
    // A stream that was ended from either side just stops.
    signal.throwIfAborted();
    if (!isWhole) throw new ModelFailure(`The language model ${silence.signal.aborted ? 'fell silent' : 'broke off'}.`);
  }

  /** A job's request that had to make way is asked again from its beginning, and once more one that broke down. */
  async function inTurn<Answer>(
    isJob: boolean,
    signal: AbortSignal,
    request: (signal: AbortSignal) => Promise<Answer>,
  ) {
    let hasBrokenDown = false;
    for (;;) {
      const { makeWay, leave } = await queues[isJob ? 'job' : 'answer'].enter({ isJob, signal });
      try {
        return await request(AbortSignal.any([signal, makeWay]));
      } catch (error) {
        signal.throwIfAborted();
        if (!makeWay.aborted && (hasBrokenDown || !(error instanceof BrokenDown))) throw error;
        hasBrokenDown ||= !makeWay.aborted;
      } finally {
        leave();
      }
    }
  }

  /** Which models see, where only trying it tells, and until when that counts. */
  const sights = new Map<string, { sees: boolean; until: number }>();

  async function triesToSee(name: string, signal: AbortSignal) {
    const { leave } = await queues.answer.enter({ isJob: false, signal });
    const sight = { sees: false, until: Infinity };
    try {
      const said = await Array.fromAsync(ask(name, SIGHT_TEST, { lane: 'answer', signal }));
      sight.sees = tellsColour(said.join(''));
    } catch (error) {
      if (!(error instanceof ModelFailure) || error instanceof Unavailable) throw error;
      if (!refusesPictures(error.cause)) sight.until = Date.now() + SHOWN_AGAIN_AFTER_MS;
    } finally {
      leave();
    }
    sights.set(name, sight);
    return sight.sees;
  }

  /** What trials have shown, by the model and what was tried. */
  const shown = new Map<string, boolean>();
  const trials = new Map<string, Promise<boolean>>();

  const modelNamed = (name: string, { seesPictures, contextTokens, pace }: Abilities) => ({
    name,
    contextTokens,
    pace,

    seesPictures: async (signal: AbortSignal) => {
      const sight = sights.get(name);
      const known = sight && Date.now() < sight.until ? sight.sees : undefined;
      return seesPictures ?? known ?? (await triesToSee(name, signal));
    },

    /** What a trial shows of this model. It is made once while the service runs, or once and for all if there is a place to remember it, also for several who ask at the same time. */
    async triedOnce(what: string, trial: () => Promise<boolean>) {
      const key = `${name}: ${what}`;
      const known = passed?.has(key) || shown.get(key);
      if (known !== undefined) return known;
      const running = trials.get(key) ?? trial().finally(() => trials.delete(key));
      trials.set(key, running);
      const result = await running;
      shown.set(key, result);
      if (result) passed?.add(key);
      return result;
    },

    /** Whether it has shown that it can do that. */
    hasPassed: (what: string) => passed?.has(`${name}: ${what}`) || shown.get(`${name}: ${what}`) === true,

    /** Whether that was tried, and in vain. */
    hasFailed: (what: string) => shown.get(`${name}: ${what}`) === false,

    /** Writes for somebody who reads along. What broke down goes on where it was. */
    async *write(prompt: Prompt, signal: AbortSignal) {
      const { leave } = await queues.reply.enter({ isJob: false, signal });
      let said = '';
      try {
        for await (const piece of ask(name, prompt, { lane: 'reply', signal })) {
          said += piece;
          yield piece;
        }
      } catch (error) {
        if (!(error instanceof BrokenDown)) throw error;
        const begun: Message[] = said ? [{ role: 'assistant', text: said }] : [];
        yield* ask(name, { ...prompt, messages: [...prompt.messages, ...begun] }, { lane: 'reply', signal });
      } finally {
        leave();
      }
    },

    /**
     * This machine's own model is so slow that it is worth to let it read what the next texts to `write` will begin with,
     * as long as nobody waits for one.
     */
    ahead: engine && {
      async read(prompt: Prompt, signal: AbortSignal) {
        const { makeWay, leave } = await queues.reply.enter({ isJob: true, signal });
        try {
          await engine.read(allMessages(prompt), AbortSignal.any([signal, makeWay]));
        } finally {
          leave();
        }
      },
      unread: (prompt: Prompt) => engine.unread(allMessages(prompt)),
    },

    /**
     * An answer of that shape. Some servers fill its fields in the order of the alphabet: what the model should think of
     * first needs a name that comes first.
     */
    async answer<Schema extends z.ZodType>(
      prompt: Prompt,
      schema: Schema,
      { isJob = false, signal }: { isJob?: boolean; signal: AbortSignal },
    ): Promise<z.output<Schema>> {
      for (const temperature of [prompt.temperature, SECOND_TRY_TEMPERATURE]) {
        const asked = { ...prompt, temperature };
        const pieces = await inTurn(isJob, signal, (turn) =>
          Array.fromAsync(ask(name, asked, { lane: isJob ? 'job' : 'answer', schema, signal: turn })),
        );
        const answer = schema.safeParse(parseJson(pieces.join('')));
        if (answer.success) return withoutCopies(answer.data, prompt);
      }
      throw new UnusableAnswer('The language model gave no answer that could be used.');
    },
  });

  const recogniserNamed = (name: string): Recogniser => ({
    name,

    hear: (speech, { isJob = false, signal }) =>
      inTurn(isJob, signal, (turn) =>
        transcribe(client, name, speech, turn).catch((error: unknown) => {
          throw failureOf(error, 'speech recogniser');
        }),
      ),
  });

  return { modelNamed, recogniserNamed };
}

const LOOP = { letters: 120, rounds: 3 };

/** As in a long line of dots, which isn't the same said again. */
const ONE_SIGN = /^[^\p{L}\d\s] ?$/u;

/** Tells when a weak model says the same again and again, which it would do for minutes. */
function createLoopCheck() {
  let said = '';
  let checked = 0;
  return (piece: string) => {
    said += piece;
    if (said.length < checked + LOOP.letters) return false;
    checked = said.length;
    const start = checked - LOOP.letters;
    const before = said.lastIndexOf(said.slice(start), start - 1);
    if (before < 0) return false;
    const round = said.slice(before - start);
    return !ONE_SIGN.test(round) && said.endsWith(round.repeat(LOOP.rounds));
  };
}

const allMessages = ({ instructions, messages }: Prompt): ChatCompletionMessageParam[] => [
  { role: 'system', content: instructions },
  ...messages.map(asSent),
];

function asSent({ role, text, pictures = [] }: Message): ChatCompletionMessageParam {
  if (role === 'assistant' || pictures.length === 0) return { role, content: text };
  const parts = pictures.map(({ bytes, contentType }): ChatCompletionContentPart => {
    const url = `data:${contentType};base64,${Buffer.from(bytes).toString('base64')}`;
    return { type: 'image_url', image_url: { url } };
  });
  return { role, content: [{ type: 'text', text }, ...parts] };
}
