import assert from 'node:assert/strict';
import { test } from 'node:test';
import { makeItems, type Wish } from './tasks.ts';

const TOOLS = ['anvil', 'chisel', 'gimlet', 'hammer', 'lathe', 'mallet', 'pliers', 'rasp', 'spanner', 'trowel'];
const text = TOOLS.map(
  (tool, at) => `The **${tool}** is a tool with which smiths of town ${at} shape metal rods.`,
).join('\n\n');
const meaningOf = (tool: string) => `Tool of smiths to shape metal in town ${TOOLS.indexOf(tool)}`;

/** The backs of the cards, where the model has explained that many tools. */
function cards(explained: number, wish: Partial<Wish> = {}, meaning = meaningOf) {
  const told = TOOLS.slice(0, explained).map((concept) => ({ concept, meaning: meaning(concept) }));
  const material = { name: 'Tools', text };
  return makeItems({ method: 'flashcards', material, options: {}, ...wish }, told).map(
    ({ fields }) => (JSON.parse(fields) as { back: string }).back,
  );
}

test('rules complete a set for which the model explained little, but not one with a wish that they cannot fulfil', () => {
  assert.deepEqual(cards(8), TOOLS.slice(0, 8).map(meaningOf));
  const completed = cards(2);
  assert.deepEqual(completed.slice(0, 2), TOOLS.slice(0, 2).map(meaningOf));
  assert.equal(completed.length, TOOLS.length);
  assert.equal(cards(2, { options: { flashcards: { customInstructions: 'Only two' } } }).length, 2);
  const inGerman = (tool: string) => `Das Werkzeug, mit dem man Eisen formt, wie in Stadt ${TOOLS.indexOf(tool)}`;
  assert.deepEqual(cards(1, { language: 'de' }, inGerman), [inGerman('anvil')]);
  assert.equal(cards(1, { language: 'de' }).length, TOOLS.length);
});

test('what a text asks and answers stands before what the model writes, unless that is in another language', () => {
  const sheet = `${text}\n\nWhich of these bends metal?\na) A smith\nb) A cook\nAnswer: a`;
  const first = (wish: Partial<Wish>, meaning = meaningOf) => {
    const told = TOOLS.map((concept) => ({ concept, meaning: meaning(concept) }));
    const [item] = makeItems({ method: 'quiz', material: { name: 'Tools', text: sheet }, options: {}, ...wish }, told);
    return (JSON.parse(item!.fields) as { question: string }).question;
  };
  assert.equal(first({}), 'Which of these bends metal?');
  assert.equal(first({ options: { quiz: { customInstructions: 'Be kind' } } }), 'Which of these bends metal?');
  const inGerman = (tool: string) => `Das Werkzeug, mit dem man Eisen formt, wie in Stadt ${TOOLS.indexOf(tool)}`;
  assert.notEqual(first({ language: 'de' }, inGerman), 'Which of these bends metal?');
});

test('whole sections are quoted only in the language of the set', () => {
  const forging = `${text}\n\n## Forging\n\n- The iron is heated until it glows.\n- Then it is beaten into its shape.`;
  const quotes = (language?: string) => {
    const told = TOOLS.map((concept) => ({
      concept,
      meaning: language ? `Werkzeug, mit dem man Eisen formt, in Stadt ${TOOLS.indexOf(concept)}` : meaningOf(concept),
    }));
    const wish: Wish = { method: 'flashcards', material: { name: 'Tools', text: forging }, options: {}, language };
    return makeItems(wish, told).filter(({ fields }) => fields.includes('The iron is heated')).length;
  };
  assert.deepEqual([quotes(), quotes('de')], [1, 0]);
});
