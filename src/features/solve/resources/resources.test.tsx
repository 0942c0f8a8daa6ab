/*
 * Checks how links are read, which addresses the in-app browser loads, and how the row of
 * resources behaves when pressed. The first tests call the helpers with tables of input. The later
 * ones render `Resources` inside a real playback provider, press cards by their visible name, and
 * look at the iframe and the active audio source.
 */
import { act, fireEvent, screen } from '@testing-library/react';
import { useEffect } from 'react';
import type { SolveLink } from '@/contract/models/solve';
import { AudioPlaybackProvider, useAudioPlayback } from '@/features/audio/playback/AudioPlaybackProvider';
import { InAppBrowser } from '@/features/solve/resources/InAppBrowser';
import { extractDomain, extractYouTubeId, thumbnailOf } from '@/features/solve/resources/links';
import { Resources } from '@/features/solve/resources/Resources';
import { control, queryControl, renderWithKit } from '@/ui/testing/renderWithKit';

/**
 * Eleven characters, the length the patterns ask for, with both `_` and `-` among them.
 */
const ID = 'aB3_-xYz012';
const frame = () => document.querySelector('iframe');

// The patterns are unanchored and mind case, so a missing scheme is fine but `YouTube.com` is not.
// They take eleven characters and ignore a twelfth; ten are too few. `v` has to be the first
// parameter.
test.each([
  [`https://www.youtube.com/watch?v=${ID}&t=4`, ID],
  [`https://youtu.be/${ID}?si=x`, ID],
  [`m.youtube.com/embed/${ID}`, ID],
  [`https://youtube.com/shorts/${ID}9`, ID],
  [`https://www.youtube.com/watch?t=4&v=${ID}`, undefined],
  [`https://youtu.be/${ID.slice(1)}`, undefined],
  [`https://YouTube.com/watch?v=${ID}`, undefined],
  [`https://www.youtube-nocookie.com/embed/${ID}`, undefined],
])('the video of %s', (url, id) => {
  expect(extractYouTubeId(url)).toBe(id);
});

test.each([
  ['https://WWW.Example.org/a', 'example.org'],
  ['https://en.www.example.org', 'en.www.example.org'],
  ['not an address', 'not an address'],
])('the domain of %s', (url, domain) => {
  expect(extractDomain(url)).toBe(domain);
});

// A link's own thumbnail wins and needs no id. A link of type 'web' gets none, even if its address
// is a video's.
test.each([
  [{ type: 'youtube', url: `https://youtu.be/${ID}` }, `https://img.youtube.com/vi/${ID}/mqdefault.jpg`],
  [{ type: 'youtube', url: 'https://example.org', thumbnail: 'own.jpg' }, 'own.jpg'],
  [{ type: 'web', url: `https://youtu.be/${ID}`, thumbnail: 'own.jpg' }, undefined],
])('the thumbnail of %j', (link, thumbnail) => {
  expect(thumbnailOf({ title: '', ...link })).toBe(thumbnail);
});

// URL parsing trims the leading space and lowers the scheme's case, so the second row is the same
// as the first. A path or plain text doesn't parse at all.
test.each([
  ['javascript:alert(1)', undefined],
  [' JavaScript:alert(1)', undefined],
  ['file:///data/data/app.kestova/secrets', undefined],
  ['data:text/html,<script>alert(1)</script>', undefined],
  ['/api/auth/sign-out', undefined],
  ['plain text', undefined],
  ['https://example.org/a', 'https://example.org/a'],
])('the browser loads only addresses of the web: %s', (url, loaded) => {
  renderWithKit(<InAppBrowser visible url={url} onClose={() => {}} />);
  // An iframe without a source would give an empty string here, so undefined means that no iframe
  // was drawn.
  expect(frame()?.src).toBe(loaded);
  expect(control('solve.in_app_browser.close_button')).toBeTruthy();
});

function showLinks(links: SolveLink[]) {
  let playback: ReturnType<typeof useAudioPlayback>;
  function Listener() {
    const current = useAudioPlayback();
    // Runs after each render to keep the newest value. `void` makes the effect return nothing, as
    // React would take a returned value for a cleanup.
    useEffect(() => void (playback = current));
    return null;
  }
  renderWithKit(
    <AudioPlaybackProvider>
      <Listener />
      <Resources links={links} accentColor="#3B82F6" isSearching={false} />
    </AudioPlaybackProvider>,
  );
  // `playback` is a function, since a plain value would be the one from the first render.
  return { playback: () => playback, press: (name: string) => fireEvent.click(screen.getByRole('button', { name })) };
}

test('a video stops the podcast, gives way to another video, and closes when anything else plays', () => {
  // The second link has no title, so its card is found by its domain and its audio source gets the
  // translated fallback.
  const { playback, press } = showLinks([
    { type: 'youtube', title: 'Fractions', url: `https://youtu.be/${ID}` },
    { type: 'youtube', title: '', url: 'https://youtu.be/00000000000' },
  ]);
  const podcast = {
    type: 'podcast',
    studySetId: 'cells',
    studySetName: 'Cells',
    isPlaying: true,
    position: 0,
    duration: 9,
    onStop: jest.fn(),
    onPause() {},
  } as const;
  act(() => playback().registerAudioSource(podcast));

  press('Fractions');
  expect(podcast.onStop).toHaveBeenCalledTimes(1);
  expect(frame()?.src).toContain(ID);
  press('youtu.be');
  expect(playback().activeSource).toMatchObject({ studySetId: '__solve__', studySetName: 'YouTube Video' });
  press('youtu.be');
  expect([frame(), playback().activeSource]).toEqual([null, null]);

  press('Fractions');
  // Registering the podcast closes the video, and the video's cleanup must not remove the podcast
  // that replaced it.
  act(() => playback().registerAudioSource(podcast));
  expect([frame(), playback().activeSource]).toEqual([null, podcast]);
});

test('a video link without an id opens as a page, kept apart from the app, and can be loaded again', () => {
  const { press } = showLinks([{ type: 'youtube', title: 'Live', url: 'https://www.youtube.com/live/1' }]);
  press('Live');
  expect(frame()?.getAttribute('sandbox')).not.toContain('allow-same-origin');
  fireEvent.load(frame()!);
  expect(screen.queryByTestId('page-loading')).toBeNull();

  // Reloading has to produce a new iframe element, hence the comparison by identity.
  const first = frame();
  fireEvent.click(control('solve.in_app_browser.reload_button'));
  expect(frame()).not.toBe(first);
  expect(screen.getByTestId('page-loading')).toBeTruthy();

  fireEvent.click(control('solve.in_app_browser.close_button'));
  expect(queryControl('solve.in_app_browser.close_button')).toBeNull();
});
