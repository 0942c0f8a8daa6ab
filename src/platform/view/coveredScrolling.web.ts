// A browser measures a covered screen as scrolled to its top. A list that was still gliding when it was covered would
// tell its listeners so, and nothing would correct them when it shows again.
addEventListener(
  'scroll',
  (event) => {
    if (event.target instanceof Element && event.target.getClientRects().length === 0) event.stopPropagation();
  },
  { capture: true },
);
