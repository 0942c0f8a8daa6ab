import { labHostMessageSchema, labThumbnailPath } from './lab.ts';
import { liveClientMessageSchema } from './live.ts';

test.each([
  [{ type: 'progress', app: 'solar-system', label: null }, true],
  [{ type: 'progress', app: 'solar-system' }, false],
  [{ type: 'progress', app: 'human-body', label: '3 of 9' }, false],
  [{ type: 'make_study_set', text: ' ' }, true],
  [{ type: 'make_study_set', text: '' }, false],
  [{ type: 'share', title: '', url: 'http://localhost:3000/apps/solar-system' }, true],
  [{ type: 'share', title: 'Mars', url: 'mars' }, false],
  [{ type: 'open' }, false],
])('a Lab page may post %j: %p', (message, accepted) => {
  expect(labHostMessageSchema.safeParse(message).success).toBe(accepted);
});

test('a thumbnail is named by the id of its app, not by its page', () => {
  expect(labThumbnailPath('human-body-atlas', 1280)).toBe('/assets/apps/human-body-atlas-1280.webp');
});

const chunk = (audio: string) => ({ type: 'audio_chunk', sessionId: 's', audio });

test.each([
  ['the longest chunk', chunk('A'.repeat(128_000)), true],
  ['a longer chunk', chunk('A'.repeat(128_004)), false],
  ['a chunk that is not Base64', chunk('A-_A'), false],
  ['an end without a session', { type: 'end_session' }, true],
  ['a start without a proper set', { type: 'start_session', studySetId: 'biology' }, false],
])('a live client sends %s', (_, message, accepted) => {
  expect(liveClientMessageSchema.safeParse(message).success).toBe(accepted);
});
