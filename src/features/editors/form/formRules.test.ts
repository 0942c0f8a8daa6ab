import { EDITOR_KINDS } from '@/features/editors/editorKinds';

const options = (...texts: string[]) =>
  texts.map((text) => ({ text: text.replace('*', ''), isCorrect: text.startsWith('*') }));

test.each([
  ['flashcards', 'sheet', ['Q', ' '], [], 'Missing Info: Please enter both question and answer'],
  ['flashcards', 'card', ['', 'A'], [], 'Error: Please fill in both question and answer'],
  ['quiz', 'sheet', [' '], ['', 'b'], 'Missing Info: Please enter a question'],
  ['quiz', 'sheet', ['Q'], ['', 'b'], 'Missing Info: Please fill in all options'],
  ['quiz', 'sheet', ['Q'], ['a', 'b'], 'Missing Info: Please select a correct answer'],
  ['quiz', 'card', [' '], ['*a', 'b'], 'silent'],
  ['quiz', 'card', ['Q'], ['', 'b'], 'Error: Please select a correct answer'],
  ['quiz', 'card', ['Q'], [' ', '*b'], 'Error: Please fill in all options'],
  ['writtenTests', 'sheet', [' ', ''], [], 'Missing Info: Please enter a question'],
  ['writtenTests', 'sheet', ['Q', ' '], [], 'Missing Info: Please enter a model answer'],
  ['writtenTests', 'card', ['Q', ''], [], 'Error: Please fill in both question and model answer'],
  ['fillInTheBlank', 'card', ['No blank', ' ', ''], [], 'Error: Please enter both question and answer'],
  ['fillInTheBlank', 'sheet', ['No blank', 'A', ''], [], 'must include an underscore'],
  ['fillInTheBlank', 'card', ['Long __', 'A', ''], [], 'can only include one underscore'],
  ['fillInTheBlank', 'sheet', ['One _', 'x_1', 'x_2'], [], 'accepted'],
] as const)('%s, in the %s: %j %j gives "%s"', (method, place, texts, choices, expected) => {
  const refusal = EDITOR_KINDS[method].check({ texts, options: options(...choices) }, place) ?? 'accepted';
  expect(typeof refusal === 'string' ? refusal : `${refusal.title}: ${refusal.message}`).toContain(expected);
});
