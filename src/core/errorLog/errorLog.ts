import { storage, type StoredValue } from '@/platform/storage/storage';
import { onUncaughtException, onUnhandledRejection } from '@/platform/system/uncaughtErrors';

const KEY = '@kestova.error_log';
const MAX_ENTRIES = 50;
const WRITE_INTERVAL_MS = 2000;

export type CapturedError = StoredValue<typeof KEY>[number];

let entries: CapturedError[] = [];
let isInstalled = false;
let isLoaded = false;
let lastWriteAt = 0;
let writeTimer: ReturnType<typeof setTimeout> | undefined;
let storeWork = Promise.resolve();

/** Load, write and clear take turns, so none undoes another. The log never throws at its callers. */
function inTurn(step: () => Promise<void>): Promise<void> {
  storeWork = storeWork.then(step).catch(() => {});
  return storeWork;
}

/** Puts the entries of earlier runs in front of this run's, once. */
async function loadStored() {
  if (isLoaded) return;
  const stored = await storage.get(KEY).catch(() => null);
  // A clear that came meanwhile has made them void.
  if (!isLoaded) entries = [...(stored ?? []), ...entries].slice(-MAX_ENTRIES);
  isLoaded = true;
}

function write() {
  writeTimer = undefined;
  lastWriteAt = Date.now();
  void inTurn(async () => {
    await loadStored();
    await storage.set(KEY, entries.map(storable));
  });
}

/** One context that has no JSON form would otherwise fail every write for as long as it is in the log. */
function storable(entry: CapturedError): CapturedError {
  try {
    JSON.stringify(entry.context);
    return entry;
  } catch {
    return { ...entry, context: undefined };
  }
}

function scheduleWrite() {
  if (writeTimer !== undefined) return;
  const wait = Math.min(WRITE_INTERVAL_MS, lastWriteAt + WRITE_INTERVAL_MS - Date.now());
  if (wait <= 0) write();
  else writeTimer = setTimeout(write, wait);
}

function describe(value: unknown): Pick<CapturedError, 'name' | 'message' | 'stack'> {
  if (value instanceof Error) return { name: value.name || 'Error', message: value.message, stack: value.stack };
  if (typeof value === 'string') return { name: 'Error', message: value };
  try {
    return { name: 'NonErrorRejection', message: JSON.stringify(value) };
  } catch {
    // `String` itself throws on an object without a prototype.
    return { name: 'NonErrorRejection', message: 'toString' in Object(value) ? String(value) : undefined };
  }
}

function record(kind: CapturedError['kind'], value: unknown, details?: Pick<CapturedError, 'context' | 'isFatal'>) {
  const { name, message, stack } = describe(value);
  const entry = { timestamp: new Date().toISOString(), kind, name, message, stack, ...details };
  entries = [...entries, entry].slice(-MAX_ENTRIES);
  scheduleWrite();
  if (kind === 'exception') console.error(`[ErrorReporter] ${name}: ${message}`, stack);
  else console.warn(`[ErrorReporter] unhandled rejection: ${message}`, stack);
}

export function installErrorReporter(): void {
  if (isInstalled) return;
  isInstalled = true;
  void inTurn(loadStored);
  onUncaughtException((error, isFatal) => record('exception', error, { isFatal }));
  onUnhandledRejection((reason) => record('rejection', reason));
}

export function reportError(error: unknown, context?: Record<string, unknown>): void {
  record('exception', error, { context });
}

/** The last errors of this run and earlier ones, oldest first. */
export async function getCapturedErrors(): Promise<CapturedError[]> {
  await inTurn(loadStored);
  return [...entries];
}

export function clearCapturedErrors(): Promise<void> {
  entries = [];
  isLoaded = true;
  return inTurn(() => storage.remove(KEY));
}
