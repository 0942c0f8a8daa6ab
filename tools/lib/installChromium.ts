import { existsSync } from 'node:fs';
import { findChromium } from './browser.ts';
import { fail, runQuietly } from './commands.ts';

const PACKAGES = ['chromium-headless-shell', 'fonts-roboto-unhinted', 'fonts-noto-color-emoji'];

export async function ensureChromium() {
  if (findChromium()) return;
  if (process.getuid?.() !== 0 || !existsSync('/etc/debian_version')) {
    fail('This needs Chromium. Install it (Debian: sudo apt-get install chromium), or set CHROMIUM to its path.');
  }

  console.log('Installing Chromium …');
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
  for (const args of [['update'], ['install', '--yes', '--no-install-recommends', ...PACKAGES]]) {
    const { ok, output } = await runQuietly('apt-get', args, { env });
    if (!ok) fail(`${output}\nChromium could not be installed.`);
  }
}
