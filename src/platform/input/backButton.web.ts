import type { AddBackHandler, BackHandler } from '@/platform/input/backButton.types';

type Entry = { handler: BackHandler; ignoresEscape: boolean };

/** In the order in which they are asked. */
let entries: Entry[] = [];
let isReturningToGuard = false;
let isEscapeConsumed = false;

export const addBackHandler: AddBackHandler = (handler, { lowest = false, ignoresEscape = lowest } = {}) => {
  const entry = { handler, ignoresEscape };
  entries = lowest ? [...entries, entry] : [entry, ...entries];
  // Leaving this one extra history entry is how the page hears of the browser's back button.
  if (!isOnGuard() && !isReturningToGuard) history.pushState({ backGuard: true }, '');
  // The entry stays afterwards: stepping off it would cancel a reload or a navigation that is under way.
  return () => {
    entries = entries.filter((other) => other !== entry);
  };
};

function isOnGuard() {
  return (history.state as { backGuard?: boolean } | null)?.backGuard === true;
}

window.addEventListener('popstate', () => {
  isReturningToGuard = !isOnGuard();
  if (!isReturningToGuard) return;
  if (entries.some(({ handler }) => handler())) {
    // Not a new entry: browsers skip over those that a page adds without a tap in between.
    history.forward();
  } else {
    isReturningToGuard = false;
    history.back();
  }
});

// Captured, since text fields stop their key events.
window.addEventListener(
  'keydown',
  (event) => {
    if (event.key !== 'Escape' || event.isComposing) return;
    if (!event.repeat) isEscapeConsumed = entries.some(({ handler, ignoresEscape }) => !ignoresEscape && handler());
    if (!isEscapeConsumed) return;
    event.preventDefault();
    event.stopPropagation();
  },
  true,
);

// The toolkit's modal closes when Escape is released, which would make one press close two layers.
window.addEventListener(
  'keyup',
  (event) => {
    if (event.key !== 'Escape' || !isEscapeConsumed) return;
    isEscapeConsumed = false;
    event.stopPropagation();
  },
  true,
);
