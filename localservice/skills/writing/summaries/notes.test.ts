import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { test } from 'node:test';
import type { ReadingLength } from '../../../../src/contract/constants.ts';
import { digestOf } from '../digest.ts';
import { notes } from './notes.ts';

const notesOn = (text: string, length?: ReadingLength) => notes(digestOf({ name: 'Notes', text }), length).content;

const CHAPTER = readFileSync(new URL('../../../../tools/items/texts/heart-chapter.md', import.meta.url), 'utf8');

test('notes on a few pages hold what these say, and what leans on a sentence stands with it', () => {
  const content = notesOn(CHAPTER);
  assert.match(content, /^- The heart has four chambers\. The two upper ones, the \*\*atria\*\* .+ push it out\.$/m);
  for (const term of ['septum', 'ventricles', 'sinoatrial node', 'coronary arteries', 'aorta'])
    assert.ok(content.includes(`**${term}**`), `${term} in\n${content}`);
  assert.match(content, /Adrenaline speeds it up/);
  assert.doesNotMatch(content, /Figure|Review|exercise/);
});

test('formulas, tables and lists stay in their places, below the headings of their text', () => {
  const page = `## Gases

### Expansion

- For a volume $V$ and a temperature $T$ in kelvins, this holds:

$$\\Delta V=\\gamma\\cdot V_0\\cdot\\Delta T$$

### Density

$$\\rho=\\frac{m}{V}$$

## Gases at room temperature

- In any vessel, however large, a gas does two things:
  - It fills its vessel
  - It mixes with others

| Gas | Density in kg/m³ |
| --- | --- |
| Helium | 0.17 |
| Argon | 1.66 |`;
  assert.equal(notesOn(page.replace(/^- (?=For|In)/gm, '')), page);
});

test('the first heading stays where a later one stands higher', () => {
  const page = `## Speeches

### Means

- A speaker has three means to persuade a crowd.

# Steps

- Every speaker first looks for arguments.`;
  assert.match(notesOn(page), /^#+ Speeches\n\n#+ Means\n/);
});

test('each word of a list stays with its own meaning, though it opens with a small letter', () => {
  for (const words of [
    ['das Gleis = platform', 'die Fahrkarte = ticket', 'hin und zurück = return', 'pünktlich = on time'],
    ['**bridewealth** goods for the family of the bride', '**neolocal** said of a couple who live apart from it'],
  ]) {
    const lines = notesOn(`## Words\n\n${words.join('\n\n')}`)
      .replaceAll('**', '')
      .split('\n')
      .slice(2);
    assert.deepEqual(
      lines,
      words.map((word) => `- ${word.replaceAll('**', '')}`),
    );
  }
});

test('what to do and what not to do stay apart', () => {
  const advice = `- Lay somebody with care on the right side who:
  - is not awake, but breathes
  - vomits
- Do not lay somebody on the right side who:
  - has stopped breathing`;
  assert.equal(notesOn(advice.replaceAll('- Lay', 'Lay').replaceAll('- Do', '\nDo')), advice);
});

test('a long text loses whole thoughts, and neither steps nor formulas', () => {
  const story = Array.from(
    { length: 120 },
    (_, day) => `On day ${day} the caravan came to a well. It was deep. The camels drank from it until noon.`,
  );
  const steps = '1. Tie the rope to the bucket.\n2. Let it down.\n3. Pull it up.';
  const text = `## Wells\n\n${story.join('\n\n')}\n\n${steps}\n\n$$p=\\rho g h$$`;
  const content = notesOn(text);
  assert.ok(content.length < text.length * 0.95 && content.length > text.length * 0.6, String(content.length));
  assert.ok(content.includes(steps) && content.includes('$$p='));
  for (const line of content.split('\n').filter((each) => each.startsWith('- ')))
    assert.match(line, /^- (?:On day .+ It was deep|The camels)/);
  assert.ok(notesOn(text, 'concise').length < content.length / 3);
  const book = Array.from({ length: 600 }, (_, day) => `## Day ${day}\n\n${story[day % 120]!}`).join('\n\n');
  assert.ok(notesOn(book).length < 50_000);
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
  for (const mark of ['Step #:', '(#)', '#', '#)']) {
    const steps = ['Greet the patient.', 'Lower the bed.', 'Lock its wheels.'];
    const text = steps.map((step, index) => `${mark.replace('#', String(index + 1))} ${step}`).join('\n');
    assert.equal(notesOn(text), steps.map((step, index) => `${index + 1}. ${step}`).join('\n'), text);
  }
  const tasks =
    '1. Describe the picture in your own words.\n2. The bed is high.\n3. Compare your answers with your partner.';
  assert.doesNotMatch(
    notesOn(`## Beds\n\nA hospital bed has wheels, and its height can be changed.\n\n${tasks}`),
    /high/,
  );
});
