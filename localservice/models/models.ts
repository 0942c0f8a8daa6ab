import { dirname, join, parse } from 'node:path';
import { setTimeout as delay } from 'node:timers/promises';
import { reasonOf } from '../ground/jobs/failureLog.ts';
import { ownRecogniser } from './hearing/ownRecogniser.ts';
import { protocolAt } from './languageModel/address.ts';
import { listModels, type ListedModel } from './languageModel/listModels.ts';
import { canThink } from './languageModel/mind/canThink.ts';
import { openMind } from './languageModel/mind/mind.ts';
import { CONTEXT_TOKENS } from './languageModel/mind/protocol.ts';
import {
  BrokenDown,
  connect,
  ModelFailure,
  UnusableAnswer,
  type Model,
  type Recogniser,
} from './languageModel/model.ts';
import { passedTrialsIn } from './languageModel/passedTrials.ts';
import { understands } from './languageModel/understanding.ts';
import { filesIn } from './ownModels/modelFiles.ts';
import { openOwnModels, type OwnModels } from './ownModels/ownModels.ts';

const OLLAMA = 'http://127.0.0.1:11434/v1';
/** Nothing is sent there. */
const NO_ADDRESS = 'http://own.invalid';
/** What Ollama gives a request on a usual machine. */
const USUAL_CONTEXT_TOKENS = 4096;
/** What servers that list no models take for the only one they have. */
const USUAL_RECOGNISER = 'whisper-1';
/** Few servers tell which of their models hear speech, but the names do. */
const RECOGNISER_NAME = /whisper|transcri/i;

/** `url` is the address of the protocol, such as "http://127.0.0.1:8080/v1". */
export type ModelSetting = { url?: string; name?: string; key?: string };

export type Models = {
  /**
   * The language model, if there is one. Ask at the start of a job, a reply or a mark, and end it with what you began
   * with.
   */
  inUse: () => Promise<Model | undefined>;
  /** What turns speech into text, if there is one by now. Ask for it in the same way. */
  recogniser: () => Promise<Recogniser | undefined>;
  /** The same, but the one that this machine is only just getting is waited for. Rejects with the reason if there is none. */
  awaitedRecogniser: (signal: AbortSignal) => Promise<Recogniser>;
  /** Why the language model of this machine can't be loaded, if it was tried in vain. */
  whyNotLoaded: () => string | undefined;
  /** Ends the language model of this machine, which would else hold its file. */
  close: () => void;
};

/**
 * An empty setting stands for whatever Ollama has on this machine, also once it starts later. What a setting names is always
 * in use: where it doesn't answer, the work fails with that reason. Else this machine's own model thinks, once it is there.
 * The recogniser may be on a server of its own.
 */
export function openModels(
  model: ModelSetting | undefined,
  recogniser: ModelSetting = {},
  ownModels: OwnModels = openOwnModels(undefined, ''),
): Models {
  const server = model && openServer(model);
  const hearing = recogniser.url ? openServer(recogniser) : server;
  let own: ReturnType<typeof openOwn> | undefined;

  function closeOwn() {
    own?.mind.close();
    own = undefined;
  }

  async function ownModel() {
    const state = ownModels.stateOf('language');
    const weights = state.status === 'ready' ? filesIn('language', state.folder)?.weights : undefined;
    if (own && own.weights !== weights) closeOwn();
    if (!weights || !(await canThink()).works) return undefined;
    own ??= openOwn(weights);
    return own.model();
  }

  /** The named one, or a language model that hears. Either hears better than the one of this machine. */
  async function recogniserOfServer() {
    if (!hearing) return undefined;
    if (recogniser.name) return hearing.recogniserNamed(recogniser.name);
    const models = await hearing.list();
    // One model for everything has to be loaded only once.
    const inUse = hearing === server ? chosenOf(models, model?.name) : undefined;
    const name = [inUse, ...models].find((each) => each?.hearsSpeech && each.runsHere)?.name;
    if (name) return hearing.recogniserNamed(name);
    if (!recogniser.url) return undefined;
    const likely = models.find((each) => RECOGNISER_NAME.test(each.name)) ?? models[0];
    return hearing.recogniserNamed(likely?.name ?? USUAL_RECOGNISER);
  }

  return {
    async inUse() {
      if (!server) return ownModel();
      const listed = chosenOf(await server.list(), model.name);
      const name = model.name ?? listed?.name;
      if (name) {
        const { seesPictures, contextTokens = USUAL_CONTEXT_TOKENS } = listed ?? {};
        return server.modelNamed(name, { seesPictures, contextTokens });
      }
      if (model.url) throw new ModelFailure(`${model.url} names no language model. KESTOVA_MODEL can name one.`);
      return ownModel();
    },

    async recogniser() {
      const own = ownModels.stateOf('hearing');
      return (await recogniserOfServer()) ?? (own?.status === 'ready' ? ownRecogniser(own.folder) : undefined);
    },

    async awaitedRecogniser(signal) {
      const better = await recogniserOfServer();
      if (better) return better;
      try {
        return ownRecogniser(await ownModels.arrivalOf('hearing', signal));
      } catch (error) {
        signal.throwIfAborted();
        throw new Error(`No speech recogniser is at work. ${reasonOf(error)}`, { cause: error });
      }
    },

    whyNotLoaded: () => own?.mind.whyNotLoaded(),
    close: closeOwn,
  };
}

