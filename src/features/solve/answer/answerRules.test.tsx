/*
 * Checks by their numbers how far the conversation scrolls to an open card and what the loading
 * card says at a given moment, both without rendering, then mounts the loading card on fake timers
 * to check its exit.
 */
import { screen } from '@testing-library/react';
import { loadingFrames } from '@/features/solve/answer/loadingTimeline';
import { offsetToShow } from '@/features/solve/answer/scrollIntoView';
import { SolveLoadingView } from '@/features/solve/answer/SolveLoadingView';
import { passTime, renderWithKit } from '@/ui/testing/renderWithKit';

afterEach(() => jest.useRealTimers());

// The view shows 300 to 1100, of which 385 to 940 is clear. A card from 900 to 1000 hangs over by
// 60, so 300 + 60 + 16 = 376. The tall one would need 876, but is held at 600 - 85 - 16 = 499 to
// keep its start in view.
test.each([
  ['inside the band', { top: 385, height: 100 }, null],
  ['under the header', { top: 350, height: 100 }, 249],
  ['at the very start', { top: 20, height: 100 }, 0],
  ['behind the controls', { top: 900, height: 100 }, 376],
  ['taller than the band', { top: 600, height: 900 }, 499],
])('an open card %s', (_, card, offset) => {
  expect(offsetToShow(card, { top: 300, height: 800 })).toBe(offset);
});

/**
 * A frame holds up to, but not at, its end: at 315, after nine letters of 35 ms, the tenth is
 * there.
 */
function frameAt(time: number) {
  let elapsed = 0;
  for (const frame of loadingFrames('Kestova AI', ['Working on it', 'Almost there'])) {
    elapsed += frame.lasts;
    if (elapsed > time) return frame;
  }
}

// The title takes 10 · 35 + 200 = 550. The first line, of 13 letters, takes 12 · 35 + 2035 = 2455
// to type and read, 12 · 20 = 240 to erase and 420 to rest, 3115 in all; the second, of 12, takes
// 3060.
test.each([
  [0, { title: 'K', isTitleDone: false }],
  [315, { title: 'Kestova AI', isTitleDone: false }],
  [350, { isTitleDone: true }],
  [550, { status: 'W' }],
  [550 + 2454, { status: 'Working on it' }],
  [550 + 2455, { status: 'Working on i' }],
  [550 + 2695, { status: '' }],
  [550 + 3115, { status: 'A' }],
  [550 + 3115 + 3060, { status: 'W' }],
])('the loading card after %i ms', (time, frame) => {
  expect(frameAt(time)).toMatchObject(frame);
});

// The first line is complete from 970 to 3005. Each render passes a new callback, which must
// neither restart the typing nor repeat the report.
test('the loading card types on while its props change, and reports its exit once', async () => {
  jest.useFakeTimers();
  const onExitComplete = jest.fn();
  const card = (exiting: boolean) => (
    <SolveLoadingView accentColor="#3B82F6" exiting={exiting} onExitComplete={() => void onExitComplete()} />
  );
  const { rerender } = renderWithKit(card(false));
  await passTime(1100);
  rerender(card(true));
  await passTime(299);
  expect(screen.getByText('Working on it')).toBeTruthy();
  expect(onExitComplete).not.toHaveBeenCalled();

  rerender(card(true));
  await passTime(1000);
  expect(onExitComplete).toHaveBeenCalledTimes(1);
});
