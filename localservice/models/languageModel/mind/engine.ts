// The process that holds the language model. It takes requests as messages, so no port is open.
import { availableParallelism } from 'node:os';
import {
  LlamaChat,
  resolveChatWrapper,
  type ChatHistoryItem,
  type LlamaContextSequence,
  type Token,
} from 'node-llama-cpp';
import type { Lane, Pace } from '../model.ts';
import { openLlama } from './llama.ts';
import { CONTEXT_TOKENS, LANES, type Asked, type Message, type Told, type Wish } from './protocol.ts';

/** The engine neither stops nor lets others in before it has read all that it was given: so it gets little at once. */
const PIECE_TOKENS = 32;
const SIGN_EVERY_MS = 5000;
/** So much has to be left for the answer. */
const SHORTEST_ANSWER = 32;
/** Where nothing is left at all, the engine would drop the beginning and read the rest anew. */
const SPARE_TOKENS = 8;
const MEASURED = { reading: 256, writing: 24 };

const [modelPath = ''] = process.argv.slice(2);
const cores = availableParallelism();
/** They wait for each other at every step: where other work takes one's core, more of them are many times slower. */
const threads = Math.max(1, Math.min(3, cores - 1), Math.floor(cores / 2));

const reasonOf = (error: unknown) => (error instanceof Error ? error.message : String(error));
const tell = (told: Told) => void process.send?.(told);

let lastSign = 0;
/** Only work that was done is a sign of life: so one that hangs is found out. */
function showLife() {
  if (Date.now() < lastSign + SIGN_EVERY_MS) return;
  lastSign = Date.now();
  tell({ is: 'alive' });
}

async function load() {
  const llama = await openLlama(threads);
  const model = await llama.loadModel({ modelPath, onLoadProgress: showLife });
  const context = await model.createContext({
    contextSize: CONTEXT_TOKENS,
    sequences: LANES.length,
    // Else some models remember only what is near, and read a beginning anew that two requests share.
    swaFullCache: true,
  });
  const chatWrapper = resolveChatWrapper(model, {
    customWrapperSettings: {
      // Whoever waits would wait a minute longer for a model that thinks first.
      gemma4: { reasoning: false },
      // An answer that goes on may begin with a space.
      jinjaTemplate: { trimLeadingWhitespaceInResponses: false },
    },
  });
  const lanes = LANES.map((lane) => [lane, restingWhileAwaited(context.getSequence(), lane)]);
  tell({ is: 'loaded' });
  return { llama, model, chatWrapper, sequences: Object.fromEntries(lanes) as Record<Lane, LlamaContextSequence> };
}

/** What somebody waits for. A job rests meanwhile: of two texts at once, each takes twice as long. */
const awaited = new Set<Promise<void>>();

async function makeWay(lane: Lane) {
  while (lane === 'job' && awaited.size > 0) await Promise.allSettled(awaited);
}

function restingWhileAwaited(sequence: LlamaContextSequence, lane: Lane) {
  const evaluate = sequence.evaluate.bind(sequence);
  sequence.evaluate = async function* (...given) {
    const tokens = evaluate(...given);
    let replacement: Token | Token[] | undefined;
    try {
      for (;;) {
        await makeWay(lane);
        const next = await tokens.next(replacement);
        if (next.done) return;
        showLife();
        replacement = (yield next.value) ?? undefined;
      }
    } finally {
      await tokens.return();
    }
  };
  return sequence;
}

const loaded = load();
loaded.catch((error: unknown) => {
  process.send?.({ is: 'not loaded', reason: reasonOf(error) } satisfies Told, () => process.exit());
});

function asHistory(messages: Message[]): ChatHistoryItem[] {
  return messages.map(({ role, content }) =>
    role === 'assistant' ? { type: 'model', response: [content] } : { type: role, text: content },
  );
}

