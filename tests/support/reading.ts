import type { App } from './app.ts';
import { MECHANICS } from './readingSamples.ts';
import { addReadySet } from './studyData.ts';

type Fiber = { return: Fiber; memoizedProps?: { navigation?: { push?: (route: string, params: object) => void } } };

/** No control leads to the "Notes" route, so this asks the navigator that draws the home screen. */
export async function openNotesRoute(app: App) {
  const { id, name } = await addReadySet(app, await app.signIn(), MECHANICS);
  await app.open();
  await app.page.getByTestId('screen.MainApp').evaluate(
    (screen, studySetData) => {
      let fiber = Object.entries(screen).find(([key]) => key.startsWith('__reactFiber'))?.[1] as Fiber;
      while (!fiber.memoizedProps?.navigation?.push) fiber = fiber.return;
      fiber.memoizedProps.navigation.push('Notes', { studySetData });
    },
    { _id: id, name },
  );
  await app.page
    .getByRole('img', { name: String.raw`\begin{aligned}` })
    .locator('svg')
    .first()
    .waitFor();
}

/** The document that the browser was last asked to print. */
export function printedDocument({ page }: App) {
  return page.locator('iframe[title$=".pdf"]').last().contentFrame();
}
