import { existsSync, mkdirSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import { aborted } from 'node:util';
import { reasonOf } from '../jobs/failureLog.ts';
import { arrivedBytes, fetchModel, inMegabytes, sizeOfModel } from './arrival.ts';
import { filesIn, type OwnModelKind } from './modelFiles.ts';
import type { PublishedModel, PublishedModels } from './published.ts';

export type OwnModelsSetting =
  /** One's own, each directly in this folder or in a folder of its own there. */
  | { folder: string }
  /** They come from there when they are first needed. */
  | { site: string; published: PublishedModels; tell?: (news: string) => void };

export type OwnModelState =
  | { status: 'ready'; folder: string }
  | { status: 'arriving'; arrivedBytes: number; totalBytes: number }
  /** It comes when it is asked for. `reason` tells why it didn't the last time. */
  | { status: 'awaited'; arrivedBytes: number; totalBytes: number; reason?: string }
  /** It won't come. */
  | { status: 'none'; reason: string };

export type OwnModels = {
  /**
   * The model's folder once all of its files are there and checked. Else nothing, and asking makes it come, unless it is
   * the language model.
   */
  folderOf(kind: OwnModelKind): Promise<string | undefined>;
  /** Waits until it has arrived. Rejects with the reason in plain words when it can't come. */
  arrivalOf(kind: OwnModelKind, signal: AbortSignal): Promise<string>;
  stateOf(kind: OwnModelKind): OwnModelState;
  close(): void;
};

/** These come by themselves when they are first needed. The language model comes only if somebody wants it. */
export const SPEECH_MODEL_KINDS = ['hearing', 'punctuation', 'voice'] as const satisfies OwnModelKind[];
const KINDS: OwnModelKind[] = [...SPEECH_MODEL_KINDS, 'language'];

/** In the data folder. */
export const MODELS_FOLDER = 'speech-models';

/** Whoever only asks whether a model is there doesn't trouble the site again so soon after a failure. */
const PAUSE_AFTER_FAILURE_MS = 60_000;
const NEWS_EVERY_MS = 15_000;
const WHAT: Record<OwnModelKind, string> = {
  hearing: 'The model that hears',
  punctuation: 'The model that sets full stops',
  voice: 'The voice',
  language: 'The language model',
};

/** Without a setting there are none, and nothing is fetched. */
export function openOwnModels(setting: OwnModelsSetting | undefined, dataFolder: string): OwnModels {
  if (setting && 'site' in setting) return openArrivingModels(setting, join(dataFolder, MODELS_FOLDER));
  const home = setting?.folder;

  function stateOf(kind: OwnModelKind): OwnModelState {
    if (home === undefined)
      return {
        status: 'none',
        reason: `${WHAT[kind]} is switched off. KESTOVA_SPEECH_MODELS tells where it comes from.`,
      };
    const folder = [home, ...foldersIn(home)].find((each) => filesIn(kind, each));
    return folder ? { status: 'ready', folder } : { status: 'none', reason: `${WHAT[kind]} is not in ${home}.` };
  }
  return {
    stateOf,
    folderOf(kind) {
      const state = stateOf(kind);
      return Promise.resolve(state.status === 'ready' ? state.folder : undefined);
    },
    arrivalOf(kind) {
      const state = stateOf(kind);
      if (state.status === 'ready') return Promise.resolve(state.folder);
      return Promise.reject(new Error('reason' in state ? state.reason : undefined));
    },
    close() {},
  };
}

const foldersIn = (folder: string) =>
  existsSync(folder)
    ? readdirSync(folder, { withFileTypes: true }).flatMap((each) => (each.isFile() ? [] : join(folder, each.name)))
    : [];

type ArrivingSetting = Extract<OwnModelsSetting, { site: string }>;

function openArrivingModels({ site, published, tell }: ArrivingSetting, home: string): OwnModels {
  const closing = new AbortController();
  const arrivals = new Map<OwnModelKind, Promise<string>>();
  const failures = new Map<OwnModelKind, { reason: string; at: number }>();
  const folderFor = (model: PublishedModel) => join(home, model.name);

  function stateOf(kind: OwnModelKind): OwnModelState {
    const model = published[kind];
    if (!model) return { status: 'none', reason: `${WHAT[kind]} is not given out at ${site}.` };
    const folder = folderFor(model);
    if (filesIn(kind, folder)) return { status: 'ready', folder };
    const sizes = { arrivedBytes: arrivedBytes(model, folder), totalBytes: sizeOfModel(model) };
    if (arrivals.has(kind)) return { status: 'arriving', ...sizes };
    return { status: 'awaited', ...sizes, reason: failures.get(kind)?.reason };
  }

  async function fetchAndTell(kind: OwnModelKind) {
    const model = published[kind];
    if (!model) throw new Error(`${WHAT[kind]} is not given out at ${site}.`);
    const folder = folderFor(model);
    const tellProgress = () =>
      tell?.(
        `${WHAT[kind]} arrives: ${inMegabytes(arrivedBytes(model, folder))} of ${inMegabytes(sizeOfModel(model))}.`,
      );
    const news = setInterval(tellProgress, NEWS_EVERY_MS).unref();
    try {
      mkdirSync(folder, { recursive: true });
      tellProgress();
      await fetchModel(site, model, folder, closing.signal);
      failures.delete(kind);
      tell?.(`${WHAT[kind]} is there.`);
      return folder;
    } catch (error) {
      failures.set(kind, { reason: reasonOf(error), at: Date.now() });
      if (!closing.signal.aborted) tell?.(`${WHAT[kind]} has not arrived. ${reasonOf(error)}`);
      throw error;
    } finally {
      clearInterval(news);
    }
  }

  /** All who ask meanwhile wait for the same arrival. */
  function arrive(kind: OwnModelKind) {
    const arrival = arrivals.get(kind) ?? fetchAndTell(kind).finally(() => arrivals.delete(kind));
    arrivals.set(kind, arrival);
    arrival.catch(() => {});
    return arrival;
  }

  // What a stop of the service has cut short goes on.
  for (const kind of KINDS) {
    const state = stateOf(kind);
    if (state.status === 'awaited' && state.arrivedBytes > 0) void arrive(kind);
  }

  return {
    stateOf,
    folderOf(kind) {
      const state = stateOf(kind);
      if (state.status === 'ready') return Promise.resolve(state.folder);
      if (state.status === 'none' || kind === 'language') return Promise.resolve(undefined);
      if (Date.now() - (failures.get(kind)?.at ?? 0) > PAUSE_AFTER_FAILURE_MS) void arrive(kind);
      return Promise.resolve(undefined);
    },
    async arrivalOf(kind, signal) {
      const state = stateOf(kind);
      if (state.status === 'ready') return state.folder;
      const stopped = aborted(signal, signal).then(() => Promise.reject(signal.reason as Error));
      return Promise.race([arrive(kind), stopped]);
    },
    close: () => closing.abort(),
  };
}
