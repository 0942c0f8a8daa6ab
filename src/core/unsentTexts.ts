import { useEffect, useState } from 'react';
import { storage } from '@/platform/storage/storage';
import { createStorageQueue } from '@/platform/storage/storageQueue';

/** Of older ones, the items may be gone long since. */
const MOST_ON_DEVICE = 20;

/** By place: what stands there now, and what was lost there unsent, as when its user's session ended. */
const typed = new Map<string, unknown>();
const kept = new Map<string, unknown>();
let owner: string | null = null;

/** What was typed at `place` and lost unsent. It is there until something stands there again. */
export const unsentText = <Text>(place: string) => kept.get(place) as Text | undefined;

/**
 * Keeps what is typed at `place`, should the session end before it is sent: an expired login strikes at any moment. The
 * same user finds it there again with `unsentText`. Nothing is kept of an `undefined`.
 */
export function useUnsentText(place: string, text: unknown) {
  useEffect(() => {
    if (text === undefined) return;
    kept.delete(place);
    typed.set(place, text);
    return () => void typed.delete(place);
  }, [place, text]);
}

/** State that begins with what was left unsent at `place`, and is kept there once it has changed. */
export function useUnsentState<Value>(place: string, initial: Value | (() => Value)) {
  const [untouched] = useState(initial);
  const [value, setValue] = useState(() => unsentText<Value>(place) ?? untouched);
  useUnsentText(place, value === untouched ? undefined : value);
  return [value, setValue] as const;
}

/** For what leaves the screen by accident, such as a stray tap or swipe, or comes back refused. */
export function keepUnsentText(place: string, text = typed.get(place)) {
  if (text !== undefined) kept.set(place, text);
}

const inTurn = createStorageQueue();
/** What the next write takes along. */
const unwritten = new Map<string, string>();
const readDevice = () => storage.get('unsent_texts').catch(() => null);

/**
 * For a text whose loss would hurt: it also outlasts a reload, and an app that the phone has ended. An empty one is
 * forgotten.
 */
export function keepUnsentTextOnDevice(place: string, text: string) {
  if (text) kept.set(place, text);
  else kept.delete(place);
  if (owner === null) return;
  const userId = owner;
  const isQueued = unwritten.size > 0;
  unwritten.set(place, text);
  if (isQueued) return;

  void inTurn('ERROR - Could not keep an unsent text:', async () => {
    const stored = await readDevice();
    const texts = new Map(stored?.userId === userId ? Object.entries(stored.texts) : []);
    for (const [changed, newest] of unwritten) {
      texts.delete(changed);
      if (newest) texts.set(changed, newest);
    }
    unwritten.clear();
    await storage.set('unsent_texts', { userId, texts: Object.fromEntries([...texts].slice(-MOST_ON_DEVICE)) });
  });
}

/** Finds again what the user's last visit left on the device, and leaves nothing of somebody else's there. */
async function takeFromDevice(userId: string) {
  const stored = await readDevice();
  if (!stored || owner !== userId) return;
  if (stored.userId !== userId) return storage.remove('unsent_texts').catch(() => {});
  for (const [place, text] of Object.entries(stored.texts)) if (!kept.has(place)) kept.set(place, text);
}

/** In memory only, since the next user of the device may be another. */
export function reserveUnsentTextsFor(userId: string | null) {
  owner = userId;
  typed.forEach((text, place) => kept.set(place, text));
}

export function dropUnsentTextsOfOthers(userId: string) {
  if (userId !== owner) kept.clear();
  owner = userId;
  void takeFromDevice(userId);
}
