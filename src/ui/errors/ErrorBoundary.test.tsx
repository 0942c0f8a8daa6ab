import { NavigationContainerRefContext } from '@react-navigation/native';
import { fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { ErrorBoundary } from '@/ui/errors/ErrorBoundary';
import { control } from '@/ui/testing/renderWithKit';

const draw = jest.fn<string, []>();
const Child = () => <Text>{draw()}</Text>;

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation();
  draw.mockImplementation(() => {
    throw new Error('broken');
  });
});

test('without any provider it apologises for each failure, until the children draw again', () => {
  const onError = jest.fn();
  render(
    <ErrorBoundary onError={onError}>
      <Child />
    </ErrorBoundary>,
  );
  fireEvent.click(control('app.error_fallback.try_again_button'));
  expect(screen.getByRole('heading').textContent).toBe('Something went wrong');
  expect(onError).toHaveBeenCalledTimes(2);

  draw.mockReturnValue('Mended');
  fireEvent.click(control('app.error_fallback.back_to_study_sets_button'));
  expect(screen.queryByText('Mended')).not.toBeNull();
});

test('inside the navigation, the way back leads to the tabs', () => {
  const navigate = jest.fn();
  render(
    <NavigationContainerRefContext value={{ navigate } as never}>
      <ErrorBoundary>
        <Child />
      </ErrorBoundary>
    </NavigationContainerRefContext>,
  );
  fireEvent.click(control('app.error_fallback.back_to_study_sets_button'));
  expect(navigate).toHaveBeenCalledWith('MainApp', undefined, { pop: true });
});
