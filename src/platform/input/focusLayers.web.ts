import { isTextField, lastFocusWhere, returnFocus, tabStops, type FocusPlace } from '@/platform/input/focusPlace.web';

/** Without an element it is only a mode of the page, which can be used as before. */
type Layer = { element?: HTMLElement; opener: FocusPlace | undefined };

const ABOVE_LAYERS = '[data-above-layers]';

const layers: Layer[] = [];
let madeInert: Element[] = [];

/** Moves the focus into the element and makes the rest of the page inert, until the returned function is called. */
export function holdFocus(element: HTMLElement): () => void {
  // Layers that appear together are announced from the inside out.
  const innerIndex = layers.findIndex((other) => other.element && element.contains(other.element));
  const index = innerIndex < 0 ? layers.length : innerIndex;
  const layer = { element, opener: openerOf(index, element) };
  layers.splice(index, 0, layer);
  shieldTopLayer();
  if (layers.at(-1) === layer) focusInside(element);
  return () => release(layer);
}

/** Notes what began a mode of the page. When the mode ends and the focused control with it, the focus goes back there. */
export function beginMode(): () => void {
  const layer = { opener: openerOf(layers.length) };
  layers.push(layer);
  return () => release(layer);
}

function openerOf(index: number, element?: HTMLElement): FocusPlace | undefined {
  const below = layers[index - 1]?.opener;
  const place = lastFocusWhere((control) => !element?.contains(control));
  // Going back to a field that had been left would bring the dismissed keyboard up again.
  const isLeftField = document.activeElement === document.body && place && isTextField(place.control);
  return place && !isLeftField ? { ...place, opener: below } : below;
}

function release(layer: Layer) {
  const index = layers.indexOf(layer);
  if (index < 0) return;
  layers.splice(index, 1);
  shieldTopLayer();

  // What lies above goes back through this layer's opener.
  if (layers.slice(index).some(({ element }) => element)) return;
  const { activeElement, body } = document;
  const isLost = activeElement === body || layer.element?.contains(activeElement);
  if (isLost && layer.opener) returnFocus(layer.opener);
  const top = layers.findLast(({ element }) => element);
  if (top?.element) focusInside(top.element);
}

function focusInside(element: HTMLElement) {
  if (element.contains(document.activeElement)) return;
  if (!element.hasAttribute('tabindex')) element.tabIndex = -1;
  element.style.outline = 'none';
  element.focus({ preventScroll: true });
}

function shieldTopLayer() {
  for (const element of madeInert) element.removeAttribute('inert');
  const top = layers.findLast(({ element }) => element?.isConnected)?.element;
  madeInert = top ? outsideOf([top, ...document.querySelectorAll(ABOVE_LAYERS)], document.body) : [];
  for (const element of madeInert) element.setAttribute('inert', '');
}

function outsideOf(kept: Element[], parent: Element): Element[] {
  return [...parent.children].flatMap((child) => {
    // An empty child of the body is the place of a modal that may open later.
    const isVacant = parent === document.body && !child.hasChildNodes();
    if (kept.includes(child) || isVacant || child.hasAttribute('inert')) return [];
    return kept.some((element) => child.contains(element)) ? outsideOf(kept, child) : [child];
  });
}

/** Inertness keeps Tab off the page behind, but would let it leave for the browser's own controls. */
function wrapTab(event: KeyboardEvent) {
  const focused = document.activeElement;
  if (event.key !== 'Tab' || !layers.some(({ element }) => element) || !focused) return;
  const stops = event.shiftKey ? tabStops().reverse() : tabStops();
  const ahead = event.shiftKey ? Node.DOCUMENT_POSITION_PRECEDING : Node.DOCUMENT_POSITION_FOLLOWING;
  if (stops.some((stop) => focused.compareDocumentPosition(stop) & ahead)) return;
  event.preventDefault();
  stops[0]?.focus();
}

window.addEventListener('keydown', wrapTab, true);
