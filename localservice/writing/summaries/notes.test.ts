import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { test } from 'node:test';
import { digestOf } from '../digest.ts';
import { notes } from './notes.ts';

const notesOn = (text: string) => notes(digestOf({ name: 'Notes', text })).content;

const CHAPTER = readFileSync(new URL('../../../tools/items/texts/heart-chapter.md', import.meta.url), 'utf8');

test('notes hold what presents the terms of a text, with what that leans on', () => {
  const { content } = notes(digestOf({ name: 'Heart', text: CHAPTER.split('## Key terms')[0]! }));
  assert.match(content, /The heart has four \*\*chambers\*\*\.\n- The two upper ones, the \*\*atria\*\*/);
  for (const term of ['septum', 'pacemaker', 'ventricles', 'sinoatrial node', 'coronary arteries'])
    assert.ok(content.includes(`**${term}**`), `${term} in\n${content}`);
  assert.ok(content.length < CHAPTER.length * 0.7);
});

test('a procedure keeps all its steps in their order, and a sheet of tasks none', () => {
  const procedure = `## Helping a patient out of bed

1. Greet the patient.
2. Explain the procedure. Ask for any pain.
3. **Lower the bed** to its lowest position, so that the feet reach the floor.
   - Lock the wheels.
   - Give footwear.
4. Wait for ten minutes and check the pulse.`;
  assert.equal(notesOn(procedure), procedure);
  const tasks =
    '1. Describe the picture in your own words.\n2. The bed is high.\n3. Compare your answers with your partner.';
  assert.doesNotMatch(
    notesOn(`## Beds\n\nA hospital bed has wheels, and its height can be changed.\n\n${tasks}`),
    /high/,
  );
});
