// The icons' contact sheets and render checks, for all packs or those whose name contains the argument.
import { chromium } from '@playwright/test';
import { ICON_PACKS, type PackName } from '../src/ui/icons/iconMap.ts';
import { findLookalikes, findRenderFaults } from './icons/renderChecks.ts';
import { saveSheet } from './icons/sheets.ts';
import { launchOptions } from './lib/browser.ts';
import { fail } from './lib/commands.ts';
import { ensureChromium } from './lib/installChromium.ts';

const wanted = process.argv[2] ?? '';
const allPacks = Object.keys(ICON_PACKS) as PackName[];
const packs = allPacks.filter((pack) => pack.toLowerCase().includes(wanted.toLowerCase()));
if (!packs.length) fail(`No pack is called "${wanted}". There are: ${allPacks.join(', ')}.`);

await ensureChromium();
const browser = await chromium.launch(launchOptions());
const page = await browser.newPage();
const faults = await findLookalikes(page);
for (const pack of packs) {
  faults.push(...(await findRenderFaults(page, pack)));
  console.log((await saveSheet(page, pack)).join('\n'));
}
await browser.close();
if (faults.length) fail(faults.join('\n'));
