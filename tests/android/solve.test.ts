import './support/phone';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { api } from '@/service/api';
import { photoFile } from '../../localservice/testing/testFiles.ts';
import { AFTER, holdSolves, releaseSolves } from '../support/solves.ts';
import { control, createUser, expectScreen, launchAs, PATIENCE, see, service, tap } from './support/app';
import { camera } from './support/camera';
import { otherApps } from './support/otherApps';

const pressSolveTab = async () => fireEvent.press(await screen.findByRole('tab', { name: 'Solve' }, PATIENCE));

test('a student photographs an equation, walks through its steps, asks back and finds it in the history', async () => {
  const complaints = jest.spyOn(console, 'error');
  const user = await createUser();
  const { jpeg } = await photoFile('Solve 2x + 3 = 11');
  otherApps.files.set(`file://${camera.filePath}`, jpeg.toString('latin1'));
  camera.textFrames = [{ x: 300, y: 700, width: 600, height: 80 }];

  await launchAs(user);
  await expectScreen('StudySets');
  // An emulator has no torch.
  const { device } = jest.requireActual<typeof import('@/platform/system/device')>('@/platform/system/device');
  jest.replaceProperty(device, 'isPhysical', true);
  await pressSolveTab();

  await control('solve.camera.capture_button');
  await tap('solve.camera.flash_toggle');
  await waitFor(() => expect(camera).toMatchObject({ isRunning: true, lens: 'main', zoom: 1, torch: 'on' }), PATIENCE);
  await tap('solve.camera.capture_button');
  await control('solve.camera.confirm_crop_button');
  expect(camera).toMatchObject({ isRunning: false, shots: [{ flashMode: 'on' }] });

  await holdSolves(service, user, AFTER.firstStep);
  await tap('solve.camera.confirm_crop_button');
  await control('solve.step_viewer.step_card');
  await releaseSolves(service, user);
  await tap('solve.step_nav.next_button');
  await control('solve.step_viewer.close_step_button');
  await tap('solve.step_nav.back_button');
  await see('Explain Steps');
  expect(camera.isRunning).toBe(false);

  await tap('solve.chat.open_chat_button');
  const input = await screen.findByPlaceholderText('Type a message...', {}, PATIENCE);
  await fireEvent.changeText(input, 'Explain step 2');
  await fireEvent(input, 'submitEditing');
  await see(/^Step 2/);
  await control('solve.chat.practice_quiz_chip');

  await pressSolveTab();
  await control('solve.camera.capture_button');
  expect(screen.queryByText('Explain step 2', { includeHiddenElements: true })).toBeNull();

  // As a screen reader presses it. A finger opens the drawer through a native gesture.
  await fireEvent(await control('solve.header.history_button'), 'click', { nativeEvent: {} });
  await see('Today');
  await tap('solve.history_sidebar.solve_item');
  await see('Explain step 2');

  expect(otherApps.drawings.size).toBe(0);
  const { solveHistory } = (await api.solve.history({})).data;
  expect(solveHistory[0]?.structuredSolution?.answers[0]?.finalAnswer).toContain('x = 4');
  expect(complaints.mock.calls).toEqual([]);
});
