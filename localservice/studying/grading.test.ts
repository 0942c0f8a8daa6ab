import assert from 'node:assert/strict';
import { test } from 'node:test';
import { answersQuestion, fillsBlank } from './grading.ts';

test('a blank is filled by its answer, whatever the case, accents, blanks and outer dollars', () => {
  const cases: [answer: string, typed: string, isRight: boolean][] = [
    ['Ökologie', 'okologie', true],
    ['Straße', 'STRASSE', true],
    ['$x + 1$', 'x+1', true],
    ['x+1', '$$ x + 1 $$', true],
    ['Ohm’s law', "ohm's  law", true],
    ['−1', '-1', true],
    ['H₂O', 'h2o', true],
    ['mitosis', 'meiosis', false],
    ['-1', '1', false],
    ['3.14', '314', false],
    ['a ≠ b', 'a = b', false],
    ['がく', 'かく', false],
    ['$', '$$$', false],
  ];
  for (const [answer, typed, isRight] of cases) {
    assert.equal(fillsBlank({ text: '_', answer }, typed), isRight, `${answer} : ${typed}`);
  }
});

test('a written answer must hold most of what the model answer adds to the question', () => {
  const osmosis = ['What is osmosis?', 'Osmosis is the movement of water through a membrane.'] as const;
  const choice = ['Does mitosis or meiosis make gametes?', 'Meiosis.'] as const;
  const cases: [question: string, modelAnswer: string, typed: string, isRight: boolean][] = [
    [...osmosis, 'Water passing through membranes', true],
    [...osmosis, 'Osmosis has to do with water', false],
    [...osmosis, 'What is osmosis?', false],
    [...osmosis, ' ', false],
    [...choice, 'It is meiosis', true],
    [...choice, 'mitosis', false],
    [...choice, 'meiosis or mitosis', false],
    [...choice, choice[0], false],
    ['Is a virus a cell?', 'No.', 'no, it is not', true],
    ['Is a virus a cell?', 'No.', 'Yes', false],
    ['When did the war end?', 'The war ended in 1945.', 'The war ended in 1918.', false],
    ['What is half of x?', '$\\frac{x}{2}$', 'x/2', true],
    [
      'Was ist Osmose?',
      'Das ist eine Bewegung von Wasser, die durch eine Membran geht.',
      'Wasser geht durch Membran',
      true,
    ],
    ['光合成とは何ですか？', '植物が光から糖を作る反応です。', '植物が光で糖を作ること', true],
  ];
  for (const [question, modelAnswer, typed, isRight] of cases) {
    assert.equal(answersQuestion({ question, modelAnswer }, typed), isRight, `${modelAnswer} : ${typed}`);
  }
});
