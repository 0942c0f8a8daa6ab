import { fireEvent, screen } from '@testing-library/react';
import { BevelButton } from '@/ui/controls/BevelButton';
import { renderWithKit } from '@/ui/testing/renderWithKit';

test.each([
  [{}, 1, 'false'],
  [{ disabled: true }, 0, 'false'],
  [{ isLoading: true }, 0, 'true'],
])('with %j a press counts %i times', (state, presses, busy) => {
  const onPress = jest.fn();
  renderWithKit(<BevelButton label="Save" onPress={onPress} {...state} />);
  const button = screen.getByRole('button', { name: 'Save' });

  fireEvent.click(button);

  expect(onPress).toHaveBeenCalledTimes(presses);
  expect(button.getAttribute('aria-busy')).toBe(busy);
});
