import { fireEvent, screen } from '@testing-library/react';
import { useState } from 'react';
import type { StudySet } from '@/contract/models/studySet';
import { analyticsClient } from '@/core/analytics/client';
import { markFirstScreenDone } from '@/core/firstScreen';
import { StudySetBlock, type StudySetBlockProps } from '@/features/library/card/StudySetBlock';
import { shareText } from '@/platform/otherApps/sharing';
import { buildSettings } from '@/platform/system/buildSettings';
import { fakeService } from '@/service/testing/fakeService';
import { control, passTime, queryControl } from '@/ui/testing/renderWithKit';
import { renderWithSheets } from '@/ui/testing/renderWithSheets';

jest.mock('@/service/api');
jest.mock('@/core/analytics/client', () => ({ analyticsClient: { capture: jest.fn() } }));
jest.mock('@/platform/otherApps/sharing', () => ({ shareText: jest.fn() }));

const service = fakeService.studySets;
const analytics = jest.mocked(analyticsClient!);

const BIOLOGY = {
  _id: 'biology',
  name: 'Biology 101',
  generationStatus: 'completed',
  studyMethods: { flashcards: true, quiz: true },
  progress: { unfamiliar: 1, learning: 2, familiar: 3, mastered: 4 },
} as StudySet;

const host = {
  onRenameClick: jest.fn(),
  onEnterSelectionMode: jest.fn(),
  onEnterMoveMode: jest.fn(),
  onEnterRemoveMode: jest.fn(),
};

function Card({ isMenuOpen: startsOpen = false, ...props }: Partial<StudySetBlockProps>) {
  const [isMenuOpen, setIsMenuOpen] = useState(startsOpen);
  const toggle = (_: string, isOpen: boolean) => setIsMenuOpen(isOpen);
  return <StudySetBlock studySet={BIOLOGY} {...host} {...props} isMenuOpen={isMenuOpen} globalClickHandler={toggle} />;
}

const item = (name: string) => `library.study_set_card_menu.${name}_item`;
const counts = () =>
  screen
    .getByTestId('study-set-card')
    .textContent.match(/\d+(?=[ULFM])/g)
    ?.join(' ');
const unnumbered = { ...BIOLOGY, name: 'Biology' };

// Lets the menu's code come, as it does in the app.
beforeAll(() => markFirstScreenDone());
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  buildSettings.frontendUrl = 'https://kestova.test';
});
afterEach(() => jest.useRealTimers());

test("a set's bars grow only the first time it is shown", () => {
  const studySet = { ...BIOLOGY, _id: 'new' };
  const first = renderWithSheets(<Card studySet={studySet} />);
  expect(screen.getAllByTestId('growing-bar')).toHaveLength(4);
  first.unmount();

  renderWithSheets(<Card studySet={studySet} />);
  expect(screen.queryByTestId('growing-bar')).toBeNull();
});

test('the creating scene is reported once, keeps two tiles in the air and leaves when a method is ready', async () => {
  const making = (quiz: string) => ({ ...BIOLOGY, componentStatus: { flashcards: 'generating', quiz } }) as StudySet;
  const app = renderWithSheets(<Card studySet={making('pending')} />);
  await passTime(50);
  expect(screen.getAllByTestId('floating-tile')).toHaveLength(1);
  expect(queryControl('library.study_set_card.quiz_button')).toBeNull();

  app.rerender(<Card studySet={making('generating')} />);
  await passTime(3 * 1300);
  expect(screen.getAllByTestId('floating-tile')).toHaveLength(2);
  expect(analytics.capture.mock.calls.filter(([event]) => event === 'study_set_generation_viewed')).toHaveLength(1);

  app.rerender(<Card studySet={making('completed')} />);
  await passTime(350);
  expect(screen.queryByTestId('floating-tile')).toBeNull();
  expect(screen.getByRole('button', { name: 'Flashcards · Generating...' }).getAttribute('aria-disabled')).toBe('true');
  expect(screen.getByRole('button', { name: 'Quiz' }).getAttribute('aria-disabled')).toBeNull();
});

