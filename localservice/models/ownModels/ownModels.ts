import { EventEmitter } from 'node:events';
import { existsSync, renameSync } from 'node:fs';
import { join } from 'node:path';
import { reasonOf } from '../../ground/jobs/failureLog.ts';
import { openArrivingModel, type ArrivingModelState } from './arrivingModel.ts';
import { filesIn, type OwnModelKind } from './modelFiles.ts';
import { makeFolder, namesIn, statsOf } from './onDisk.ts';
import type { PublishedModels } from './published.ts';

export type OwnModelsSetting =
  /** One's own, each directly in this folder or in a folder of its own there. */
  | { folder: string }
  /** They come from there when they are first needed. */
  | { site: string; published: PublishedModels; tell?: (news: string) => void };

export type OwnModelState =
  | ArrivingModelState
  /** It won't come. */
  | { status: 'none'; reason: string };

/** These come by themselves when they are first needed. The language model comes only if somebody wants it. */
export const SPEECH_MODEL_KINDS = ['hearing', 'punctuation', 'voice'] as const satisfies OwnModelKind[];
type SpeechModelKind = (typeof SPEECH_MODEL_KINDS)[number];

export type OwnModels = {
  stateOf(kind: OwnModelKind): OwnModelState;
  /** The model's folder once all of its files are there and checked. Else nothing, and asking makes it come. */
  folderOf(kind: SpeechModelKind): Promise<string | undefined>;
  /** Waits until it has arrived. Rejects with the reason in plain words when it can't come. */
  arrivalOf(kind: SpeechModelKind, signal: AbortSignal): Promise<string>;
  /** Somebody wants it now, whatever was the matter before. */
  want(kind: OwnModelKind): void;
  /** Calls back whenever the language model has arrived. */
  onLanguageModel(arrived: () => void): void;
  /** Nothing, where the language model isn't given out. */
  languageOffer?: LanguageOffer;
  close(): void;
};

export type LanguageOffer = {
  /** Whoever has the file from elsewhere copies it into that folder. */
  byHand: { folder: string; file: string; address: string };
  /** How it stands with what lies there, if anything does. */
  newsOfCopy: () => string | undefined;
  decline: () => Promise<void>;
  remove: () => Promise<void>;
};

const WHAT: Record<OwnModelKind, string> = {
  hearing: 'The model that hears',
  punctuation: 'The model that sets full stops',
  voice: 'The voice',
  language: 'The language model',
};

/** Without a setting there are none, and nothing is fetched. */
export function openOwnModels(setting: OwnModelsSetting | undefined, dataFolder: string): OwnModels {
  if (setting && 'site' in setting) return openArrivingModels(setting, modelsFolderIn(dataFolder));
  const home = setting?.folder;

  function stateOf(kind: OwnModelKind): OwnModelState {
    if (home === undefined)
      return {
        status: 'none',
        reason: `${WHAT[kind]} is switched off. KESTOVA_OWN_MODELS tells where it comes from.`,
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
    want() {},
    onLanguageModel() {},
    close() {},
  };
}

/** Also what a link leads to. Some tools keep a model's files elsewhere, and link to each. */
const foldersIn = (folder: string) =>
  namesIn(folder)
    .map((name) => join(folder, name))
    .filter((path) => statsOf(path)?.isDirectory());

/** Where those lie that were fetched. */
export function modelsFolderIn(dataFolder: string) {
  const [folder, former] = [join(dataFolder, 'models'), join(dataFolder, 'speech-models')];
  if (existsSync(former) && !existsSync(folder)) renameSync(former, folder);
  return folder;
}

type ArrivingSetting = Extract<OwnModelsSetting, { site: string }>;

function openArrivingModels({ site, published, tell }: ArrivingSetting, home: string): OwnModels {
  try {
    // Somebody may want to copy a model into it.
    makeFolder(home);
  } catch (error) {
    tell?.(reasonOf(error));
  }
  const stop = new AbortController();
  const arrivals = new EventEmitter();
  const open = (kind: OwnModelKind, comesByItself = true) => {
    const model = published[kind];
    const onArrival = () => void arrivals.emit(kind);
    const setting = { what: WHAT[kind], site, home, comesByItself, tell, onArrival, closing: stop.signal };
    return model && openArrivingModel(model, setting);
  };
  const language = open('language', false);
  const models = { hearing: open('hearing'), punctuation: open('punctuation'), voice: open('voice'), language };
  const whyNone = (kind: OwnModelKind) => `${WHAT[kind]} is not given out at ${site}.`;

  const [file] = published.language?.files ?? [];
  return {
    stateOf: (kind) => models[kind]?.stateOf() ?? { status: 'none', reason: whyNone(kind) },
    folderOf(kind) {
      const state = models[kind]?.stateOf();
      if (state?.status === 'ready') return Promise.resolve(state.folder);
      models[kind]?.ask();
      return Promise.resolve(undefined);
    },
    arrivalOf: (kind, signal) => models[kind]?.arrivalOf(signal) ?? Promise.reject(new Error(whyNone(kind))),
    want: (kind) => models[kind]?.want(),
    onLanguageModel: (arrived) => void arrivals.on('language', arrived),
    languageOffer: language &&
      file && {
        byHand: { folder: home, file: file.name, address: `${site}/${published.language?.path}/${file.name}` },
        newsOfCopy: language.newsOfCopy,
        decline: language.decline,
        remove: language.remove,
      },
    close: () => stop.abort(),
  };
}
