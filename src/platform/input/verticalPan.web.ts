// Important, and for every descendant: a scroller takes sideways pans back from the gesture around it, and the
// gesture library resets its views to "none" whenever it draws them again.
document.head.appendChild(document.createElement('style')).textContent =
  '[data-vertical-pan] * { touch-action: pan-y pinch-zoom !important; }';

/** For a view in which a finger scrolls up and down, while sideways moves and long presses are left to gestures. */
export const VERTICAL_PAN_PROPS: object = { dataSet: { verticalPan: true } };
