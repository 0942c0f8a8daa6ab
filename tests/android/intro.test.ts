import { phone } from './support/phone';
import { screen, userEvent } from '@testing-library/react-native';
import { storage } from '@/platform/storage/storage';
import { expectScreen, launch, PATIENCE, tap } from './support/app';

const inDeck = (text: string) => screen.findByText(text, { includeHiddenElements: true }, PATIENCE);

test('the intro shows its deck, changes its language, and lets somebody with an account sign in', async () => {
  await storage.set('theme', { id: 'dark' });
  await launch();
  await inDeck('Zorra & Tovik · 8 min');
  expect(phone.buttons).toBe('light');

  await tap('onboarding.intro.language_button');
  await userEvent.paste(await screen.findByRole('searchbox', {}, PATIENCE), 'german');
  await tap('settings.preferences.language_select.option');
  await screen.findByText('Willkommen bei Kestova', {}, PATIENCE);
  await inDeck('Lernkarten');

  await tap('onboarding.intro.sign_in_button');
  await expectScreen('SignIn');
  expect(screen.queryByTestId('screen.Onboarding', { includeHiddenElements: true })).toBeNull();
});
