import { fireEvent, screen } from '@testing-library/react';
import { PlaybackControls, type PlaybackControlsProps } from '@/features/audio/controls/PlaybackControls';
import { control, passTime, renderWithKit } from '@/ui/testing/renderWithKit';

const bar = (props: Partial<PlaybackControlsProps>) => (
  <PlaybackControls
    analyticsId="bar"
    currentTime={10_000}
    duration={75 * 60_000}
    isPlaying={false}
    onPlayPause={jest.fn()}
    onSeek={() => true}
    {...props}
  />
);

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('quick skips add up before the player reports, and stop at the ends', async () => {
  const onSeek = jest.fn(() => true);
  renderWithKit(bar({ onSeek }));
  for (const way of ['forward', 'forward', 'back', 'back', 'back', 'forward']) {
    fireEvent.click(control(`bar.skip_${way}_button`));
  }
  expect(onSeek.mock.calls.map((call: unknown[]) => call[0])).toEqual([40_000, 70_000, 40_000, 10_000, 0, 30_000]);
  await passTime(100);
  expect([screen.getByText('0:30'), screen.getByText('-74:30')]).toHaveLength(2);
});

test.each([
  [1, 1.25],
  [2, 0.5],
  [3, 0.5],
])('speed %d is followed by %d', (playbackSpeed, next) => {
  const onPlaybackSpeedChange = jest.fn();
  renderWithKit(bar({ playbackSpeed, onPlaybackSpeedChange }));
  fireEvent.click(screen.getByText(`${playbackSpeed}x`));
  expect(onPlaybackSpeedChange).toHaveBeenCalledWith(next);
});

test('loading blocks play at once, but shows a spinner only when it lasts', async () => {
  const onPlayPause = jest.fn();
  const { rerender } = renderWithKit(bar({ isLoading: true, onPlayPause }));
  await passTime(299);
  fireEvent.click(control('bar.play_pause_button'));
  expect(onPlayPause).not.toHaveBeenCalled();
  expect(screen.queryByTestId('spinner')).toBeNull();
  await passTime(1);
  expect(screen.queryByTestId('spinner')).not.toBeNull();
  rerender(bar({ onPlayPause }));
  expect(screen.queryByTestId('spinner')).toBeNull();
});
