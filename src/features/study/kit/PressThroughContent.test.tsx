import { render } from '@testing-library/react';
import { PressThroughContent } from '@/features/study/kit/PressThroughContent';

test.each([
  ['The ribosome, for $5', false],
  ['It is $a + b + c + d + e + f + g + h$', true],
  ['It is \\(a + b\\)', true],
])('"%s" may have to be scrolled: %s', (content, isTouchable) => {
  const { container } = render(<PressThroughContent content={content} />);
  expect(getComputedStyle(container.firstElementChild!).pointerEvents !== 'none').toBe(isTouchable);
});
