type Layer = { element: HTMLElement; opener: HTMLElement | undefined };

const ABOVE_LAYERS = '[data-above-layers]';
const FOCUSABLE = 'a[href], button, input, select, textarea, iframe, [contenteditable="true"], [tabindex]';
const TEXT_FIELD = 'input, textarea';
const REMEMBERED_FOCUSES = 5;

const layers: Layer[] = [];
let madeInert: Element[] = [];
/** Newest first. A field inside a layer may take the focus before the layer is announced here. */
let recentlyFocused = document.activeElement instanceof HTMLElement ? [document.activeElement] : [];

/** Moves the focus into the element and makes the rest of the page inert, until the returned function is called. */
export function holdFocus(element: HTMLElement): () => void {
  const layer = { element, opener: openerOf(element) };
  // Layers that appear together are announced from the inside out.
  const innerIndex = layers.findIndex((other) => element.contains(other.element));
  layers.splice(innerIndex < 0 ? layers.length : innerIndex, 0, layer);
  shieldTopLayer();
  if (layers.at(-1) === layer) focusInside(element);
  return () => release(layer);
}

/** The control in there that had the focus last. None for a text field, which would call the keyboard. */
export function lastFocusIn(element: HTMLElement) {
  const focused = recentlyFocused.find((each) => element.contains(each));
  return focused?.matches(TEXT_FIELD) ? undefined : focused;
}

function openerOf(element: HTMLElement) {
  const opener = recentlyFocused.find((focused) => !element.contains(focused));
  // Going back to a field that had been left would bring the dismissed keyboard up again.
  const isLeftField = document.activeElement === document.body && opener?.matches(TEXT_FIELD);
  return isLeftField ? undefined : opener;
}

function release(layer: Layer) {
  const index = layers.indexOf(layer);
  if (index < 0) return;
  layers.splice(index, 1);
  shieldTopLayer();

  const above = layers[index];
  if (above) {
    if (!above.opener?.isConnected || layer.element.contains(above.opener)) above.opener = layer.opener;
    return;
  }
  const { activeElement, body } = document;
  if (activeElement === body || layer.element.contains(activeElement)) layer.opener?.focus({ preventScroll: true });
  const top = layers.at(-1);
  if (top) focusInside(top.element);
}

function focusInside(element: HTMLElement) {
  if (element.contains(document.activeElement)) return;
  if (!element.hasAttribute('tabindex')) element.tabIndex = -1;
  element.style.outline = 'none';
  element.focus({ preventScroll: true });
}

function shieldTopLayer() {
  for (const element of madeInert) element.removeAttribute('inert');
  const top = layers.findLast(({ element }) => element.isConnected);
  madeInert = top ? outsideOf([top.element, ...document.querySelectorAll(ABOVE_LAYERS)], document.body) : [];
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

/** The controls in there that Tab would stop at, in their order. */
export function tabStops(scope = document.querySelector('dialog[open]') ?? document.body) {
  return [...scope.querySelectorAll<HTMLElement>(FOCUSABLE)].filter(
    (element) =>
      element.tabIndex >= 0 &&
      !element.matches(':disabled, [inert], [inert] *') &&
      (element.checkVisibility?.({ visibilityProperty: true }) ?? true),
  );
}

/** Inertness keeps Tab off the page behind, but would let it leave for the browser's own controls. */
function wrapTab(event: KeyboardEvent) {
  const focused = document.activeElement;
  if (event.key !== 'Tab' || layers.length === 0 || !focused) return;
  const stops = event.shiftKey ? tabStops().reverse() : tabStops();
  const ahead = event.shiftKey ? Node.DOCUMENT_POSITION_PRECEDING : Node.DOCUMENT_POSITION_FOLLOWING;
  if (stops.some((stop) => focused.compareDocumentPosition(stop) & ahead)) return;
  event.preventDefault();
  stops[0]?.focus();
}

window.addEventListener('keydown', wrapTab, true);
window.addEventListener('focusin', ({ target }) => {
  if (target instanceof HTMLElement) recentlyFocused = [target, ...recentlyFocused].slice(0, REMEMBERED_FOCUSES);
});