/** So long it takes a named server that can't be reached to say so. Nobody waits longer until a new model has been tried. */
const MOMENT_MS = 500;
/** But for a set: one that rules began stays theirs. */
export const SET_PATIENCE_MS = 30_000;

/** The language model, once it has shown that it understands what it reads. */
async function provenModel(models: Models, patienceMs = MOMENT_MS) {
  const model = await models.inUse();
  const isProven = model && (await Promise.race([understands(model), delay(patienceMs, false, { ref: false })]));
  return isProven ? model : undefined;
}

/**
 * What the language model makes of it. Rules do the work without one, where it understands too little or says nothing of use,
 * as long as that isn't known, and where this machine's own breaks down over it. A named server that can't be reached fails the
 * work with that reason.
 */
export async function byModelOrRules<Result>(
  models: Models,
  byModel: (model: Model) => Promise<Result>,
  byRules: () => Result | Promise<Result>,
  patienceMs?: number,
) {
  try {
    const model = await provenModel(models, patienceMs);
    if (model) return await byModel(model);
  } catch (error) {
    leaveToRules(error);
  }
  return byRules();
}

/** The same for a text that somebody reads or hears along. What the model has said stays, and `byRules` goes on from there. */
export async function* saidByModelOrRules(
  models: Models,
  byModel: (model: Model) => AsyncIterable<string>,
  byRules: (said: string) => AsyncIterable<string> | Iterable<string>,
) {
  let said = '';
  try {
    const model = await provenModel(models);
    for await (const piece of model ? byModel(model) : []) {
      said += piece;
      yield piece;
    }
    if (model) return;
  } catch (error) {
    leaveToRules(error);
  }
  yield* byRules(said);
}

function leaveToRules(error: unknown) {
  if (!(error instanceof BrokenDown || error instanceof UnusableAnswer)) throw error;
}

function openServer({ url = OLLAMA, key }: ModelSetting) {
  const place = protocolAt(url);
  return { ...connect({ ...place, key }), list: () => listModels(place, key) };
}

function openOwn(weights: string) {
  const mind = openMind(weights);
  const { modelNamed } = connect({
    url: NO_ADDRESS,
    fetch: (...request) => mind.fetch(...request),
    engine: mind,
    passed: passedTrialsIn(join(dirname(weights), 'trials.json')),
  });
  const abilities = { seesPictures: false, contextTokens: CONTEXT_TOKENS };
  return { weights, mind, model: () => modelNamed(parse(weights).name, { ...abilities, pace: mind.pace() }) };
}

/** The named one, or else one that sees before one that doesn't, and then the newest. */
function chosenOf(models: ListedModel[], name?: string) {
  if (name) return models.find((model) => [name, `${name}:latest`].includes(model.name));
  return models
    .filter(({ converses, runsHere }) => converses && runsHere)
    .sort((a, b) => Number(b.seesPictures ?? false) - Number(a.seesPictures ?? false) || b.changedAt - a.changedAt)[0];
}
