import { storage, type StoredValue } from '@/platform/storage/storage';
import { onUncaughtException, onUnhandledRejection } from '@/platform/system/uncaughtErrors';

const KEY = '@kestova.error_log';
const MAX_ENTRIES = 50;
const WRITE_INTERVAL_MS = 2000;

export type CapturedError = StoredValue<typeof KEY>[number];

/** Only what the store doesn't have yet. Each write adds to the stored log, which another browser tab may have changed. */
let unsaved: CapturedError[] = [];
let isInstalled = false;
let lastWriteAt = 0;
let writeTimer: ReturnType<typeof setTimeout> | undefined;
let storeWork: Promise<unknown> = Promise.resolve();

/** Read, write and clear take turns, so none undoes another. */
function inTurn<Result>(step: () => Promise<Result>): Promise<Result> {
  const outcome = storeWork.then(step);
  storeWork = outcome.catch(() => {});
  return outcome;
}

async function readLog() {
  const recent = unsaved;
  const stored = await storage.get(KEY);
  return [...(stored ?? []), ...recent].slice(-MAX_ENTRIES);
}

function write() {
  writeTimer = undefined;
  lastWriteAt = Date.now();
  inTurn(async () => {
    const log = await readLog();
    await storage.set(KEY, log.map(storable));
    unsaved = unsaved.filter((entry) => !log.includes(entry));
  }).catch(() => {});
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
  unsaved = [...unsaved, entry].slice(-MAX_ENTRIES);
  scheduleWrite();
  if (kind === 'exception') console.error(`[ErrorReporter] ${name}: ${message}`, stack);
  else console.warn(`[ErrorReporter] unhandled rejection: ${message}`, stack);
}

export function installErrorReporter(): void {
  if (isInstalled) return;
  isInstalled = true;
  onUncaughtException((error, isFatal) => record('exception', error, { isFatal }));
  onUnhandledRejection((reason) => record('rejection', reason));
}

export function reportError(error: unknown, context?: Record<string, unknown>): void {
  record('exception', error, { context });
}

/** The last errors of this run and earlier ones, oldest first. */
export function getCapturedErrors(): Promise<CapturedError[]> {
  return inTurn(readLog).catch(() => [...unsaved]);
}

export function clearCapturedErrors(): Promise<void> {
  unsaved = [];
  return inTurn(() => storage.remove(KEY)).catch(() => {});
}
