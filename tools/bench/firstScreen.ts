import { join } from 'node:path';
import type { Browser } from '@playwright/test';
import type { RunningServer } from '../../localservice/server.ts';
import { addManySets } from '../../localservice/student/samples/manySets.ts';
import { createTestUser } from '../../localservice/testing/testUsers.ts';
import { exportWebApp } from '../lib/webBuild.ts';
import { alternate, printRatio } from './compare.ts';
import { CARD, visit } from './slowPhone.ts';

const ROUNDS = 7;
const FIRST_BUTTON = '[data-testid="screen.Onboarding"] [role="button"]';

export function buildBaseline(folder: string) {
  return exportWebApp(folder, { project: join(import.meta.dirname, 'baseline') });
}

export async function benchFirstScreen(browser: Browser, kestova: RunningServer, baselineOrigin: string) {
  console.log('\nThe start, on a slowed phone: Kestova : a one-screen app on the same stack');
  const { origin, service } = kestova;
  const user = await createTestUser(service);
  addManySets(service.db, user.id, 20);
  const starts = [
    { name: 'First run', until: 'first usable screen', aim: 1.3, awaited: FIRST_BUTTON },
    { name: 'Signed in', until: 'first card', aim: 1.7, awaited: CARD, user },
  ];

  for (const { name, until, aim, ...start } of starts) {
    const medians = await alternate(
      ROUNDS,
      () => visit(browser, { origin, ...start }),
      () => visit(browser, { origin: baselineOrigin, awaited: '[data-testid="greeting"]' }),
    );
    printRatio(`${name}, ${until}`, medians('time'), 'ms', aim);
    printRatio(`${name}, JavaScript before it`, medians('kilobytes'), 'kB', 1.5);
  }
}
