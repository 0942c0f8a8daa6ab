import { useLayoutEffect, useState } from 'react';
import { requestFormula, type Outcome } from '@/ui/richText/math/formulaQueue';

export function useFormula(tex: string, display: boolean): Outcome | 'loading' {
  const [last, setLast] = useState<{ tex: string; display: boolean; outcome: Outcome }>();
  // Before the screen is painted, so that a formula that is set at once never shows its placeholder.
  useLayoutEffect(
    () => requestFormula({ tex, display, deliver: (outcome) => setLast({ tex, display, outcome }) }),
    [tex, display],
  );
  return last?.tex === tex && last.display === display ? last.outcome : 'loading';
}
