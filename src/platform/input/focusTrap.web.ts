import { useEffect, useState } from 'react';
import { holdFocus } from '@/platform/input/focusLayers.web';

/**
 * Gives the `ref` for a layer's outermost view, backdrop included. While `active` the focus stays inside that view
 * and the rest of the page is inert; afterwards the focus returns to where it was.
 */
export function useFocusTrap(active: boolean): (view: unknown) => void {
  const [layer, setLayer] = useState<unknown>(null);
  useEffect(() => (active && layer instanceof HTMLElement ? holdFocus(layer) : undefined), [active, layer]);
  return setLayer;
}

/** Props for a view that stays usable beside any layer, such as the host of toasts. */
export const ABOVE_LAYERS: object = { dataSet: { aboveLayers: true } };
