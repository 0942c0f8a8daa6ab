import { ICON_PACKS, type PackName } from '../../src/ui/icons/iconMap.ts';
import { findLookalikes, findRenderFaults } from '../../tools/icons/renderChecks.ts';
import { saveSheet } from '../../tools/icons/sheets.ts';
import { expect, test } from '../support/test.ts';

const PACKS = Object.keys(ICON_PACKS) as PackName[];

test.use({ deviceScaleFactor: 1, isMobile: false });

test('every icon keeps to its box and shows on its ground', async ({ page }) => {
  for (const pack of PACKS) expect.soft(await findRenderFaults(page, pack), pack).toEqual([]);
});

test('no two icons look the same at 16', async ({ page }) => {
  expect(await findLookalikes(page)).toEqual([]);
});

test('each pack gets its contact sheet', async ({ page }) => {
  test.slow();
  for (const pack of PACKS) expect(await saveSheet(page, pack), pack).not.toEqual([]);
});
