const FOCUSABLE = 'a[href], button, input, select, textarea, iframe, [contenteditable="true"], [tabindex]';
const TEXT_FIELD = 'input, textarea';
const ID = /^data-ph-capture-attribute-\w+_id$/;
const INERT = '[inert], [inert] *';
const REMEMBERED_PLACES = 5;

/** A control as it stood when it last had the focus. */
export type FocusPlace = {
  control: HTMLElement;
  box: DOMRect;
  /** What it stood in, from the inside out. Some of that may be left when the control has gone. */
  surroundings: Element[];
  /** Where the focus had been before the layer opened in which the control stands. */
  opener?: FocusPlace;
};

/** Newest first. */
let recentPlaces: FocusPlace[] = [];

function ancestorsOf(element: Element): Element[] {
  const parent = element.parentElement;
  return parent && parent !== document.body ? [parent, ...ancestorsOf(parent)] : [];
}

function remember(control: HTMLElement) {
  const place = { control, box: control.getBoundingClientRect(), surroundings: ancestorsOf(control) };
  recentPlaces = [place, ...recentPlaces.filter((other) => other.control !== control)].slice(0, REMEMBERED_PLACES);
}

export function lastFocusWhere(holds: (control: HTMLElement) => boolean) {
  return recentPlaces.find(({ control }) => holds(control));
}

export const isTextField = (control: Element) => control.matches(TEXT_FIELD);

/** The controls in there that Tab would stop at, in their order. */
export function tabStops(scope: Element = document.querySelector('dialog[open]') ?? document.body) {
  return [...scope.querySelectorAll<HTMLElement>(FOCUSABLE)].filter(
    (control) => control.tabIndex >= 0 && isUsable(control),
  );
}

const isVisible = (element: Element) => element.checkVisibility?.({ visibilityProperty: true }) ?? true;

function isUsable(control: HTMLElement) {
  return control.isConnected && !control.matches(`:disabled, ${INERT}`) && isVisible(control);
}

function isInSight(control: HTMLElement) {
  const { top, bottom } = control.getBoundingClientRect();
  return bottom >= 0 && top <= innerHeight;
}

/** The label by which analytics knows a control, with the thing that it belongs to. Both outlast the control itself. */
function nameOf(control: Element) {
  const ids = [control, ...ancestorsOf(control)].flatMap(({ attributes }) =>
    [...attributes].filter(({ name }) => ID.test(name)),
  );
  return `${control.getAttribute('data-ph-label')} ${ids[0]?.value}`;
}

/** The control, or the one that was drawn anew in its stead. */
function findAgain({ control }: FocusPlace) {
  if (isUsable(control) && isInSight(control)) return control;
  const label = control.getAttribute('data-ph-label');
  if (!label) return undefined;
  const name = nameOf(control);
  const twins = tabStops().filter((stop) => nameOf(stop) === name && isInSight(stop));
  return twins.length === 1 ? twins[0] : undefined;
}

/** What now stands where the control stood, in as much of its surroundings as is left. */
function findSuccessor({ box, surroundings }: FocusPlace) {
  const x = box.left + box.width / 2;
  const y = box.top + box.height / 2;
  function distanceOf(stop: HTMLElement) {
    const { left, right, top, bottom } = stop.getBoundingClientRect();
    return Math.hypot(Math.max(left - x, 0, x - right), Math.max(top - y, 0, y - bottom));
  }

  for (const scope of surroundings.filter(({ isConnected }) => isConnected)) {
    // The place lies beneath another screen or layer.
    if (!isVisible(scope) || scope.matches(INERT)) return undefined;
    const stops = tabStops(scope).filter((stop) => isInSight(stop) && !isTextField(stop));
    // Of a card and a button on it, the button is the later one.
    if (stops.length > 0) return stops.reduce((best, stop) => (distanceOf(stop) <= distanceOf(best) ? stop : best));
  }
  return undefined;
}

const first = <Found>(places: FocusPlace[], find: (place: FocusPlace) => Found | undefined) =>
  places.reduce<Found | undefined>((found, place) => found ?? find(place), undefined);

/**
 * Gives the focus back to a control that had it. If that has gone or moved out of sight, what had opened its layer
 * gets it, and so on. If none of them is left, it goes to what has taken the place of the first opener.
 */
export function returnFocus(place: FocusPlace) {
  const way: FocusPlace[] = [];
  for (let step: FocusPlace | undefined = place; step; step = step.opener) way.push(step);
  const control = first(way, findAgain) ?? first(way.reverse(), findSuccessor);
  control?.focus({ preventScroll: true });
}

function rememberFocus() {
  const { activeElement, body } = document;
  if (activeElement instanceof HTMLElement && activeElement !== body) remember(activeElement);
}

rememberFocus();
window.addEventListener('focusin', rememberFocus);
// The control may have been scrolled since.
window.addEventListener('click', rememberFocus, { capture: true });
