import { lstatSync, realpathSync, renameSync, rmSync, symlinkSync, type Stats } from 'node:fs';
import { join } from 'node:path';
import { reasonOf } from '../../ground/jobs/failureLog.ts';
import { hasHash, isThere, isWhole, partOf } from './arrival.ts';
import { makeFolder, statsOf } from './onDisk.ts';
import type { PublishedFile, PublishedModel } from './published.ts';
import { shownSize } from './sizes.ts';

const LOOK_EVERY_MS = 1000;
/** Some programs give a copy its full size before they fill it. */
const STILL_AFTER_MS = 2000;

type Places = { home: string; folder: string; closing: AbortSignal; onWhole: () => void };

/** A link may tell the way from where it stands. */
function move(path: string, place: string) {
  if (!lstatSync(path).isSymbolicLink()) return renameSync(path, place);
  rmSync(place, { force: true });
  symlinkSync(realpathSync(path), place);
  rmSync(path);
}

/** Takes in what somebody copies into `home`, from a stick perhaps: once it lies still, and only if it is the model. */
export function takeInBrought(model: PublishedModel, { home, folder, closing, onWhole }: Places) {
  /** By the time of the last change, since the same file may be copied once more. */
  let refused: { changedAt: number; reason: string } | undefined;

  const find = ({ name }: PublishedFile) => statsOf(join(home, name));
  const isStill = ({ ctimeMs }: Stats) => Date.now() - ctimeMs > STILL_AFTER_MS;

  async function take(file: PublishedFile, { ctimeMs }: Stats) {
    const [path, place] = [join(home, file.name), join(folder, file.name)];
    try {
      if (!(await hasHash(path, file.sha256, closing)))
        throw new Error('It isn’t the model, or was damaged on its way.');
      makeFolder(folder);
      // It may be a link to the one that is there.
      if (isThere(file, folder)) rmSync(path);
      else move(path, place);
      rmSync(partOf(place), { force: true });
      if (isWhole(model, folder)) onWhole();
    } catch (error) {
      // On Windows, nobody else can open a file that is still being copied.
      if ((error as NodeJS.ErrnoException).code === 'EBUSY') return;
      refused = { changedAt: ctimeMs, reason: reasonOf(error) };
    }
  }

  async function look() {
    for (const file of model.files) {
      const found = find(file);
      if (found?.size === file.bytes && isStill(found) && found.ctimeMs !== refused?.changedAt) await take(file, found);
    }
    if (!closing.aborted) setTimeout(() => void look(), LOOK_EVERY_MS).unref();
  }
  void look();

  return {
    /** How it stands with a file that was brought. */
    news() {
      for (const file of model.files) {
        const found = find(file);
        if (!found) continue;
        const which = `The file ${file.name}`;
        if (found.ctimeMs === refused?.changedAt) return `${which} can’t be used. ${refused.reason} Copy it again.`;
        if (found.size === file.bytes) return `${which} is being checked.`;
        const sizes = `${shownSize(found.size)} of ${shownSize(file.bytes)}`;
        return isStill(found)
          ? `${which} isn’t the whole model: ${sizes}. Copy it again.`
          : `${which} is being copied: ${sizes}.`;
      }
      return undefined;
    },
  };
}
