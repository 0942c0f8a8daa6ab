// A browser measures a covered screen as scrolled to its top. A list that was still gliding when it was covered would
// tell its listeners so. They hear of it when it shows again, and then learn where it has really stopped.
const isCovered = (element: Element) => element.getClientRects().length === 0;

function reportWhenShown(list: Element) {
  const observer = new ResizeObserver(() => {
    if (isCovered(list)) return;
    observer.disconnect();
    list.dispatchEvent(new Event('scroll'));
  });
  observer.observe(list);
}

addEventListener(
  'scroll',
  (event) => {
    if (!(event.target instanceof Element && isCovered(event.target))) return;
    event.stopPropagation();
    reportWhenShown(event.target);
  },
  { capture: true },
);
