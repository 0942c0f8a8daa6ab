import './support/phone';
import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { StatusBar } from 'react-native';
import { storage } from '@/platform/storage/storage';
import { api } from '@/service/api';
import { expectScreen, launch, PATIENCE, pressBack, see, tap } from './support/app';
import { browser } from './support/browser';

const CONTINUE = 'onboarding.step_footer.continue_button';

const barStyle = jest.spyOn(StatusBar, 'setBarStyle');
const choose = async (name: string) => userEvent.press(await screen.findByLabelText(name, {}, PATIENCE));
const type = async (label: string, text: string) =>
  userEvent.paste(await screen.findByLabelText(label, {}, PATIENCE), text);

test('from the intro through the questions and a new account to a first study set', async () => {
  // Or the prompt that follows a first study set would come after the test's end.
  await storage.set('app_rating_shown', true);
  await launch();
  await tap('onboarding.intro.get_started_button');
  await see('What best describes you?');
  await waitFor(() => expect(barStyle).toHaveBeenLastCalledWith('light-content', true), PATIENCE);
  await pressBack();
  await see('Welcome to Kestova');
  await waitFor(() => expect(barStyle).toHaveBeenLastCalledWith('dark-content', true), PATIENCE);
  await tap('onboarding.intro.get_started_button');

  await choose('A parent');
  await choose('Instagram');
  await type('Your first name', ' Mina Okafor');
  await tap(CONTINUE);
  await choose('I want better grades');
  await choose('1 hour+');
  await see('60+ minutes a day is what it takes to reach their full potential');
  await tap(CONTINUE);
  await choose('Exams are stressing them out');
  await choose('Get into their dream university');
  await see('Dream university');
  await tap(CONTINUE);
  await choose('Elementary school');
  await choose('Kindergarten');
  await type('Subject', 'Biology');
  await tap(CONTINUE);
  await see('Their 60-minute review session is ready');
  // The button takes no tap until it has come into view.
  await waitFor(async () => {
    await tap('onboarding.reminders.allow_button');
    screen.getByText('Tailoring Kestova to Biology');
  }, PATIENCE);

  await pressBack();
  await see('Mina, your plan is ready');
  await tap(CONTINUE);
  await see('Almost there, Mina!');
  await tap('onboarding.sign_in.google_button');
  await browser.submit('Continue', { name: 'Mina Okafor', email: 'mina@example.org' });

  await see("Let's make your first study set, Mina!");
  await tap('onboarding.first_study_set.topic_button');
  await expectScreen('StudySet');
  await waitFor(async () => expect(await storage.get('onboarding_answers')).toBeNull(), PATIENCE);
  expect((await api.users.getProfile()).onboarding).toEqual({
    role: 'parent',
    referralSource: 'instagram',
    intent: 'better_grades',
    dailyMinutes: 60,
    worry: 'exam_stress',
    goal: 'dream_university',
    schoolLevel: 'elementary',
    schoolYear: 0,
    subject: 'Biology',
  });
}, 300_000);
