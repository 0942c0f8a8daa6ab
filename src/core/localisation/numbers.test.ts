import { formatPercent } from '@/core/localisation/numbers';

test.each([
  ['en', '34%'],
  ['de', '34\u00a0%'],
  ['tr', '%34'],
  ['fa', '34%'],
] as const)('a percentage in %s is %j', (locale, written) => {
  expect(formatPercent(34, locale).replace(/[\u200e\u200f]/g, '')).toBe(written);
});
