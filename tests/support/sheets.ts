import type { Page } from '@playwright/test';
import { FOLDER_COLORS } from '../../src/contract/constants.ts';
import type { App } from './app.ts';

const FOLDER_LIST = '**/api/v2/studysets/folders*';
const NAMES = ['Biology', 'Chemistry', 'Wahrscheinlichkeitsverteilungsfunktionen und mehr', 'History'];

export async function openKitSection(app: App, section: string) {
  await app.open(`/kit/${section}`);
  await app.control('kit.frame.dark_toggle').waitFor();
}

/** Answers the folder list with that many folders, "f0" onward, or with a failure, or never. */
export async function answerFolders(page: Page, answer: number | 'failure' | 'never') {
  await page.route(FOLDER_LIST, async (route) => {
    if (answer === 'never') return;
    if (answer === 'failure')
      return route.fulfill({ status: 400, json: { status: 'error', errorCode: 'BAD_REQUEST' } });
    const folders = Array.from({ length: answer }, (_, index) => ({
      _id: `f${index}`,
      name: NAMES[index] ?? `Term ${index}`,
      color: FOLDER_COLORS[(index * 5 + 1) % FOLDER_COLORS.length],
      studySetCount: index,
    }));
    await route.fulfill({ json: { folders, totalStudySetCount: answer } });
  });
}
