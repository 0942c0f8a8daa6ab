/*
 * Tests the explanation that `quoteMaterial` builds from a material and an item with its question,
 * answer and wrong options. Small materials in different shapes (prose, a list of terms, headed
 * bullets, a question sheet) each bring out one rule: what is quoted, which other terms are set
 * beside it, and what is left when the material says nothing. Most expectations are whole strings,
 * so order and markdown count as well.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { quoteMaterial } from './quoteMaterial.ts';

const MEMBRANES = `# Membranes

Osmosis is the movement of water through a membrane. It needs no energy, since the molecules move by themselves.
A root takes up water from wet soil in this way.

A semipermeable membrane is a skin that lets only small molecules through.

# In the kitchen

Salt draws the water out of a cucumber by osmosis. Bread rises because yeast gives off gas.`;

const OSMOSIS = {
  question: 'What is meant by “Osmosis”?',
  answer: 'The movement of water through a membrane',
  wrong: [],
};

// "It needs no energy" leans on the sentence before it and shares its quote. The cucumber stands
// in another block, so it gets a quote of its own.
test('tells how a thing works and where else the material speaks of it', () => {
  assert.equal(
    quoteMaterial(MEMBRANES, OSMOSIS),
    `> Osmosis is the movement of water through a membrane. It needs no energy, since the molecules move by themselves.

> Salt draws the water out of a cucumber by osmosis.`,
  );
});

test('names the term to which a wrong meaning belongs, and the meaning of a wrong term', () => {
  const meaning = 'A skin that lets only small molecules through';
  // Whether the wrong option is the meaning or the term, the same line has to come out.
  for (const wrong of [meaning, 'Semipermeable membrane']) {
    const explanation = quoteMaterial(MEMBRANES, { ...OSMOSIS, wrong: [wrong] });
    // Splitting gives two pieces only if the text occurs exactly once. The second check makes sure
    // that the meaning isn't repeated outside its line.
    assert.equal(explanation.split(`- **Semipermeable membrane:** ${meaning}`).length, 2, explanation);
    assert.equal(explanation.split(meaning).length, 2, explanation);
  }
});

const TERMS = `Accelerando: Gradually getting faster
Adagio: A slow tempo
Allargando: Gradually getting slower and more stately
Forte: Loud`;

// Accelerando shares "Gradually getting" with the answer. With no wrong options to explain, the
// nearest term is what the answer is set apart from.
test('sets a term apart from the one that is most like it', () => {
  const answer = 'Gradually getting slower and more stately';
  const explanation = quoteMaterial(TERMS, { question: 'What is meant by “Allargando”?', answer, wrong: [] });
  assert.equal(explanation, `> **Allargando:** ${answer}\n\n- **Accelerando:** Gradually getting faster`);
});

test('says why the right option is right before it tells what the others are', () => {
  // "Quick" is nowhere in the terms, so it gets no line.
  const item = { question: 'What is meant by “Adagio”?', answer: 'A slow tempo', wrong: ['Loud', 'Quick'] };
  assert.equal(quoteMaterial(TERMS, item), '> **Adagio:** A slow tempo\n\n- **Forte:** Loud');
  // Piano isn't in the terms either, so the bare answer stands where the quote would be, and the
  // wrong option is still explained.
  const unknown = { question: 'Which one is soft?', answer: 'Piano', wrong: ['Forte'] };
  assert.equal(quoteMaterial(TERMS, unknown), '**Piano**\n\n- **Forte:** Loud');
});

test('says what the parts of an answer are', () => {
  const material = '# Blood vessels\n\n- Artery: carries blood away from the heart\n- Vein: carries blood back';
  assert.equal(
    quoteMaterial(material, { question: 'Blood vessels:', answer: 'Artery; Vein', wrong: [] }),
    '- **Artery:** Carries blood away from the heart\n- **Vein:** Carries blood back',
  );
});

// Here the source is the whole material, so the same sentence could be found twice. With unrelated
// terms or an empty material, only the answer in bold is left.
test('quotes the passage once where the material has nothing more, and else the answer', () => {
  const item = { question: 'The _ pumps blood.', answer: 'heart', wrong: ['lung'] };
  const source = 'The heart pumps blood.';
  assert.equal(quoteMaterial(source, { ...item, source }), `> ${source}`);
  assert.equal(quoteMaterial(TERMS, item), '**heart**');
  assert.equal(quoteMaterial('', item), '**heart**');
});

// The remark after "Answer: a." is quoted without the letter. The second question has no remark,
// so its own sentence is quoted with the option's text in the blank, though the sheet's blank is
// one underscore shorter than the item's.
test('quotes what the writer of a question says of its answer, and fills in its blanks', () => {
  const sheet = `1. Sand is made by ____.
a) wind
b) ants
Answer: a. It grinds the rocks.

2. Dunes are hills of ____.
a) sand
b) clay
Answer: a`;
  const asked = { question: 'Sand is made by _____.', answer: 'wind', wrong: ['ants'] };
  assert.equal(quoteMaterial(sheet, { ...asked, source: 'It grinds the rocks.' }), '> It grinds the rocks.');
  const dunes = { question: 'Dunes are hills of _____.', answer: 'sand', wrong: ['clay'] };
  // Only the opening quote is fixed here; what follows it is left open.
  assert.match(quoteMaterial(sheet, dunes), /^> Dunes are hills of sand\.\n/);
});
