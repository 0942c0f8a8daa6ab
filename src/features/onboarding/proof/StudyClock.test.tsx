import { screen } from '@testing-library/react';
import { StudyClock } from '@/features/onboarding/proof/StudyClock';
import { passTime, renderWithKit } from '@/ui/testing/renderWithKit';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  { minutes: 15, label: '15', share: 0.25 },
  { minutes: 60, label: '60+', share: 1 },
  { minutes: 90, label: '90', share: 1 },
])('$minutes minutes count up to "$label" and fill $share of the dial', async ({ minutes, label, share }) => {
  renderWithKit(<StudyClock minutes={minutes} accent="teal" />);
  const clock = screen.getByRole('img', { name: `${label} minutes a day` });
  const arc = (attribute: string) => Number(clock.querySelector('[stroke="teal"]')?.getAttribute(attribute));
  const filled = () => 1 - arc('stroke-dashoffset') / arc('stroke-dasharray');

  await passTime(200);
  expect(clock.textContent).toBe('0min a day');
  expect(filled()).toBeCloseTo(0);

  await passTime(400);
  expect(parseInt(clock.textContent)).toBeGreaterThan(0);
  expect(parseInt(clock.textContent)).toBeLessThan(minutes);

  await passTime(1200);
  expect(clock.textContent).toBe(`${label}min a day`);
  expect(filled()).toBeCloseTo(share);
});
