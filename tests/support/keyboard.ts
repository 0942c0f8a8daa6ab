import type { App } from './app.ts';

/** Lets a keyboard of that height cover the lower end of the page, as a phone's browser reports it. */
export function raiseKeyboard(app: App, height: number) {
  return app.page.evaluate((covered) => {
    Object.defineProperty(visualViewport, 'height', { value: innerHeight - covered, configurable: true });
    visualViewport?.dispatchEvent(new Event('resize'));
    const keys = document.body.appendChild(document.createElement('div'));
    keys.style.cssText = `position:fixed;inset:auto 0 0;height:${covered}px;background:#8a8d93`;
  }, height);
}
