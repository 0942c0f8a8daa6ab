import { join } from 'node:path';
import type { Browser } from '@playwright/test';
import type { RunningServer } from '../../localservice/server.ts';
import { createTestUser } from '../../localservice/testing/testUsers.ts';
import { exportWebApp } from '../lib/webBuild.ts';
import { alternate, printRatio } from './compare.ts';
import { visit } from './slowPhone.ts';

const ROUNDS = 7;

export function buildBaseline(folder: string) {
  return exportWebApp(folder, join(import.meta.dirname, 'baseline'));
}

export async function benchFirstScreen(browser: Browser, kestova: RunningServer, baselineOrigin: string) {
  console.log('\nThe start, on a slowed phone: Kestova : a one-screen app on the same stack');
  const { origin, service } = kestova;
  const starts = {
    'First run': { origin, awaited: '[data-testid="screen.Onboarding"] [role="button"]' },
    'Signed in': {
      origin,
      awaited: '[data-ph-label="library.home.search_button"]',
      user: await createTestUser(service),
    },
  };

  for (const [name, start] of Object.entries(starts)) {
    const medians = await alternate(
      ROUNDS,
      () => visit(browser, start),
      () => visit(browser, { origin: baselineOrigin, awaited: '[data-testid="greeting"]' }),
    );
    printRatio(`${name}, first usable screen`, medians('time'), 'ms', 1.3);
    printRatio(`${name}, JavaScript before it`, medians('kilobytes'), 'kB', 1.5);
  }
}
