import { html, raw } from 'hono/html';

/**
 * Shows what changes by itself, without a reload, which would move the page under its reader. An element takes part as long
 * as it has an id and `data-live`.
 */
const WATCH = `
  const elements = (page) => [...page.querySelectorAll('[data-live]')];
  const known = new Map(elements(document).map((element) => [element.id, element.outerHTML]));
  const watching = known.size > 0 && setInterval(async () => {
    if (document.hidden) return;
    const answer = await fetch(location.href).catch(() => undefined);
    if (!answer?.ok) return;
    const page = new DOMParser().parseFromString(await answer.text(), 'text/html');
    for (const shown of elements(document)) {
      const fresh = page.getElementById(shown.id);
      if (!fresh || fresh.outerHTML === known.get(shown.id)) continue;
      known.set(shown.id, fresh.outerHTML);
      const focused = shown.contains(document.activeElement) && document.activeElement.getAttribute('formaction');
      shown.replaceWith(fresh);
      if (focused) fresh.querySelector('[formaction="' + focused + '"]')?.focus();
    }
    if (elements(document).length === 0) clearInterval(watching);
  }, 2000);
`;

export const freshness = html`<script>
  ${raw(WATCH)};
</script>`;

export const progressBar = (
  label: string,
  { arrivedBytes, totalBytes }: { arrivedBytes: number; totalBytes: number },
) => html`<progress aria-label="${label}" value="${arrivedBytes}" max="${totalBytes}"></progress>`;
