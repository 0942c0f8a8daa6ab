import { act, fireEvent, screen } from '@testing-library/react';
import { SolveChatTab } from '@/features/solve/conversation/SolveChatTab';
import { createConversation } from '@/features/solve/conversation/state/conversation';
import { MCQ, nextReply, nextSolve, result, step } from '@/features/solve/testing/fakeSolves';
import { waitingCall } from '@/service/testing/fakeService';
import * as formattedContent from '@/ui/richText/FormattedContent';
import { control, passTime, queryControl } from '@/ui/testing/renderWithKit';
import { renderWithSheets } from '@/ui/testing/renderWithSheets';

jest.mock('@/service/api');

const LOADING_CARD_GONE_MS = 600;

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

function openPane() {
  const conversation = createConversation(() => {});
  const pane = (isActive: boolean) => (
    <SolveChatTab conversation={conversation} selectedSubject="Math" onSubjectSelect={() => {}} isActive={isActive} />
  );
  const { rerender } = renderWithSheets(pane(true));
  return { conversation, setActive: (isActive: boolean) => rerender(pane(isActive)) };
}

async function say(text: string) {
  fireEvent.change(screen.getByRole('textbox'), { target: { value: text } });
  fireEvent.keyDown(screen.getByRole('textbox'), { key: 'Enter' });
  await passTime(50);
  await passTime(LOADING_CARD_GONE_MS);
}

it('while an answer or a reply streams, finished steps and their formulas are not drawn again', async () => {
  const drawing = jest.spyOn(formattedContent, 'FormattedContent');
  function takeDrawn() {
    const texts = drawing.mock.calls.map(([{ content }]) => content);
    drawing.mockClear();
    return texts;
  }

  openPane();
  const feed = nextSolve();
  feed({ solveId: 's' }, result('It is $4$'), step(1, 'Halve $2x$'));
  await say('2x = 8');
  expect(takeDrawn()).toEqual(['It is $4$', 'Halve $2x$']);

  for (const [event, drawn] of [
    [step(2, 'Check $x$'), ['Check $x$']],
    [step(2, 'Check $x$ again'), ['Check $x$ again']],
    [{ type: 'key_terms', terms: [{ term: 'Halve', definition: 'Divide by two' }] }, []],
    [{ type: 'links_searching' }, []],
  ] satisfies [Parameters<typeof feed>[0], string[]][]) {
    feed(event);
    await passTime(50);
    expect(takeDrawn()).toEqual(drawn);
  }

  feed({ done: true });
  await passTime(50);
  takeDrawn();
  fireEvent.click(control('solve.chat.open_chat_button'));
  const reply = nextReply();
  await say('Why?');
  reply({ content: 'Because' });
  await passTime(50);
  expect(takeDrawn()).toEqual(['Because']);
});

it('an answer that comes at once waits for the loading card to leave', async () => {
  const { conversation } = openPane();
  nextSolve()({ solveId: 's' }, result('Four'), { done: true });
  act(() => conversation.solvePhotos([{ uri: 'photo', uploadedUrl: 'https://files/photo' }], 'Math'));
  await passTime(50);
  expect(screen.queryByText('Four')).toBeNull();
  await passTime(LOADING_CARD_GONE_MS);
  expect(screen.queryByText('Four')).not.toBeNull();
});

it('failed photos offer no "Retry", and bring the plain input back', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const { conversation } = openPane();
  nextSolve()({ error: 'IMAGE_UNPROCESSABLE' });
  act(() => conversation.solvePhotos([{ uri: 'photo', uploadedUrl: 'https://files/photo' }], 'Math'));
  await passTime(50);
  await passTime(LOADING_CARD_GONE_MS);
  expect(screen.getByRole('alert').textContent).toContain("can't be processed");
  expect(queryControl('solve.chat.retry_button')).toBeNull();
  expect(queryControl('solve.chat.send_button')).not.toBeNull();
});

it('practice questions that arrive while the pane is out of sight wait for its return', async () => {
  const { setActive } = openPane();
  nextSolve()({ solveId: 's' }, result('Four'), { done: true });
  await say('2 + 2');
  fireEvent.click(control('solve.chat.practice_quiz_chip'));
  setActive(false);
  waitingCall('solve.generateMcqs').answer({ data: { mcqs: [MCQ] } });
  await passTime(500);
  expect(screen.queryByText(MCQ.question)).toBeNull();

  setActive(true);
  await passTime(500);
  expect(screen.queryByText(MCQ.question)).not.toBeNull();
});

it('offers no practice where nothing was solved', async () => {
  openPane();
  nextSolve()({ solveId: 's' }, result(''), step(1, 'I do not know that'), { done: true });
  await say('Who was Napoleon?');
  expect(screen.queryByText('I do not know that')).not.toBeNull();
  expect(screen.queryByText('Final Answer')).toBeNull();
  expect(queryControl('solve.chat.practice_quiz_chip')).toBeNull();
});

it('says so when there are no practice questions to be had', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  openPane();
  nextSolve()({ solveId: 's' }, result('Four'), { done: true });
  await say('2 + 2');
  fireEvent.click(control('solve.chat.practice_quiz_chip'));
  waitingCall('solve.generateMcqs').answer({ data: { mcqs: [] } });
  await passTime(50);
  expect(screen.getByTestId('notification-banner').textContent).toContain('Failed to load questions');
});