test('a recording that is being heard says so, and takes methods meanwhile', async () => {
  const recording = { ...BIOLOGY, studyMethods: {}, progress: undefined, fileType: 'audio' };
  const listening = "We're listening to your recording";
  const app = renderWithSheets(<Card studySet={{ ...recording, generationStatus: 'extracting' } as StudySet} />);
  await passTime(50);
  expect(screen.getByLabelText(listening)).toBeTruthy();
  expect(screen.queryByTestId('floating-tile')).toBeNull();
  expect(control('library.study_set_card.add_methods_button')).toBeTruthy();

  app.rerender(<Card studySet={recording as StudySet} />);
  await passTime(350);
  expect(screen.queryByLabelText(listening)).toBeNull();
});

test('in selection mode a tap selects, and there is no menu', () => {
  const onSelect = jest.fn();
  renderWithSheets(<Card isSelectionMode isSelected onSelect={onSelect} />);
  fireEvent.click(screen.getByRole('checkbox', { name: 'Biology 101', checked: true }));
  expect(onSelect).toHaveBeenCalledWith('biology');
  expect(queryControl('library.study_set_card.more_button')).toBeNull();
});

test.each([
  ['delete', host.onEnterSelectionMode],
  ['folder_submenu', host.onEnterMoveMode],
  ['remove_from_folder', host.onEnterRemoveMode],
])('in a folder, the %s item hands the set to the host and closes the menu', async (name, handler) => {
  renderWithSheets(<Card isMenuOpen currentFolderId="science" />);
  fireEvent.click(control(item(name)));
  expect(handler.mock.calls).toEqual([['biology']]);
  await passTime(200);
  expect(queryControl(item(name))).toBeNull();
});

test('outside a folder, a set without items can be neither removed nor reset', () => {
  renderWithSheets(<Card isMenuOpen studySet={{ ...BIOLOGY, progress: undefined }} />);
  expect(queryControl(item('remove_from_folder'))).toBeNull();
  expect(control(item('reset')).getAttribute('aria-disabled')).toBe('true');
});

test('renaming starts once, when the menu has gone', async () => {
  renderWithSheets(<Card isMenuOpen />);
  fireEvent.click(control(item('rename')));
  await passTime(199);
  expect(host.onRenameClick).not.toHaveBeenCalled();
  await passTime(1);
  expect(host.onRenameClick.mock.calls).toEqual([[BIOLOGY]]);
});

test('a reset shows at once and is taken back when the service refuses it', async () => {
  const logged = jest.spyOn(console, 'error').mockImplementation();
  const answer = Promise.withResolvers<never>();
  service.reset.mockReturnValue(answer.promise);
  const app = renderWithSheets(<Card isMenuOpen studySet={unnumbered} />);
  fireEvent.click(control(item('reset')));
  await passTime(200);
  await passTime(0);

  fireEvent.click(control('sheets.reset_sheet.confirm_button'));
  await passTime(0);
  expect(counts()).toBe('10 0 0 0');

  const refusal = new Error('refused');
  answer.reject(refusal);
  await passTime(100);
  expect(counts()).toBe('1 2 3 4');
  expect(app.routeNames()).toEqual(['MainApp']);
  expect(screen.getAllByText('Failed to reset study set')).not.toHaveLength(0);
  expect(logged).toHaveBeenCalledWith('ERROR - resetting study set', refusal);
});

test.each(['shared', 'dismissed'] as const)('a share outlives its card, and is reported as %s', async (action) => {
  service.createShareLink.mockResolvedValue({ token: 'abc' });
  jest.mocked(shareText).mockResolvedValue(action);
  const app = renderWithSheets(<Card isMenuOpen />);
  fireEvent.click(control(item('share')));
  app.rerender(null);
  await passTime(350);

  expect(shareText).toHaveBeenCalledWith(
    'Check out "Biology 101" on Kestova https://kestova.test/shared/abc',
    undefined,
  );
  expect(analytics.capture.mock.calls).toContainEqual([
    'native_share_completed',
    {
      content: 'study_set',
      study_set_id: 'biology',
      action,
    },
  ]);
});

test('without an address for links, a share asks for no token and is only logged', async () => {
  const logged = jest.spyOn(console, 'error').mockImplementation();
  buildSettings.frontendUrl = undefined;
  renderWithSheets(<Card isMenuOpen />);
  fireEvent.click(control(item('share')));
  await passTime(350);

  expect(service.createShareLink).not.toHaveBeenCalled();
  expect(logged).toHaveBeenCalledWith('ERROR - sharing study set:', expect.any(Error));
});
