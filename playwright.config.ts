import { join } from 'node:path';
import { defineConfig } from '@playwright/test';
import { DEVICES } from './tests/support/devices.ts';
import { screenForms } from './tests/support/forms.ts';
import { launchOptions } from './tools/lib/browser.ts';
import { LOCAL } from './tools/lib/folders.ts';

const screenProjects = Object.entries(screenForms()).map(([form, use]) => ({
  name: `screens ${form}`,
  testDir: 'tests/screens',
  testMatch: '*.screens.ts',
  use,
}));

export default defineConfig({
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  workers: '100%',
  timeout: 120_000,
  expect: { timeout: 15_000 },
  reporter: 'list',
  globalSetup: './tests/support/globalSetup.ts',
  outputDir: join(LOCAL, 'journeys'),
  use: { locale: 'en-US', screenshot: 'only-on-failure', actionTimeout: 20_000, launchOptions: launchOptions() },
  projects: [
    { name: 'journeys', testDir: 'tests/journeys', testMatch: '*.journey.ts', use: DEVICES.phone },
    ...screenProjects,
  ],
});
