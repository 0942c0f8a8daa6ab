document.head.appendChild(document.createElement('style')).textContent =
  '[data-balanced-lines] { text-wrap-style: balance !important; }';

/** For a short text that may wrap: its lines come out about equally long, with no word left alone on the last. */
export const BALANCED_LINES_PROPS: object = { dataSet: { balancedLines: true } };
