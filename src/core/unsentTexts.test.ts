import { dropUnsentTextsOfOthers, keepUnsentText, unsentText } from '@/core/unsentTexts';

test('a text stays for its user alone, also for one who comes back without a sign-out between', () => {
  dropUnsentTextsOfOthers('ben');
  dropUnsentTextsOfOthers('ada');
  keepUnsentText('chat', 'What is osmosis?');

  dropUnsentTextsOfOthers('ada');
  expect(unsentText('chat')).toBe('What is osmosis?');
  dropUnsentTextsOfOthers('ben');
  expect(unsentText('chat')).toBeUndefined();
});
