import { ARROW_MOVES } from '@/platform/input/arrowKeys.web';
import { tabStops } from '@/platform/input/focusPlace.web';

const LISTS = '[data-arrow-focus], [role="radiogroup"]';
const KEYS: Record<string, string[]> = { row: ['ArrowLeft', 'ArrowRight'], menu: ['ArrowUp', 'ArrowDown'] };

/** Props for a view among whose controls the arrow keys lead, round and round. A group of radio buttons needs none. */
export const ARROW_FOCUS: Record<'row' | 'menu' | 'choices', object> = {
  row: { dataSet: { arrowFocus: 'row' } },
  menu: { dataSet: { arrowFocus: 'menu' } },
  choices: { dataSet: { arrowFocus: 'choices' } },
};

/** While a menu is open the rest of the page is inert, so the keys are the menu's wherever the focus is. */
function listInReach() {
  const around = document.activeElement?.closest<HTMLElement>(LISTS);
  return around ?? document.querySelector<HTMLElement>('[data-arrow-focus="menu"]:not([inert] *)');
}

function cutIntoRows(stops: HTMLElement[]) {
  const rows: HTMLElement[][] = [];
  for (const stop of stops) {
    const row = rows.at(-1);
    const startsRow = !row?.[0] || stop.getBoundingClientRect().top >= row[0].getBoundingClientRect().bottom;
    if (startsRow) rows.push([stop]);
    else row.push(stop);
  }
  return rows;
}

/** The choice in the row above or below that is the least to the side. */
function acrossRows(rows: HTMLElement[][], from: HTMLElement, step: number) {
  const row = rows.findIndex((stops) => stops.includes(from));
  const aside = (stop: HTMLElement) => Math.abs(stop.getBoundingClientRect().left - from.getBoundingClientRect().left);
  return rows.at((row + step) % rows.length)?.reduce((best, stop) => (aside(stop) < aside(best) ? stop : best));
}

window.addEventListener('keydown', (event) => {
  const list = listInReach();
  const move = ARROW_MOVES[event.key];
  const keys = KEYS[list?.dataset.arrowFocus ?? ''];
  if (!list || !move || event.defaultPrevented || event.shiftKey || (keys && !keys.includes(event.key))) return;
  event.preventDefault();

  const stops = tabStops(list);
  const step = move.x + move.y;
  const current = stops.findIndex((stop) => stop === document.activeElement);
  const rows = keys ? [] : cutIntoRows(stops);
  const from = stops[current];
  if (move.y && from && rows.length > 1) return acrossRows(rows, from, step)?.focus();
  const next = current < 0 && step < 0 ? -1 : current + step;
  stops.at(next % stops.length)?.focus();
});
