import { storedSetting } from '@/core/storedSetting';
import { storage } from '@/platform/storage/storage';

test.each([
  ['the stored value holds once it is read', undefined, false],
  ['a choice made before that outranks it', true, true],
])('%s', async (_, choice, expected) => {
  const read = Promise.resolve(false);
  jest.spyOn(storage, 'get').mockReturnValue(read);
  const setting = storedSetting('kestova-sound-enabled', true, { load: 'Not read', save: 'Not saved' });
  expect(setting.get()).toBe(true);

  if (choice !== undefined) void setting.set(choice);
  await read;
  expect(setting.get()).toBe(expected);
});
