import { useEffect, useSyncExternalStore } from 'react';
import { createListeners } from '@/core/createListeners';
import type { Formula, typeset } from '@/ui/richText/math/typesetter';

/** "unavailable": the TeX is faulty, or the typesetter couldn't be fetched. */
export type FormulaState = Formula | 'loading' | 'unavailable';

type Typesetter = typeof typeset | 'loading' | 'unavailable';

const MAX_REMEMBERED = 1000;

let typesetter: Typesetter = 'loading';
let isRequested = false;
const listeners = createListeners();
const formulas = new Map<string, Formula | 'unavailable'>();

/** The only way to the typesetter, which is large. After a failure, the next formula to show tries again. */
async function loadTypesetter() {
  if (isRequested) return;
  isRequested = true;
  try {
    typesetter = (await import('@/ui/richText/math/typesetter')).typeset;
  } catch (error) {
    console.warn('WARN - Could not load the math typesetter:', error);
    typesetter = 'unavailable';
    isRequested = false;
  }
  listeners.notify();
}

function setOnce(set: typeof typeset, tex: string, display: boolean): FormulaState {
  const id = `${display}:${tex}`;
  const formula = formulas.get(id) ?? attempt(() => set(tex, display));
  // Put back at the end, so that the first is the one unused for longest.
  formulas.delete(id);
  formulas.set(id, formula);
  if (formulas.size > MAX_REMEMBERED) formulas.delete(formulas.keys().next().value as string);
  return formula;
}

function attempt(set: () => Formula) {
  try {
    return set();
  } catch {
    return 'unavailable';
  }
}

export function useFormula(tex: string, display: boolean): FormulaState {
  const current = useSyncExternalStore(listeners.subscribe, () => typesetter);
  useEffect(() => void loadTypesetter(), []);
  return typeof current === 'string' ? current : setOnce(current, tex, display);
}
