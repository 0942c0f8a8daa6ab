import assert from 'node:assert/strict';
import { test } from 'node:test';
import { isSolved, solveQuestion } from './answerQuestion.ts';
import { writeQuiz } from './practice.ts';
import { answerOf } from './problem.ts';
import { TOPICS } from './topics.ts';

test('every topic has five different questions of its kind, and the marked option answers the question as it is shown', () => {
  for (const topic of TOPICS) {
    for (const seed of [0, 7, 2 ** 31 - 1]) {
      const quiz = writeQuiz([topic], seed);
      assert.equal(new Set(quiz.map(({ question }) => question)).size, 5, topic);

      for (const { question, options, correctAnswer } of quiz) {
        const [outcome] = solveQuestion(question);
        assert.ok(outcome && isSolved(outcome), question);
        assert.equal(outcome.topic, topic, question);
        assert.equal(new Set(options.map(({ text }) => text)).size, 4, question);
        assert.equal(options.find(({ label }) => label === correctAnswer)?.text, answerOf(outcome.result), question);
      }
    }
  }
});

test('the topics of a solve take turns, and the right option moves about', () => {
  const quiz = writeQuiz(['linear', 'factoring'], 1);
  assert.deepEqual(
    quiz.map(({ question }) => /^\w+/.exec(question)?.[0]),
    ['Solve', 'Factor', 'Solve', 'Factor', 'Solve'],
  );
  assert.ok(new Set(quiz.map(({ correctAnswer }) => correctAnswer)).size > 1);
});
