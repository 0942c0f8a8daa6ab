import { buildContextSources } from '@/features/studyset/chat/conversation/contextSources';
import { normalizeMessages, stripMarkdownFence } from '@/features/studyset/chat/conversation/messages';

test('whatever the service sends becomes messages of text and picture parts', () => {
  const picture = { type: 'image', imageUrl: 'https://files.test/a.jpg' };
  expect(normalizeMessages({ length: 1 })).toEqual([]);
  expect(
    normalizeMessages([
      null,
      { _id: 7, role: 'system', content: 'Hi', timestamp: new Date(0) },
      { _id: 'a', parentMessageId: 'b', role: 'user', content: [picture, { type: 'image' }, { type: 'audio' }, null] },
      { content: 3, timestamp: 3 },
    ]),
  ).toEqual([
    {
      parentMessageId: null,
      role: 'assistant',
      content: [{ type: 'text', text: 'Hi' }],
      timestamp: '1970-01-01T00:00:00.000Z',
    },
    { _id: 'a', parentMessageId: 'b', role: 'user', content: [picture] },
    { parentMessageId: null, role: 'assistant', content: [] },
  ]);
});

test.each([
  ['```markdown\n# Cells\n```', '# Cells'],
  ['```markdown\n# Cells', '# Cells'],
  ['# Cells\n```', '# Cells'],
  ['```markdown\n```js\nrun()\n```\n```', '```js\nrun()\n```'],
  ['Like so:\n```js\nrun()\n```', 'Like so:\n```js\nrun()\n```'],
])('the reply %j goes into the notes as %j', (reply, markdown) => {
  expect(stripMarkdownFence(reply)).toBe(markdown);
});

test.each([
  ['notes', null, ['studySetContent', 'note']],
  ['tutorLesson', null, ['studySetContent', 'personalTutor']],
  ['flashcards', { type: 'flashcard', id: 'a' }, ['studySetContent', 'flashcard']],
  ['add', null, ['studySetContent']],
] as const)('the context of a question on the tab %s', (tab, item, types) => {
  expect(buildContextSources(tab, item).map(({ type }) => type)).toEqual(types);
});
