import { API_ERROR_CODES } from './errorCodes.ts';

test('the codes are distinct and in alphabetical order, an underscore ranking before every letter', () => {
  const asWords = API_ERROR_CODES.map((code) => code.replaceAll('_', ' '));
  expect(asWords).toEqual([...new Set(asWords)].sort());
});
