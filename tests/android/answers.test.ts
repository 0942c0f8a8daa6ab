import { phone } from './support/phone';
import { act, fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import type { WebViewProps } from 'react-native-webview';
import { api } from '@/service/api';
import { control, createUser, launchAs, PATIENCE, see, tap } from './support/app';
import './support/otherApps';

test('a student reads on about a solved question, practises, and deletes it', async () => {
  const complaints = jest.spyOn(console, 'error');
  const user = await createUser();
  await launchAs(user);
  await fireEvent.press(await screen.findByRole('tab', { name: 'Solve' }, PATIENCE));
  await tap('solve.header.chat_tab');
  const input = await screen.findByPlaceholderText('Type a message...', {}, PATIENCE);
  await fireEvent.changeText(input, '2x + 3 = 11');
  await fireEvent(input, 'submitEditing');
  await control('solve.chat.practice_quiz_chip');

  await tap('solve.response.link_card');
  await see('en.wikipedia.org');
  const page = screen.container.queryAll(({ type }) => type === 'WebView')[0]!.props as WebViewProps;
  await act(() => page.onNavigationStateChange?.({ url: 'https://www.example.org/next', canGoBack: true } as never));
  await see('example.org');
  await tap('solve.in_app_browser.back_button');
  await tap('solve.in_app_browser.reload_button');
  expect(phone.browsed).toEqual(['back', 'reload']);
  await tap('solve.in_app_browser.close_button');

  await tap('solve.chat.practice_quiz_chip');
  for (const number of [1, 2, 3, 4, 5]) {
    await see(`Question ${number} of 5`);
    await tap('solve.practice_question.answer_option');
    await tap('solve.practice_quiz.next_button');
  }
  await tap('solve.practice_quiz.done_button');

  await fireEvent(await control('solve.header.history_button'), 'click', { nativeEvent: {} });
  await see('Today');
  await userEvent.longPress(await control('solve.history_sidebar.solve_item'));
  await tap('solve.history_sidebar.delete_button');
  await see('No Solve History');
  await waitFor(async () => expect((await api.solve.history({})).data.solveHistory).toEqual([]), PATIENCE);
  expect(complaints.mock.calls).toEqual([]);
});
