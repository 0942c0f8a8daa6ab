import { judgeLink } from '@/features/creation/textDialog/linkRules';

test.each([
  // text, as a link, as a YouTube link
  ['  ', 'incomplete', 'incomplete'],
  ['biology', 'incomplete', 'mistaken'],
  ['www.my-uni.ac.uk/bio?week=2', 'mistaken', 'mistaken'],
  ['https://www.my-uni.ac.uk/bio?week=2', 'website', 'mistaken'],
  ['https://de.wikipedia.org/wiki/Übersäuerung', 'website', 'mistaken'],
  ['https://example.org ', 'incomplete', 'mistaken'],
  ['https://example.org:8080/', 'incomplete', 'mistaken'],
  ['https://example.org?week=2', 'incomplete', 'mistaken'],
  ['https://my--uni.org', 'incomplete', 'mistaken'],
  ['youtu.be/abcdefghij_', 'youtube', 'youtube'],
  ['https://www.youtube.com/watch?v=abcdefghij-&t=4s ', 'youtube', 'youtube'],
  ['https://youtube.com/watch?v=abcdefghij', 'website', 'mistaken'],
  ['https://m.youtube.com/watch?v=abcdefghijk', 'website', 'mistaken'],
])('%j is %s, or %s', (text, asLink, asYoutubeLink) => {
  expect([judgeLink(text, 'pasteLink'), judgeLink(text, 'pasteYoutube')]).toEqual([asLink, asYoutubeLink]);
});
