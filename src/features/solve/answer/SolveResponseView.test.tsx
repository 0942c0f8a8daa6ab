/*
 * Renders the solve view inside sheets and walks it as a parent would, by calling the operations
 * on the navigation state that it reports. `show` records states and focus reports, so the tests
 * check what the parent is told as well as what is on screen. Rich text is drawn by the real
 * component and logged on the way, formulas are logged but not typeset, and the keyboard is an
 * object that a test can switch. Timers are fake, and `passTime` moves them on.
 */
import { act, fireEvent, screen } from '@testing-library/react';
import type { SolveAnswer } from '@/contract/models/solve';
import { SolveResponseView, type SolveResponseViewProps } from '@/features/solve/answer/SolveResponseView';
import type { StepNavState } from '@/features/solve/model';
import { dismissKeyboard } from '@/platform/input/keyboard';
import type { FormattedContentProps } from '@/ui/richText/FormattedContent';
import { control, passTime, queryControl } from '@/ui/testing/renderWithKit';
import { renderWithSheets } from '@/ui/testing/renderWithSheets';

/** Each text and formula that was drawn, as often as it was. */
const mockDrawn: string[] = [];
/**
 * The `mock` prefix lets the factories below refer to it, though Jest moves them above the
 * imports.
 */
const mockKeyboard = { isShown: false, height: 0 };

jest.mock('@/ui/richText/FormattedContent', () => {
  // Loaded in here because a hoisted factory can't use the file's imports.
  const { createElement } = jest.requireActual<typeof import('react')>('react');
  const real = jest.requireActual<typeof import('@/ui/richText/FormattedContent')>('@/ui/richText/FormattedContent');
  return {
    FormattedContent(props: FormattedContentProps) {
      mockDrawn.push(props.content);
      return createElement(real.FormattedContent, props);
    },
  };
});
jest.mock('@/ui/richText/math/useFormula', () => ({
  useFormula(tex: string) {
    mockDrawn.push(tex);
    return 'unavailable';
  },
}));
jest.mock('@/platform/input/keyboard', () => ({
  useKeyboard: () => ({ ...mockKeyboard }),
  dismissKeyboard: jest.fn(),
}));

beforeEach(() => {
  jest.useFakeTimers();
  mockKeyboard.isShown = false;
});
afterEach(() => jest.useRealTimers());

/**
 * `answer('Four', 'Subtract')` has one step, number 1, explained by 'Why: Subtract', the prefix by
 * which `openStep` finds it.
 */
const answer = (finalAnswer: string, ...titles: string[]): SolveAnswer => ({
  finalAnswer,
  solvingSteps: titles.map((title, index) => ({ step: index + 1, title, explanation: `Why: ${title}` })),
});

function show(answers: SolveAnswer[], props: Partial<SolveResponseViewProps> = {}) {
  const states: StepNavState[] = [];
  const focusReports: boolean[] = [];
  // `more` overrides the first props for one update and isn't kept, so a flag that should stay on
  // is passed again with the next.
  const view = (answers: SolveAnswer[], more: Partial<SolveResponseViewProps>) => (
    <SolveResponseView
      response={{ answers, links: [], keywords: [{ term: 'coefficient', definition: 'The number before a letter.' }] }}
      accentColor="#3B82F6"
      onStepNavChange={(state) => states.push(state)}
      onStepFocusChange={(focused) => focusReports.push(focused)}
      {...props}
      {...more}
    />
  );
  const { rerender, routeNames } = renderWithSheets(view(answers, {}));

  return {
    states,
    focusReports,
    routeNames,
    nav: () => states.at(-1)!,
    // Taken from the newest state, and wrapped in `act` so that the state which follows is
    // recorded before the next line reads it.
    walk: (operation: 'startSteps' | 'goNext' | 'goBack' | 'dismiss' | 'goToNextQuestion') =>
      act(() => void states.at(-1)![operation]()),
    update: (next: SolveAnswer[], more: Partial<SolveResponseViewProps> = {}) => rerender(view(next, more)),
    remove: () => rerender(null),
  };
}

/**
 * Explanations are drawn in open cards alone, and the query throws on two matches, so each use
 * also checks that no second step is open.
 */
const openStep = () => screen.queryByText(/^Why: /)?.textContent;

