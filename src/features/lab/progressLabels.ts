// The line of progress that each Lab page last reported. The labels belong to the device, and outlive a sign-out.
import { useSyncExternalStore } from 'react';
import { LAB_APP_IDS, type LabAppId } from '@/contract/messages/lab';
import { createListeners } from '@/core/createListeners';
import { storage } from '@/platform/storage/storage';
import { createStorageQueue } from '@/platform/storage/storageQueue';

export type LabProgressLabels = Readonly<Partial<Record<LabAppId, string>>>;

const listeners = createListeners();
const enqueue = createStorageQueue();
let labels: LabProgressLabels = {};
let loading: Promise<void> | undefined;

function publish(next: LabProgressLabels) {
  labels = next;
  listeners.notify();
}

async function load() {
  const stored = await storage.get('lab_progress_labels').catch(() => null);
  if (!stored) return;
  publish(
    Object.fromEntries(LAB_APP_IDS.flatMap((app) => (typeof stored[app] === 'string' ? [[app, stored[app]]] : []))),
  );
}

const loadOnce = () => (loading ??= load());

/** Null removes the label. Never rejects, and doesn't wait for the write. */
export async function setLabProgressLabel(app: LabAppId, label: string | null): Promise<void> {
  await loadOnce();
  const { [app]: current = null, ...others } = labels;
  if (current === label) return;
  const next = label ? { ...others, [app]: label } : others;
  publish(next);
  void enqueue('Failed to save Lab progress:', () => storage.set('lab_progress_labels', next));
}

function subscribe(listener: () => void) {
  void loadOnce();
  return listeners.subscribe(listener);
}

export function useLabProgressLabels(): LabProgressLabels {
  return useSyncExternalStore(subscribe, () => labels);
}
