import assert from 'node:assert/strict';
import { test } from 'node:test';
import { ENGLISH } from '../../../ground/language/languages/english.ts';
import { soundNotes, type NotesPart } from './notes.ts';

const PASSAGE = `At the first quarter, half of the lit side is visible from Earth. The Moon then rises around noon.
A week later it stands opposite the Sun. That is the full moon, which rises at sunset. It takes 29.5 days.`;

const LANGUAGES = { read: ENGLISH, written: ENGLISH };

const notesOf = (points: NotesPart['points'], steps: string[] = []) =>
  soundNotes(
    {
      heading: 'Phases',
      points,
      table: { columns: [], rows: [] },
      worked_example: { question: steps.length > 0 ? 'How many days does half of it take?' : '', steps },
    },
    PASSAGE,
    LANGUAGES,
  );

test('notes say of each thing what the passage says of it, and calculate only where there are figures to calculate with', () => {
  const quarter = { key: 'first quarter', note: 'Half of the lit side is visible from Earth.' };
  const full = { key: 'full moon', note: 'It rises at sunset, opposite the Sun.' };
  assert.deepEqual(notesOf([quarter], ['It takes 29.5 days.', 'Then the Moon is opposite the Sun.']), {
    content: '## Phases\n\n- **first quarter**: Half of the lit side is visible from Earth.',
    keypoints: ['first quarter'],
  });
  assert.deepEqual(
    notesOf([{ ...quarter, key: 'full moon' }, full], ['29.5 days / 2 = half of it', 'It is opposite the Sun.']),
    {
      content: `## Phases

- **full moon**: It rises at sunset, opposite the Sun.

**How many days does half of it take?**

1. 29.5 days / 2 = half of it
2. It is opposite the Sun.`,
      keypoints: ['full moon'],
    },
  );
  assert.equal(notesOf([{ ...quarter, key: 'full moon' }]), undefined);
});
