import { screen } from '@testing-library/react';
import { LabHomeScreen } from '@/features/lab/home/LabHomeScreen';
import { passTime, renderWithKit } from '@/ui/testing/renderWithKit';

let mockName = '';
jest.mock('@/features/account/session/useAuth', () => ({ useAuth: () => ({ user: { name: mockName } }) }));
jest.mock('@react-navigation/native', () => ({ useNavigation: () => ({}), createNavigationContainerRef: () => ({}) }));
jest.useFakeTimers();

test.each([
  ['  Ada  King Lovelace ', 'Hey Ada'],
  ['   ', 'Hey there'],
])('"%s" is greeted below an inset that is higher than any reported status bar', async (name, greeting) => {
  mockName = name;
  renderWithKit(<LabHomeScreen />, { topInset: 59 });
  await passTime(0);

  const content = screen.getByText(greeting).parentElement!.parentElement!;
  expect(parseFloat(getComputedStyle(content).paddingTop)).toBeGreaterThan(59);
});
