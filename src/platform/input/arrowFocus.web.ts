import { tabStops } from '@/platform/input/focusLayers.web';

const STEPS: Record<string, Record<string, number>> = {
  row: { ArrowLeft: -1, ArrowRight: 1 },
  menu: { ArrowUp: -1, ArrowDown: 1 },
};

/** Props for a view among whose controls the arrow keys lead, round and round. */
export const ARROW_FOCUS: Record<'row' | 'menu', object> = {
  row: { dataSet: { arrowFocus: 'row' } },
  menu: { dataSet: { arrowFocus: 'menu' } },
};

/** While a menu is open the rest of the page is inert, so the keys are the menu's wherever the focus is. */
function listInReach() {
  const around = document.activeElement?.closest<HTMLElement>('[data-arrow-focus]');
  return around ?? document.querySelector<HTMLElement>('[data-arrow-focus="menu"]:not([inert] *)');
}

window.addEventListener('keydown', (event) => {
  const list = listInReach();
  const step = STEPS[list?.dataset.arrowFocus ?? '']?.[event.key];
  if (!list || !step || event.defaultPrevented || event.shiftKey) return;
  event.preventDefault();
  const stops = tabStops(list);
  const current = stops.findIndex((stop) => stop === document.activeElement);
  const next = current < 0 && step < 0 ? -1 : current + step;
  stops.at(next % stops.length)?.focus();
});