/** Reads all but the last token, with which the answer begins. What the last request began with is known already. */
async function read(history: ChatHistoryItem[], lane: Lane, signal: AbortSignal) {
  const { model, chatWrapper, sequences } = await loaded;
  const sequence = sequences[lane];
  const tokens = chatWrapper.generateContextState({ chatHistory: history }).contextText.tokenize(model.tokenizer);
  if (tokens.length + SHORTEST_ANSWER > CONTEXT_TOKENS)
    throw new Error(`The request exceeds the available context size of ${CONTEXT_TOKENS} tokens.`);
  const end = tokens.length - 1;
  await sequence.adaptStateToTokens(tokens.slice(0, end), false);
  while (sequence.nextTokenIndex < end) {
    await makeWay(lane);
    signal.throwIfAborted();
    const from = sequence.nextTokenIndex;
    await sequence.evaluateWithoutGeneratingNewTokens(tokens.slice(from, Math.min(from + PIECE_TOKENS, end)));
    showLife();
  }
  return CONTEXT_TOKENS - SPARE_TOKENS - tokens.length;
}

async function answer(asked: Asked, lane: Lane, say: (text: string) => void, signal: AbortSignal) {
  const { llama, chatWrapper, sequences } = await loaded;
  const schema = asked.response_format?.json_schema.schema as { type: 'object' } | undefined;
  const grammar = schema && (await llama.createGrammarForJsonSchema(schema));
  const history = asHistory(asked.messages);
  if (history.at(-1)?.type !== 'model') history.push({ type: 'model', response: [] });
  const maxTokens = await read(history, lane, signal);
  const chat = new LlamaChat({ contextSequence: sequences[lane], chatWrapper, autoDisposeSequence: false });
  try {
    await chat.generateResponse(history, {
      ...{ grammar, temperature: asked.temperature, maxTokens, signal, onTextChunk: say },
      budgets: { thoughtTokens: 0 },
      // Sums, formulas and cards on one subject repeat themselves rightly.
      repeatPenalty: false,
    });
  } finally {
    chat.dispose({ disposeSequence: false });
  }
}

/** Nothing, if somebody wanted an answer meanwhile. */
async function measure(signal: AbortSignal): Promise<Pace | undefined> {
  const { model, sequences } = await loaded;
  const text = model.tokenize('Plants turn light, water and air into sugar. '.repeat(MEASURED.reading / 4));
  const isDisturbed = () => awaited.size > 0 || signal.aborted;
  await sequences.job.clearHistory();

  const began = performance.now();
  for (let at = 0; at < MEASURED.reading; at += PIECE_TOKENS) {
    if (isDisturbed()) return undefined;
    await sequences.job.evaluateWithoutGeneratingNewTokens(text.slice(at, at + PIECE_TOKENS));
  }
  const hasRead = performance.now();
  const writing = sequences.job.evaluate(text.slice(0, 1), { yieldEogToken: true });
  for (let written = 0; written < MEASURED.writing; written++) {
    if (isDisturbed()) break;
    await writing.next();
  }
  await writing.return();
  if (isDisturbed()) return undefined;
  const perSecond = (tokens: number, ms: number) => Math.round((tokens * 10_000) / ms) / 10;
  return {
    reads: perSecond(MEASURED.reading, hasRead - began),
    writes: perSecond(MEASURED.writing, performance.now() - hasRead),
  };
}

const stops = new Map<number, AbortController>();
/** One request at a time in each lane, also while a stopped one is still ending. */
const last = new Map<Lane, Promise<void>>();

async function fulfil(wish: Exclude<Wish, { to: 'stop' }>, signal: AbortSignal) {
  const { id } = wish;
  try {
    if (wish.to === 'measure') return tell({ is: 'done', id, pace: await measure(signal) });
    if (wish.to === 'read') await read([...asHistory(wish.messages), { type: 'user', text: '' }], wish.lane, signal);
    else await answer(wish.asked, wish.lane, (text) => tell({ is: 'writing', id, text }), signal);
    tell({ is: 'done', id });
  } catch (error) {
    tell({ is: 'refused', id, reason: reasonOf(error) });
  }
}

process.on('disconnect', () => process.exit());
process.on('message', (wish: Wish) => {
  const { id } = wish;
  if (wish.to === 'stop') return stops.get(id)?.abort();
  const lane = wish.to === 'measure' ? 'job' : wish.lane;
  const stop = new AbortController();
  stops.set(id, stop);
  const work = (last.get(lane) ?? Promise.resolve()).then(() => fulfil(wish, stop.signal));
  last.set(lane, work);
  if (lane !== 'job') awaited.add(work);
  void work.finally(() => {
    stops.delete(id);
    awaited.delete(work);
  });
});
