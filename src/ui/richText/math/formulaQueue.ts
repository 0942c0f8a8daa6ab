import type { Formula } from '@/ui/richText/math/formula';
import type { typesetTerms } from '@/ui/richText/math/typesetter';

/** The formula's terms, or "unavailable": the TeX is faulty, or the typesetter couldn't be fetched. */
export type Outcome = Formula[] | 'unavailable';

type Request = { tex: string; display: boolean; deliver: (outcome: Outcome) => void };

/** One slice of work. Drawing a formula costs more than setting it, so the markup handed out is counted too. */
const SLICE_MS = 20;
const SLICE_MARKUP = 60_000;
const MAX_REMEMBERED_MARKUP = 5_000_000;

let typesetter: typeof typesetTerms | undefined;
let isFetching = false;
const waiting = new Set<Request>();
let slice: { ms: number; markup: number } | undefined;

const remembered = new Map<string, Outcome>();
let rememberedMarkup = 0;

const markupOf = (outcome: Outcome) =>
  outcome === 'unavailable' ? 0 : outcome.reduce((length, { svg }) => length + svg.length, 0);

/** The typesetter is large. After a failure, the next formula to show tries again for all. */
async function fetchTypesetter() {
  if (isFetching) return;
  isFetching = true;
  try {
    typesetter = (await import('@/ui/richText/math/typesetter')).typesetTerms;
  } catch (error) {
    console.warn('WARN - Could not load the math typesetter:', error);
    waiting.forEach(({ deliver }) => deliver('unavailable'));
  }
  isFetching = false;
  work();
}

/** For a screen that is waiting for text with formulas. */
export function preloadTypesetter() {
  if (!typesetter) void fetchTypesetter();
}

function attempt(set: () => Formula[]): Outcome {
  try {
    return set();
  } catch {
    return 'unavailable';
  }
}

function setOnce(set: typeof typesetTerms, { tex, display }: Request): Outcome {
  const id = `${display}:${tex}`;
  const outcome = remembered.get(id) ?? attempt(() => set(tex, display));
  // Put back at the end, so that the first is the one unused for longest.
  if (!remembered.delete(id)) rememberedMarkup += id.length + markupOf(outcome);
  remembered.set(id, outcome);
  for (const [oldId, old] of remembered) {
    if (rememberedMarkup <= MAX_REMEMBERED_MARKUP) break;
    remembered.delete(oldId);
    rememberedMarkup -= oldId.length + markupOf(old);
  }
  return outcome;
}

function beginSlice() {
  setTimeout(() => {
    slice = undefined;
    work();
  });
  return { ms: 0, markup: 0 };
}

function work() {
  if (!typesetter) return;
  for (const request of waiting) {
    slice ??= beginSlice();
    if (slice.ms >= SLICE_MS || slice.markup >= SLICE_MARKUP) return;
    const start = Date.now();
    const outcome = setOnce(typesetter, request);
    slice.ms += Date.now() - start;
    slice.markup += markupOf(outcome);
    waiting.delete(request);
    request.deliver(outcome);
  }
}

/**
 * Formulas are set in the order of asking: the few of a card at once, the hundreds of long notes in slices between
 * which the page can breathe. Returns how to withdraw the request.
 */
export function requestFormula(request: Request): () => void {
  waiting.add(request);
  if (typesetter) work();
  else void fetchTypesetter();
  return () => void waiting.delete(request);
}
