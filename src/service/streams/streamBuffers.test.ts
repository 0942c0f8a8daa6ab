import { createChatStreamBuffer, createSolveProgressBuffer } from '@/service/streams/streamBuffers';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** Plays steps such as "a b frame finish". Any word that is no step is data. */
function play(script: string, add: (data: string) => void, steps: Record<string, unknown>) {
  const known = { ...steps, frame: () => jest.advanceTimersToNextFrame() } as Record<string, () => void>;
  for (const word of script.split(' ')) (known[word] ?? (() => add(word.replace('empty', ''))))();
}

test.each([
  ['a b c', []],
  ['a b c frame d frame frame', ['abc', 'd']],
  ['empty frame', []],
  ['a finish', ['a']],
  ['a finish frame finish b frame', ['a']],
  ['a frame b cancel frame finish c frame', ['a']],
])('a chat buffer after "%s" has handed on %j', (script, expected) => {
  const texts: string[] = [];
  const buffer = createChatStreamBuffer((text) => texts.push(text));
  play(script, buffer.append, buffer);
  expect(texts).toEqual(expected);
});

test.each([
  ['a b frame frame', ['b']],
  ['empty frame', ['']],
  ['a flush', ['a']],
  ['a flush frame flush b frame', ['a', 'b']],
  ['a cancel flush frame b frame', []],
])('a progress buffer after "%s" has handed on %j', (script, expected) => {
  const snapshots: string[] = [];
  const buffer = createSolveProgressBuffer<string>((snapshot) => snapshots.push(snapshot));
  play(script, buffer.push, buffer);
  expect(snapshots).toEqual(expected);
});
