import { rm } from 'node:fs/promises';
import { join } from 'node:path';
import { aborted } from 'node:util';
import { reasonOf } from '../../ground/jobs/failureLog.ts';
import { arrivedBytes, DamagedTwice, fetchModel, isWhole, sizeOfModel } from './arrival.ts';
import { takeInBrought } from './broughtFiles.ts';
import { makeFolder } from './onDisk.ts';
import type { PublishedModel } from './published.ts';
import { shownSize } from './sizes.ts';
import { openStanding } from './standing.ts';

/** `reason` tells what is the matter with it, if anything is. */
type Missing = { arrivedBytes: number; totalBytes: number; reason?: string };

export type ArrivingModelState =
  | { status: 'ready'; folder: string }
  | ({ status: 'arriving'; minutesLeft?: number } & Missing)
  /** It comes when it is asked for. */
  | ({ status: 'awaited' } & Missing)
  /** The same, but somebody has said "Not now". */
  | ({ status: 'declined' } & Missing);

type Setting = {
  /** "The voice". */
  what: string;
  site: string;
  /** The folder of all models. Each has one of its own there, with nothing but its checked files under their names. */
  home: string;
  /** It comes when it is first needed, and not only if somebody wants it. */
  comesByItself: boolean;
  tell?: (news: string) => void;
  onArrival: () => void;
  closing: AbortSignal;
};

/** Whoever only asks whether a model is there doesn't trouble the site again so soon after a failure. */
const PAUSE_AFTER_FAILURE_MS = 60_000;
const NEWS_EVERY_MS = 30_000;
const TELLS_SPEED_AFTER_MS = 5000;

/** A model that isn't here yet, is on its way, or has arrived. */
export function openArrivingModel(model: PublishedModel, setting: Setting) {
  const { what, site, home, comesByItself, tell, onArrival, closing } = setting;
  const folder = join(home, model.name);
  /** A model that arrived damaged twice comes again only if somebody wants it. */
  const standing = openStanding(join(home, `${model.name}.standing`));
  const totalBytes = sizeOfModel(model);
  const damaged = `${what} arrived damaged twice, and is only fetched again on request.`;

  let arrival: Promise<string> | undefined;
  let stop = new AbortController();
  /** The latest start, or the latest pause with its reason. */
  let since = { at: 0, bytes: 0, reason: '' };
  let failure: { reason: string; at: number } | undefined;

  const arrived = () => arrivedBytes(model, folder);
  const brought = comesByItself ? undefined : takeInBrought(model, { home, folder, closing, onWhole: settle });

  function settle() {
    // Whoever deletes the file by hand doesn't want it again.
    standing.set(undefined);
    tell?.(`${what} is there.`);
    stop.abort();
    onArrival();
  }

  async function fetchIt(signal: AbortSignal) {
    let told = '';
    function tellProgress() {
      const progress = `${what} arrives: ${shownSize(arrived())} of ${shownSize(totalBytes)}.`;
      if (progress !== told) tell?.(progress);
      told = progress;
    }
    const news = setInterval(tellProgress, NEWS_EVERY_MS).unref();
    const mark = (reason: string) => (since = { at: Date.now(), bytes: arrived(), reason });
    try {
      makeFolder(folder);
      mark('');
      tellProgress();
      await fetchModel(model, { site, folder, signal, onPause: comesByItself ? undefined : mark });
      settle();
    } catch (error) {
      // Somebody may have brought it meanwhile.
      if (isWhole(model, folder)) return folder;
      signal.throwIfAborted();
      const isDamaged = error instanceof DamagedTwice;
      if (isDamaged) standing.set('damaged');
      failure = { reason: isDamaged ? damaged : reasonOf(error), at: Date.now() };
      tell?.(`${what} has not arrived. ${failure.reason}`);
      throw new Error(failure.reason, { cause: error });
    } finally {
      clearInterval(news);
    }
    return folder;
  }

  /** All who ask meanwhile wait for the same arrival. */
  function arrive() {
    if (arrival) return arrival;
    [stop, failure] = [new AbortController(), undefined];
    arrival = fetchIt(AbortSignal.any([closing, stop.signal])).finally(() => (arrival = undefined));
    arrival.catch(() => {});
    return arrival;
  }

  function progressOf(bytes: number) {
    const elapsed = Date.now() - since.at;
    // A pause is over as soon as more arrives.
    if (bytes === since.bytes) return { reason: since.reason || undefined };
    if (bytes < since.bytes || elapsed < TELLS_SPEED_AFTER_MS) return {};
    return { minutesLeft: Math.ceil(((totalBytes - bytes) / (bytes - since.bytes)) * (elapsed / 60_000)) };
  }

  async function stopArriving() {
    stop.abort();
    await arrival?.catch(() => {});
  }

  // What a stop of the service has cut short goes on.
  const isCutShort = comesByItself && arrived() > 0 && standing.get() !== 'damaged';
  if ((isCutShort || standing.get() === 'wanted') && !isWhole(model, folder)) void arrive();

  return {
    stateOf(): ArrivingModelState {
      if (isWhole(model, folder)) return { status: 'ready', folder };
      const sizes = { arrivedBytes: arrived(), totalBytes };
      if (arrival) return { status: 'arriving', ...sizes, ...progressOf(sizes.arrivedBytes) };
      const reason = standing.get() === 'damaged' ? damaged : failure?.reason;
      return { status: standing.get() === 'declined' ? 'declined' : 'awaited', ...sizes, reason };
    },

    /** Makes it come, unless that has just failed. */
    ask() {
      const isTooSoon = failure && Date.now() - failure.at < PAUSE_AFTER_FAILURE_MS;
      if (!isTooSoon && standing.get() !== 'damaged') void arrive();
    },

    async arrivalOf(signal: AbortSignal) {
      if (isWhole(model, folder)) return folder;
      if (standing.get() === 'damaged') throw new Error(damaged);
      const stopped = aborted(signal, signal).then(() => Promise.reject(signal.reason as Error));
      return Promise.race([arrive(), stopped]);
    },

    newsOfCopy: () => brought?.news(),

    want() {
      if (isWhole(model, folder)) return;
      standing.set('wanted');
      void arrive();
    },

    /** What has arrived of it stays, for whoever changes their mind. */
    decline: async () => {
      standing.set('declined');
      await stopArriving();
    },

    remove: async () => {
      await stopArriving();
      // On Windows, an engine that has just ended may hold the file for a moment.
      await rm(folder, { recursive: true, force: true, maxRetries: 10, retryDelay: 100 });
      // Not sooner: a full disk takes nothing before it has room again.
      standing.set('declined');
    },
  };
}
