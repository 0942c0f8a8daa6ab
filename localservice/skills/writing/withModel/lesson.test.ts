import assert from 'node:assert/strict';
import { test } from 'node:test';
import { ENGLISH } from '../../../ground/language/languages/english.ts';
import { soundLesson, type LessonPart } from './lesson.ts';

const PASSAGE = `A delta is flat, wet land with many channels. It grows where a river slows down and drops its mud and sand near the sea.`;

const WHOLE: LessonPart = {
  explanation: ['A **delta** is flat land near the sea. A river drops its mud there, and so the land grows.'],
  heading: 'How a delta grows',
  question: 'What is a delta made of?',
  solution: 'It is made of the mud and sand that a river drops.',
};

const partWith = (more: Partial<LessonPart>) =>
  soundLesson({ ...WHOLE, ...more }, PASSAGE, { read: ENGLISH, written: ENGLISH });

test('a part of a lesson that says no more than its heading, or has none, is left to rules', () => {
  assert.match(partWith({}) ?? '', /^## How a delta grows\n\nA \*\*delta\*\* is .*\n\n> \*\*What is/s);
  const refused: Partial<LessonPart>[] = [
    { explanation: ['Delta'], question: 'Delta', solution: 'Delta' },
    { heading: '' },
    { heading: 'Heading' },
    { heading: PASSAGE },
  ];
  for (const more of refused) assert.equal(partWith(more), undefined, JSON.stringify(more));
});
