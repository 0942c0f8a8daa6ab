/*
 * Drives the scroll controller without a view: `strip` builds one with known stops, and the tests
 * feed it offsets, drags and presses. Fake timers stand in for the pauses after which it settles.
 * What it selects and where it scrolls are recorded and compared.
 */
import { getSubjectTheme, SUBJECT_OPTIONS } from '@/features/solve/subjects/subjects';
import { createSubjectScroll, stopsOf } from '@/features/solve/subjects/subjectScroll';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** Nine items of 100 each, so that "Math" is centred at 300, "General" at 400 and "Chemistry" at 500. */
function strip({ isLive = true } = {}) {
  const widths = Object.fromEntries(SUBJECT_OPTIONS.map((subject) => [subject, 100]));
  // The first stop is 150 + 50 - 200 = 0, and each next one lies 100 further.
  const stops = stopsOf(widths, { width: 400, edgeSpace: 150, gap: 0 });
  const selections: string[] = [];
  const scrollTo = jest.fn();
  const scroll = createSubjectScroll();
  // Nothing updates the strip after this, so later selections rest on the controller's own record.
  scroll.update({ stops, selected: 'General', isLive, onSelect: (subject) => selections.push(subject), scrollTo });
  return { scroll, selections, scrollTo, pass: (...offsets: number[]) => offsets.forEach(scroll.scrolled) };
}

it('a slow drag selects each subject that it passes, and halfway settles on the earlier one', () => {
  const { scroll, selections, scrollTo, pass } = strip();
  scroll.dragStarted();
  // 420 is still nearest to "General" at 400, 480 and 510 to "Chemistry" at 500, and 590 to
  // "Language" at 600. 550 is a tie, which goes back to "Chemistry".
  pass(420, 480, 510, 590, 550);
  jest.advanceTimersByTime(1000);
  // The finger is still down, so neither the passing time nor this call may move the strip.
  scroll.recentre();
  expect(scrollTo).not.toHaveBeenCalled();

  scroll.dragEnded(0.1);
  expect(selections).toEqual(['Chemistry', 'Language', 'Chemistry']);
  expect(scrollTo.mock.calls).toEqual([[500, true]]);
});

it('a fling settles when it ends, and a wheel when it rests', () => {
  const { scroll, scrollTo, pass } = strip();
  scroll.dragStarted();
  // At speed 2, above the threshold of 0.2, the strip coasts on and settles at `flingEnded`.
  scroll.dragEnded(-2);
  pass(330, 210);
  scroll.flingEnded();
  // Lets the 400 ms of centring run out; otherwise 290 would count as part of that movement.
  jest.advanceTimersByTime(400);
  pass(290);
  jest.advanceTimersByTime(150);
  expect(scrollTo.mock.calls).toEqual([
    [200, true],
    [300, true],
  ]);
});

it('a strip that has gone selects nothing', () => {
  const { scroll, selections, pass } = strip();
  scroll.stop();
  pass(0);
  expect(selections).toEqual([]);
});

// Each offset during centring renews a wait of at least 150 ms, so steps of 100 ms keep it going
// past the first 400 ms.
it('what passes on the way to a pressed subject is not selected, however long the way takes', () => {
  const { scroll, selections } = strip();
  // Already selected, so this press does nothing.
  scroll.pressed('General');
  scroll.pressed('Economics');
  for (const offset of [450, 500, 550, 600, 700, 800]) {
    jest.advanceTimersByTime(100);
    scroll.scrolled(offset);
  }
  expect(selections).toEqual(['Economics']);
});

it('a strip that is out of sight selects nothing', () => {
  const { selections, pass } = strip({ isLive: false });
  pass(0);
  expect(selections).toEqual([]);
});

// Case is ignored and unknown names get the general icon. 'constructor' is a key that plain
// objects inherit, so a bare lookup would find a function.
it.each([
  ['MATH', 'math'],
  ['english', 'literature'],
  ['', 'general'],
  ['constructor', 'general'],
])('the subject %p has the icon %p', (subject, icon) => {
  expect(getSubjectTheme(subject).icon).toBe(icon);
});
