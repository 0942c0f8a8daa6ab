import { useEffect, useEffectEvent } from 'react';
import { addBackHandler } from '@/platform/input/backButton';
import type { BackHandlerOptions } from '@/platform/input/backButton.types';

/** While `enabled`, system back calls `onBack` and goes no further, unless that answers false. */
export function useBackHandler(
  enabled: boolean,
  onBack: () => unknown,
  { lowest, ignoresEscape }: BackHandlerOptions = {},
) {
  const handleBack = useEffectEvent(() => onBack() !== false);
  useEffect(
    () => (enabled ? addBackHandler(() => handleBack(), { lowest, ignoresEscape }) : undefined),
    [enabled, lowest, ignoresEscape],
  );
}
