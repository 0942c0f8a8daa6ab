import type { App } from './app.ts';
import { openStudySet } from './hub.ts';
import { MECHANICS } from './readingSamples.ts';
import { addReadySet } from './studyData.ts';

/** Signs a new user in, and opens a text of their sample set once its formulas are drawn. */
export async function openReading(app: App, tabId: 'notes' | 'tutorLesson') {
  const { id } = await addReadySet(app, await app.signIn(), MECHANICS);
  await openStudySet(app, id, tabId);
  await app.page.getByRole('img', { name: '9.81' }).locator('svg').first().waitFor();
}

/** The document that the browser was asked to print under that name. */
export function printedDocument({ page }: App, fileName: string) {
  return page.locator(`iframe[title="${fileName}"]`).contentFrame();
}
