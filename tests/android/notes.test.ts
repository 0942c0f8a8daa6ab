import './support/phone';
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import type { StudySet } from '@/contract/models/studySet';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import { control, createUser, expectScreen, launchAs, PATIENCE, service, tap } from './support/app';

const mockCopy = jest.fn(() => Promise.resolve(true));
const mockPrint = jest.fn((_page: { html: string }) => Promise.resolve({ uri: 'file:///printed.pdf' }));
const mockShare = jest.fn(() => Promise.resolve());

jest.mock('expo-clipboard', () => ({ setStringAsync: mockCopy }));
jest.mock('expo-print', () => ({ printToFileAsync: mockPrint }));
jest.mock('expo-sharing', () => ({
  ...jest.requireActual<object>('expo-sharing'),
  isAvailableAsync: () => Promise.resolve(true),
  shareAsync: mockShare,
}));
jest.mock('expo-file-system/legacy', () => ({
  cacheDirectory: 'file:///cache/',
  makeDirectoryAsync: () => Promise.resolve(),
  moveAsync: () => Promise.resolve(),
  deleteAsync: () => Promise.resolve(),
}));

const content = String.raw`**Power** costs $20 or $30: $P = U \cdot I = \frac{U^2}{R} = I^2 R = \text{работа} / t$`;

test('a student reads the notes, enlarges and copies them, and shares them as a PDF', async () => {
  const complaints = jest.spyOn(console, 'error');
  const user = await createUser();
  const notes = { content, keypoints: ['Power'] };
  const added = await service.testSwitch('study/set', { userId: user.id, name: 'Circuits', notes });
  const { id, name } = (await added.json()) as { id: string; name: string };

  await launchAs(user);
  await control('library.study_set_card.more_button');

  await act(() => rootNavigationRef.navigate('Notes', { studySetData: { _id: id, name } as StudySet }));
  const page = await expectScreen('Notes');
  await waitFor(() => expect(page.queryAll(({ type }) => type === 'RNSVGText')).toHaveLength(1), PATIENCE);
  await userEvent.press(screen.getByLabelText('Increase text size'));
  await waitFor(() => expect(screen.getByText(/costs \$20 or \$30/)).toHaveStyle({ fontSize: 17 }), PATIENCE);

  await tap('notes.content.copy_button');
  await screen.findByText('Message copied to clipboard.', {}, PATIENCE);
  expect(mockCopy).toHaveBeenCalledWith(content);

  await tap('notes.header.download_pdf_button');
  await waitFor(() => expect(mockShare).toHaveBeenCalled(), PATIENCE);
  expect(mockShare).toHaveBeenCalledWith(
    expect.stringMatching(/\/Kestova%20AI%20-%20Circuits\.pdf$/),
    expect.objectContaining({ mimeType: 'application/pdf', dialogTitle: 'Share "Circuits" Notes' }),
  );
  expect(mockPrint.mock.lastCall?.[0].html).toMatch(/#59a8fb">Power<.+class="math-inline"><svg/);
  expect(complaints).not.toHaveBeenCalled();
});
