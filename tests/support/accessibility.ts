import { appendFileSync, readFileSync } from 'node:fs';
import { AxeBuilder } from '@axe-core/playwright';
import { expect, type Page } from '@playwright/test';

/** Where the run's workers tell one another what has passed. */
const PASSED = process.env.KESTOVA_TEST_AUDITED ?? '';

/** Layers that show nothing yet, but lie over the page: axe-core judges no contrast beneath them. */
const EMPTY_LAYERS = '[data-above-layers]:empty, [role="dialog"][aria-hidden="true"]';

/** Faint on purpose while they stand aside: one reads the card in the middle. */
const FAINT_CARDS = '[data-testid="review-card"]';

/** Fails on anything serious that shows, unless all of its kind has passed somewhere in this run. */
export async function auditAccessibility(page: Page) {
  const passed = new Set(readFileSync(PASSED, 'utf8').split('\n'));
  const unseen = (await page.evaluate(readKinds)).filter((kind) => !passed.has(kind));
  if (unseen.length === 0) return;

  const style = await page.addStyleTag({ content: `:is(${EMPTY_LAYERS}) { visibility: hidden !important }` });
  // More than once, since text that is fading in lacks contrast.
  await expect(async () => {
    // The legacy mode spares a second page for every look. It skips only frames of other origins, and there are none.
    const axe = new AxeBuilder({ page })
      .setLegacyMode()
      .exclude(FAINT_CARDS)
      .options({ resultTypes: ['violations'] });
    const { violations } = await axe.analyze();
    const findings = violations
      .filter(({ impact }) => impact === 'serious' || impact === 'critical')
      .flatMap(({ id, nodes }) => nodes.map((node) => `${id}: ${node.failureSummary}\n${node.html.slice(0, 300)}`));
    expect(findings, 'accessibility').toEqual([]);
  }).toPass({ timeout: 30_000 });
  await style.evaluate((element) => (element as Element).remove());
  appendFileSync(PASSED, unseen.map((kind) => `${kind}\n`).join(''));
}

/** What an element takes over from those around it. */
type Surroundings = { screen: string; role: string; ground: string; opacity: number };

/**
 * Runs in the page, and names each kind of element that shows. What axe-core says about an element follows from its
 * role, states and colours, and from what it stands in. Its words don't matter, nor how many of its kind there are.
 * On another screen it is of another kind, since other layers may lie beneath it there.
 */
function readKinds() {
  const kinds = new Set<string>();
  const ids = new Set<string>();

  /** A role or a state counts by its value; a name, an address or a reference only by being there. */
  function describe({ name, value }: Attr) {
    if (/^(?:data-(?!ph-label)|class$|style$|id$)/.test(name)) return '';
    const counts = /^(?:role|type|tabindex|lang|dir|data-ph-label)$/.test(name) || /^(?:true|false|)$/.test(value);
    return counts ? `${name}=${value}` : name;
  }

  function visit(element: Element, around: Surroundings) {
    const style = getComputedStyle(element);
    if (style.display === 'none' || style.visibility === 'hidden') return;

    const isPainted = style.backgroundColor !== 'rgba(0, 0, 0, 0)';
    const ground = isPainted ? style.backgroundColor : around.ground;
    const opacity = around.opacity * Number(style.opacity);
    const hasText = [...element.childNodes].some((node) => node instanceof Text && node.data.trim());
    const { scrollHeight, clientHeight, scrollWidth, clientWidth } = element;
    const scrolls = /auto|scroll/.test(style.overflow) && (scrollHeight > clientHeight || scrollWidth > clientWidth);
    const kind = [
      around.screen,
      element.tagName,
      around.role,
      [...element.attributes].map(describe).sort().join(' '),
      (hasText || isPainted) && [ground, opacity.toFixed(2)].join(' '),
      hasText && [style.color, style.fontSize, style.fontWeight].join(' '),
      !element.textContent.trim() && 'empty',
      element.id && ids.has(element.id) && 'twice',
      scrolls && 'scrolls',
    ];
    kinds.add(kind.join('|'));
    ids.add(element.id);

    const name = element.getAttribute('data-testid') ?? '';
    const screen = name.startsWith('screen.') ? name : around.screen;
    const ownRole = element.getAttribute('role') ?? element.tagName;
    const isHidden = around.role === 'hidden' || element.ariaHidden === 'true';
    const role = isHidden ? 'hidden' : /^(?:DIV|SPAN|presentation|none)$/.test(ownRole) ? around.role : ownRole;
    for (const child of element.children) visit(child, { screen, role, ground, opacity });
  }

  visit(document.documentElement, { screen: '', role: '', ground: '', opacity: 1 });
  return [...kinds];
}
