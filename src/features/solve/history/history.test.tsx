import { act, fireEvent, screen } from '@testing-library/react';
import type { SolveHistoryRecord } from '@/contract/models/solve';
import { getItemTitle, groupByTimePeriod } from '@/features/solve/history/historyRules';
import { SolveHistorySidebar } from '@/features/solve/history/SolveHistorySidebar';
import { ApiError } from '@/service/errors';
import { sent, waitingCall } from '@/service/testing/fakeService';
import { useSidePanelMotion } from '@/ui/panels/useSidePanelMotion';
import { control, passTime, queryControl } from '@/ui/testing/renderWithKit';
import { renderWithSheets } from '@/ui/testing/renderWithSheets';

jest.mock('@/service/api');

const DAY = 86_400_000;
const MIDNIGHT = new Date(2026, 4, 20).getTime();
const LABELS = { today: 'today', yesterday: 'yesterday', week: 'week', month: 'month', older: 'older' };

beforeEach(() => jest.useFakeTimers({ now: MIDNIGHT + DAY / 2 }));
afterEach(() => jest.useRealTimers());

const solve = (title: string, age = 0): SolveHistoryRecord => ({
  _id: title,
  title,
  updatedAt: new Date(MIDNIGHT - age).toISOString(),
});

test.each([
  [-9 * DAY, 'today'],
  [0, 'today'],
  [1, 'yesterday'],
  [DAY, 'yesterday'],
  [DAY + 1, 'week'],
  [7 * DAY, 'week'],
  [30 * DAY, 'month'],
  [30 * DAY + 1, 'older'],
])('a solve from %i ms before midnight is listed under %s', (age, title) => {
  expect(groupByTimePeriod([solve('A', age)], LABELS)).toMatchObject([{ title }]);
});

test('a record without a date is old, and one without a title goes by what else it has', () => {
  const record = { _id: 'a', updatedAt: 'soon', title: '', questionText: 'Question' };
  expect(groupByTimePeriod([record], LABELS)).toMatchObject([{ title: 'older' }]);
  expect(getItemTitle(record)).toBe('Question');
  expect(getItemTitle({ ...record, structuredSolution: { answers: [{ finalAnswer: '4', solvingSteps: [] }] } })).toBe(
    '4',
  );
});

const host = { onHistoryItemSelect: jest.fn(), onHistoryItemDeleted: jest.fn() };

function Drawer({ newSolveItem = null }: { newSolveItem?: SolveHistoryRecord | null }) {
  const motion = useSidePanelMotion();
  return (
    <>
      <button onClick={() => motion.open()}>Open</button>
      <SolveHistorySidebar motion={motion} selectedSolveId={null} newSolveItem={newSolveItem} {...host} />
    </>
  );
}

const rows = () =>
  [...document.querySelectorAll('[data-ph-label="solve.history_sidebar.solve_item"]')].map(
    ({ textContent }) => textContent,
  );

async function showDrawer(solveHistory: SolveHistoryRecord[]) {
  const view = renderWithSheets(<Drawer />);
  waitingCall('solve.history').answer({ data: { solveHistory } });
  await passTime(0);
  return view;
}

test('a finished solve moves to the top, and a tapped one is handed on once the drawer has closed', async () => {
  const { rerender } = await showDrawer([solve('A', 1), solve('B', 2)]);
  const renewed = { ...solve('B'), title: 'B again' };
  rerender(<Drawer newSolveItem={renewed} />);
  expect(rows()).toEqual(['B again', 'A']);
  expect(sent('solve.history')).toEqual([{ limit: 50 }]);

  fireEvent.click(screen.getByText('B again'));
  await passTime(1000);
  expect(host.onHistoryItemSelect).toHaveBeenCalledWith(renewed);
});

test('a solve that the service finished by itself is there when the drawer opens, and a deleted one stays away', async () => {
  await showDrawer([solve('A', 1)]);
  fireEvent.contextMenu(screen.getByText('A'));
  fireEvent.click(control('solve.history_sidebar.delete_button'));
  fireEvent.click(screen.getByText('Open'));
  await passTime(1000);
  waitingCall('solve.history').answer({ data: { solveHistory: [solve('Left'), solve('A', 1)] } });
  await passTime(0);
  expect(rows()).toEqual(['Left']);
});

test('a list that could not be read is tried again when the drawer opens, and on request', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  renderWithSheets(<Drawer />);
  act(() => waitingCall('solve.history').fail(new Error('Offline')));
  await passTime(0);
  fireEvent.click(screen.getByText('Open'));
  await passTime(1000);
  act(() => waitingCall('solve.history').fail(new Error('Offline')));
  await passTime(0);
  expect(screen.queryByText('No Solve History')).toBeNull();

  fireEvent.click(screen.getByText('Retry'));
  waitingCall('solve.history').answer({ data: { solveHistory: [solve('A')] } });
  await passTime(0);
  expect(rows()).toEqual(['A']);
});

test.each([
  ['comes back in its place when the service is out of reach', new Error('Offline'), ['A', 'B', 'C']],
  ['stays away when it was gone already', new ApiError({ status: 404, code: 'SOLVE_NOT_FOUND' }), ['A', 'C']],
])('a deleted solve %s', async (_, failure, left) => {
  await showDrawer([solve('A', 1), solve('B', 2), solve('C', 3)]);
  fireEvent.contextMenu(screen.getByText('B'));
  fireEvent.click(control('solve.history_sidebar.delete_button'));
  fireEvent.click(control('solve.history_sidebar.delete_button'));
  expect(rows()).toEqual(['A', 'C']);
  expect(host.onHistoryItemDeleted).toHaveBeenCalledWith('B');
  expect(sent('solve.remove')).toEqual([{ solveId: 'B' }]);

  waitingCall('solve.remove').fail(failure);
  await passTime(200);
  expect(rows()).toEqual(left);
  expect(queryControl('solve.history_sidebar.delete_button')).toBeNull();
});
