const KEEP_MS = 5000;

// Screen readers only follow a region that was there before its text.
const region = document.body.appendChild(document.createElement('div'));
region.setAttribute('aria-live', 'polite');
region.dataset.aboveLayers = 'true';
region.style.cssText = 'position:fixed;top:0;width:1px;height:1px;overflow:hidden;clip-path:inset(50%)';

/** Has the screen reader say the text, also when it is the same as the last. */
export function announce(text: string) {
  const line = region.appendChild(document.createElement('div'));
  line.textContent = text;
  setTimeout(() => line.remove(), KEEP_MS);
}
