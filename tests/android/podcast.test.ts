import './support/phone';
import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { shareAsync } from 'expo-sharing';
import { addSetFromText } from '../support/jobs.ts';
import { control, createUser, launchAs, PATIENCE, service, tap } from './support/app';
import { sound } from './support/players';

jest.mock('expo-sharing', () => ({
  isAvailableAsync: () => Promise.resolve(true),
  shareAsync: jest.fn(() => Promise.resolve()),
}));
jest.mock('expo-file-system/legacy', () => ({
  cacheDirectory: 'file:///cache/',
  makeDirectoryAsync: () => Promise.resolve(),
  downloadAsync: (url: string) => fetch(url, { method: 'HEAD' }),
  deleteAsync: () => Promise.resolve(),
}));

test('a student listens to a podcast, shares it, and finds back to it by its card', async () => {
  const complaints = jest.spyOn(console, 'error');
  const user = await createUser();
  await addSetFromText(service, user, { name: 'Statistics', methods: ['podcast'] });
  await launchAs(user);

  await userEvent.press(await screen.findByLabelText('Statistics', {}, PATIENCE));
  await screen.findByText(/I'm Zorra/, {}, PATIENCE);
  await tap('podcast.player.play_pause_button');
  await waitFor(() => expect(sound.played).toEqual([expect.stringMatching(/\/podcasts\/.*\.mp3\?expires=/)]), PATIENCE);
  const artworkUrl = expect.stringMatching('^file:') as string;
  expect(sound.lockScreen).toMatchObject({ title: 'Statistics', artist: 'Kestova AI', artworkUrl });
  expect(sound.mode).toMatchObject({ shouldPlayInBackground: true });

  await tap('podcast.player.share_button');
  await waitFor(() => expect(shareAsync).toHaveBeenCalled(), PATIENCE);
  expect(shareAsync).toHaveBeenCalledWith(
    expect.stringContaining(encodeURIComponent('Kestova AI - Statistics.mp3')),
    expect.objectContaining({ mimeType: 'audio/mpeg' }),
  );

  await userEvent.press(screen.getByRole('button', { name: 'Back' }));
  await tap('app.now_playing_card.play_pause_button');
  await waitFor(() => expect(sound.mode?.interruptionMode).toBe('mixWithOthers'), PATIENCE);
  await tap('app.now_playing_card.play_pause_button');
  await waitFor(() => expect(sound.mode?.interruptionMode).toBe('duckOthers'), PATIENCE);
  await userEvent.press(await screen.findByRole('button', { name: /^Now playing: Statistics/ }, PATIENCE));
  await control('podcast.player.play_pause_button');
  await screen.findByRole('switch', { checked: true }, PATIENCE);
  await tap('podcast.player.play_pause_button');
  await waitFor(() => expect(sound.mode?.interruptionMode).toBe('mixWithOthers'), PATIENCE);

  expect(complaints).not.toHaveBeenCalled();
});
