import { fireEvent, screen } from '@testing-library/react';
import { hapticEngine } from '@/platform/system/haptics';
import { Pressable } from '@/ui/controls/Pressable';
import { Header } from '@/ui/header/Header';
import { control, renderWithKit } from '@/ui/testing/renderWithKit';

const mockNavigation = { navigate: jest.fn(), goBack: jest.fn() };
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual<object>('@react-navigation/native'),
  useNavigation: () => mockNavigation,
}));
jest.mock('@/platform/system/haptics');

test('the profile button opens the settings with a light haptic', () => {
  renderWithKit(<Header title="Study Sets" />);
  fireEvent.click(control('navigation.header.profile_button'));

  expect(mockNavigation.navigate.mock.calls).toEqual([['Settings']]);
  expect(jest.mocked(hapticEngine.impact).mock.calls).toEqual([['light']]);
});

test('the back button displaces the left control, and goes back', () => {
  renderWithKit(<Header title="Notes" showBackButton leftComponent={<Pressable aria-label="Menu" />} />);
  fireEvent.click(screen.getByRole('button'));
  expect(mockNavigation.goBack).toHaveBeenCalledTimes(1);
});
