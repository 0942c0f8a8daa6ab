import { dropUnsentTextsOfOthers, keepUnsentText, keepUnsentTextOnDevice, unsentText } from '@/core/unsentTexts';

test('a text stays for its user alone, also for one who comes back without a sign-out between', () => {
  dropUnsentTextsOfOthers('ben');
  dropUnsentTextsOfOthers('ada');
  keepUnsentText('chat', 'What is osmosis?');

  dropUnsentTextsOfOthers('ada');
  expect(unsentText('chat')).toBe('What is osmosis?');
  dropUnsentTextsOfOthers('ben');
  expect(unsentText('chat')).toBeUndefined();
});

const settle = () => new Promise((resolve) => setTimeout(resolve));

/** What that user finds once the app has been ended and started again. */
async function restartFor(userId: string) {
  await settle();
  let texts!: typeof import('@/core/unsentTexts');
  jest.isolateModules(() => (texts = jest.requireActual('@/core/unsentTexts')));
  texts.dropUnsentTextsOfOthers(userId);
  await settle();
  return (place: string) => texts.unsentText(place);
}

test('the newest texts that are kept on the device outlast the app, for their user alone', async () => {
  dropUnsentTextsOfOthers('ada');
  for (let each = 0; each < 30; each++) keepUnsentTextOnDevice(`answer ${each}`, 'Half');
  await settle();
  keepUnsentTextOnDevice('answer 28', 'Half an ess');
  keepUnsentTextOnDevice('answer 28', 'Half an essay');
  keepUnsentTextOnDevice('answer 29', '');

  const found = await restartFor('ada');
  expect(['answer 0', 'answer 27', 'answer 28', 'answer 29'].map(found)).toEqual([
    undefined,
    'Half',
    'Half an essay',
    undefined,
  ]);
  expect((await restartFor('ben'))('answer 28')).toBeUndefined();
  expect(localStorage).toHaveLength(0);
});
