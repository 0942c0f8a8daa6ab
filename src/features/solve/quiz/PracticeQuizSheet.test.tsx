import { fireEvent, screen } from '@testing-library/react';
import type { PracticeMCQ } from '@/features/solve/model';
import { PracticeQuizSheet } from '@/features/solve/quiz/PracticeQuizSheet';
import { isRight, verdictFor } from '@/features/solve/quiz/quizRules';
import { ResultsView } from '@/features/solve/quiz/ResultsView';
import { hapticsManager } from '@/ui/haptics/hapticsManager';
import { control, passTime, queryControl, renderWithKit } from '@/ui/testing/renderWithKit';
import { renderWithSheets } from '@/ui/testing/renderWithSheets';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const mcq = (question: string, ...marks: boolean[]): PracticeMCQ => ({
  question,
  options: marks.map((isCorrect, index) => ({ text: `Option ${index}`, isCorrect })),
  explanation: `Because of ${question}`,
});

const choose = (index: number) => fireEvent.click(screen.getByRole('button', { name: new RegExp(`Option ${index}`) }));
const press = (name: string) => fireEvent.click(control(`solve.practice_quiz.${name}_button`));
const score = () => screen.getByTestId('solve.practice_quiz.score').textContent;

test.each([
  [1, 'Nailed it!'],
  [0.8, 'So close!'],
  [0.79, 'Good try!'],
  [0.5, 'Good try!'],
  [0.49, 'Keep going!'],
])('a share of %d is "%s"', (share, title) => {
  expect(verdictFor(share).title).toBe(title);
});

test.each([
  [[false, true, true], 1, true],
  [[false, true, true], 2, false],
  [[false, false], 0, false],
  [[false, false], null, false],
])('of options marked %j, choice %s scores: %s', (marks, selectedIdx, scores) => {
  expect(isRight(mcq('Q', ...marks), { selectedIdx, showExplanation: false })).toBe(scores);
});

test('a wrong answer is explained, a right one is not, and each opening starts over', async () => {
  const questions = [mcq('one', false, true), mcq('two', true, false)];
  const onClose = jest.fn();
  const sheet = (visible: boolean) => (
    <PracticeQuizSheet visible={visible} questions={visible ? questions : []} onClose={onClose} />
  );
  const { rerender } = renderWithSheets(sheet(false));
  rerender(sheet(true));
  await passTime(0);
  expect(queryControl('solve.practice_quiz.next_button')).toBeNull();

  choose(0);
  choose(1);
  press('show_explanation');
  expect(screen.getByText('Because of one')).toBeTruthy();
  expect(queryControl('solve.practice_quiz.show_explanation_button')).toBeNull();

  press('next');
  press('next');
  await passTime(400);
  expect(screen.getByText('Question 2 of 2')).toBeTruthy();
  choose(0);
  expect(queryControl('solve.practice_quiz.show_explanation_button')).toBeNull();

  fireEvent.click(screen.getByRole('button', { name: 'View Results' }));
  await passTime(120);
  await passTime(2000);
  expect(score()).toBe('1/2');
  press('done');
  expect(onClose).toHaveBeenCalledTimes(1);

  rerender(sheet(false));
  await passTime(500);
  rerender(sheet(true));
  await passTime(0);
  expect(screen.getByText('Question 1 of 2')).toBeTruthy();
  expect(queryControl('solve.practice_quiz.next_button')).toBeNull();
});

test('the score counts up with a tick for each point, and falls silent when it is closed', async () => {
  const ticks = jest.spyOn(hapticsManager, 'impactAsync');
  const successes = jest.spyOn(hapticsManager, 'notificationAsync');
  const results = <ResultsView marks={[true, true, false, true, true]} onClose={() => {}} />;
  const { unmount } = renderWithKit(results);
  await passTime(650);
  expect(score()).toBe('2/5');
  unmount();
  await passTime(2000);
  expect([ticks.mock.calls.length, successes.mock.calls.length]).toEqual([2, 0]);

  renderWithKit(results);
  await passTime(1050);
  expect([score(), successes.mock.calls.length]).toEqual(['4/5', 1]);
});
