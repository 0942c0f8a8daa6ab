import { act, screen } from '@testing-library/react';
import { Profiler } from 'react';
import { setLanguage } from '@/core/localisation/language';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import { StudySetDeck } from '@/features/onboarding/intro/deck/StudySetDeck';
import { passTime } from '@/ui/testing/renderWithKit';
import { renderWithSheets } from '@/ui/testing/renderWithSheets';

const CARDS = ['flashcards', 'quiz', 'notes', 'podcast'];
const inFront = () => CARDS.find((card) => screen.getByTestId(`deck-card-${card}`).style.zIndex === '40');
const picture = () => screen.getByTestId('study-set-deck').innerHTML;

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  act(() => setLanguage('en', {}));
  jest.useRealTimers();
});

test('the cards take turns for ever, without a single render', async () => {
  const onRender = jest.fn();
  renderWithSheets(
    <Profiler id="deck" onRender={onRender}>
      <StudySetDeck />
    </Profiler>,
  );
  await passTime(1000);
  onRender.mockClear();

  for (const card of [...CARDS, 'flashcards', 'quiz']) {
    expect(inFront()).toBe(card);
    await passTime(2500);
  }
  expect(onRender).not.toHaveBeenCalled();
});

test('a covered deck stands still, and goes on from there, also in another language', async () => {
  renderWithSheets(<StudySetDeck />);
  await passTime(3500);

  act(() => rootNavigationRef.navigate('Settings'));
  await passTime(100);
  const covered = picture();
  await passTime(4000);
  expect(picture()).toBe(covered);

  act(() => setLanguage('de', { Notes: 'Notizen' }));
  act(() => rootNavigationRef.goBack());
  await passTime(100);
  expect(inFront()).toBe('quiz');
  expect(picture()).toContain('Notizen');
  for (const card of ['notes', 'podcast', 'flashcards', 'quiz', 'notes']) {
    await passTime(2500);
    expect(inFront()).toBe(card);
  }
});
