// What a phone's own sheets do by themselves: slide in and out, follow a pull, and tell their name.

export type SheetElements = { layer: HTMLElement; backdrop: HTMLElement; panel: HTMLElement; grabber: HTMLElement };

const ENTER = { duration: 320, easing: 'cubic-bezier(0.2, 0.9, 0.25, 1)' };
const LEAVE = { duration: 200, easing: 'cubic-bezier(0.4, 0, 0.8, 0.6)', fill: 'forwards' } as const;
const BELOW = { transform: 'translateY(100%)' };

const PULL_SLOP = 4;
const DISMISS_DISTANCE = 120;
/** In pixels per millisecond. */
const FLICK_SPEED = 0.6;
const FLICK_DISTANCE = 24;
const FLICK_MS = 80;
/** The share of a pull that a locked sheet gives way by. */
const LOCKED_GIVE = 0.15;

function mayAnimate() {
  return 'animate' in Element.prototype && !window.matchMedia('(prefers-reduced-motion: reduce)').matches;
}

export function slideIn({ backdrop, panel }: SheetElements): void {
  if (!mayAnimate()) return;
  backdrop.animate([{ opacity: 0 }, { opacity: 1 }], ENTER);
  panel.animate([BELOW, { transform: 'none' }], ENTER);
}

/** Call it just before the sheet leaves the page. A lifeless copy slides out, so that closing never has to wait. */
export function slideOut({ layer, backdrop, panel }: SheetElements): void {
  if (!mayAnimate() || panel.offsetHeight === 0) return;
  const copy = layer.cloneNode(true) as HTMLElement;
  const originals = [layer, ...layer.querySelectorAll<HTMLElement>('*')];
  const copies = [copy, ...copy.querySelectorAll<HTMLElement>('*')];
  const copyOf = (element: HTMLElement) => copies[originals.indexOf(element)];
  const scrolled = originals.filter(({ scrollTop }) => scrollTop > 0);
  const { transform } = getComputedStyle(panel);
  const { opacity } = getComputedStyle(backdrop);

  for (const element of copies) {
    for (const name of ['role', 'aria-modal', 'aria-label', 'data-ph-label', 'data-testid']) {
      element.removeAttribute(name);
    }
    if (element.matches('iframe, video, audio')) element.remove();
  }
  copy.inert = true;
  copy.ariaHidden = 'true';
  copy.style.position = 'fixed';
  document.body.append(copy);
  for (const element of scrolled) copyOf(element)?.scrollTo(0, element.scrollTop);

  copyOf(panel)?.animate([{ transform }, BELOW], LEAVE);
  copyOf(backdrop)?.animate([{ opacity }, { opacity: 0 }], LEAVE);
  setTimeout(() => copy.remove(), LEAVE.duration);
}

/** Keeps the dialog named after the panel's first heading, or else its first text. */
export function nameAfterHeading({ layer, panel }: SheetElements): () => void {
  function rename() {
    const heading = panel.querySelector('[role="heading"], h1, h2');
    const name = (heading ?? document.createTreeWalker(panel, NodeFilter.SHOW_TEXT).nextNode())?.textContent;
    layer.setAttribute('aria-label', name || document.title);
  }
  rename();
  const observer = new MutationObserver(rename);
  observer.observe(panel, { childList: true, characterData: true, subtree: true });
  return () => observer.disconnect();
}

function isScrolledDown(element: Element | null, panel: HTMLElement): boolean {
  return (
    element !== null && element !== panel && (element.scrollTop > 0 || isScrolledDown(element.parentElement, panel))
  );
}

type Pull = { startX: number; startY: number; distance: number; speed: number; time: number; isActive: boolean };

/** A finger pulls the panel down from wherever nothing is left to scroll, a mouse by its grabber. */
export function watchPullDown(
  { panel, grabber }: SheetElements,
  { isLocked, onDismiss }: { isLocked: () => boolean; onDismiss: () => void },
): () => void {
  let pull: Pull | undefined;

  function start({ clientX, clientY }: Touch | PointerEvent, time: number) {
    pull = { startX: clientX, startY: clientY, distance: 0, speed: 0, time, isActive: false };
  }

  function move({ clientX, clientY }: Touch | PointerEvent, event: Event) {
    if (!pull) return;
    const down = clientY - pull.startY;
    if (!pull.isActive) {
      const sideways = Math.abs(clientX - pull.startX);
      if (Math.hypot(down, sideways) < PULL_SLOP) return;
      if (down <= sideways) return cancel();
    }
    if (event.cancelable) event.preventDefault();
    const distance = Math.max(0, down);
    const speed = (distance - pull.distance) / Math.max(1, event.timeStamp - pull.time);
    pull = { ...pull, distance, speed, time: event.timeStamp, isActive: true };
    panel.style.transform = `translateY(${isLocked() ? distance * LOCKED_GIVE : distance}px)`;
  }

  function release({ timeStamp }: Event) {
    if (!pull?.isActive || isLocked()) return cancel();
    const isFlick = pull.speed > FLICK_SPEED && pull.distance > FLICK_DISTANCE && timeStamp - pull.time < FLICK_MS;
    if (!isFlick && pull.distance < Math.min(DISMISS_DISTANCE, panel.offsetHeight / 2)) return cancel();
    pull = undefined;
    onDismiss();
  }

  function cancel() {
    pull = undefined;
    const { transform } = panel.style;
    panel.style.transform = '';
    if (transform && mayAnimate()) panel.animate([{ transform }, { transform: 'none' }], ENTER);
  }

  function touchStart({ touches, target, timeStamp }: TouchEvent) {
    const [touch] = touches;
    const mayPull = target instanceof Element && !isScrolledDown(target, panel);
    if (touch && touches.length === 1 && mayPull) start(touch, timeStamp);
    else cancel();
  }

  function mouseDown(event: PointerEvent) {
    if (event.pointerType === 'touch' || event.button !== 0) return;
    event.preventDefault();
    grabber.setPointerCapture(event.pointerId);
    start(event, event.timeStamp);
  }

  const watching = new AbortController();
  const options = { signal: watching.signal, passive: false };
  panel.addEventListener('touchstart', touchStart, { ...options, passive: true });
  panel.addEventListener('touchmove', (event) => event.touches[0] && move(event.touches[0], event), options);
  panel.addEventListener('touchend', release, options);
  panel.addEventListener('touchcancel', cancel, options);
  grabber.addEventListener('pointerdown', mouseDown, options);
  grabber.addEventListener('pointermove', (event) => event.pointerType !== 'touch' && move(event, event), options);
  grabber.addEventListener('pointerup', (event) => event.pointerType !== 'touch' && release(event), options);
  return () => watching.abort();
}