test('the steps are walked one at a time, to the closing card and out again', () => {
  const { nav, walk, focusReports } = show([answer('Four', 'Subtract', 'Divide')]);
  expect(nav()).toMatchObject({ focused: false, currentStep: null, totalSteps: 3, canGoNext: false });

  walk('startSteps');
  expect(openStep()).toBe('Why: Subtract');
  walk('goNext');
  expect(openStep()).toBe('Why: Divide');
  walk('goNext');
  // Counted from 0: the steps are 0 and 1, the closing card is 2.
  expect(nav()).toMatchObject({ currentStep: 2, canGoNext: false, canGoBack: true, hasNextQuestion: false });
  expect(control('solve.step_viewer.solution_card').textContent).toBe('Final AnswerFour');

  walk('dismiss');
  expect(focusReports.at(-1)).toBe(false);
  walk('startSteps');
  // Going back from the first card leaves the walk.
  walk('goBack');
  expect(nav().focused).toBe(false);
});

test('the focus stops at the last card that is drawn, and goes when the view does', () => {
  const { nav, walk, focusReports, remove } = show([answer('Four', 'Subtract')], { isStreaming: true });
  walk('startSteps');
  // While streaming without `showFinalAnswer` there is no closing card, so the one step is also
  // the last card.
  expect(nav()).toMatchObject({ currentStep: 0, canGoNext: false });
  remove();
  expect(focusReports).toEqual([true, false]);
});

test('the focus is handed from one question to the next without ever being lost', async () => {
  const { nav, walk, states, focusReports } = show([answer('One', 'First'), answer('Two', 'Second')]);
  expect(screen.getAllByRole('heading', { name: /^Question/ }).map(({ textContent }) => textContent)).toEqual([
    'Question 1 of 2',
    'Question 2 of 2',
  ]);
  walk('startSteps');
  walk('goNext');
  expect(nav().hasNextQuestion).toBe(true);

  walk('goToNextQuestion');
  await passTime(100);
  expect(openStep()).toBe('Why: Second');
  walk('goNext');
  expect(nav()).toMatchObject({ canGoNext: false, hasNextQuestion: false });

  // Starting again from the last question goes to the first card of the first.
  walk('startSteps');
  await passTime(100);
  expect(openStep()).toBe('Why: First');
  // The first state is from before the walk, when nothing had the focus.
  expect(states.slice(1).map(({ focused }) => focused)).not.toContain(false);
  expect(focusReports).not.toContain(false);
});

test('with the keyboard up, a tap on a card only puts the keyboard away', () => {
  mockKeyboard.isShown = true;
  show([answer('Four', 'Subtract')]);
  fireEvent.click(control('solve.step_viewer.step_card'));
  expect(dismissKeyboard).toHaveBeenCalled();
  expect(openStep()).toBeUndefined();
});

test('a key term is marked in the open card alone, and opens its definition', async () => {
  const { routeNames } = show([answer('Four', 'Divide by the coefficient')]);
  expect(screen.queryByRole('link')).toBeNull();
  fireEvent.click(control('solve.step_viewer.step_card'));
  // The link lies inside the pressable card, and its press must not close that card; the last
  // check covers this.
  fireEvent.click(screen.getByRole('link', { name: 'coefficient' }));
  await passTime(0);

  expect(routeNames()).toContain('NativeSheet');
  expect(screen.getByText('The number before a letter.')).toBeTruthy();
  expect(openStep()).toBeDefined();
});

test('a streamed answer gets its closing card when the service has moved on, and says so once', () => {
  const onStepsComplete = jest.fn();
  const { update } = show([answer('Four', 'Subtract')], { isStreaming: true, isSearchingLinks: true, onStepsComplete });
  expect(queryControl('solve.step_viewer.solution_card')).toBeNull();
  expect(screen.queryByText('Searching for resources...')).toBeNull();

  update([answer('Four', 'Subtract')], { showFinalAnswer: true });
  // One more step after the closing card must not make the completion fire again.
  update([answer('Four', 'Subtract', 'Check')], { showFinalAnswer: true, showResources: true });
  expect(onStepsComplete).toHaveBeenCalledTimes(1);
  expect(screen.getByText('Searching for resources...')).toBeTruthy();
});

test('while an answer streams, finished steps and their formulas are not drawn again', () => {
  const titles = ['Start from $2x + 3 = 11$', '$2x = 8$', 'Divide by $2$'];
  const soFar = (count: number) => [answer('$x = 4$', ...titles.slice(0, count))];
  const { update } = show(soFar(2), { isStreaming: true });
  expect(mockDrawn).toEqual(expect.arrayContaining(['x = 4', '2x + 3 = 11', '2x = 8']));

  // Emptied in place, since the mocks push to this very array.
  mockDrawn.length = 0;
  update(soFar(3));
  update(soFar(3), { showFinalAnswer: true });
  // The third title and its formula. The closing card adds nothing, as its heading is plain text
  // and its content isn't drawn until it opens.
  expect(mockDrawn).toEqual(['Divide by $2$', '2']);
});
