import assert from 'node:assert/strict';
import { test } from 'node:test';
import { CHANGES, CLAIMS } from '../../testing/followUps.ts';
import { answerQuestion } from './answerQuestion.ts';
import { writeReply } from './reply.ts';

const replyTo = ({ question, message }: { question: string; message: string }) =>
  writeReply(message, { question, answers: answerQuestion(question).solution.answers, earlier: [] });

/** "?" if the reply doesn't judge. */
function verdictIn(reply: string) {
  if (reply.startsWith('**Not quite') || reply.includes("isn't all")) return 'part';
  return /^\*\*(Yes|No)\b/.exec(reply)?.[1]?.toLowerCase() ?? '?';
}

const plain = (tex: string) => tex.replace(/\\text\{([^{}]*)\}/g, '$1').replace(/[\s$;]|\\[,;!]/g, '');
const answerIn = (reply: string) => plain(/\*\*Answer:\*\* (.*)$/s.exec(reply)?.[1] ?? '');

const OPEN = new Set(['?', '-', '']);
/** Of those that have an answer, so many get it. */
const LEAST_SHARE = 0.95;

type Case = { question: string; message: string; expected: string; found: string };

function assertSound(cases: Case[], isRight: (each: Case) => boolean) {
  const wrong = cases.filter((each) => !OPEN.has(each.found) && !isRight(each));
  const answerable = cases.filter(({ expected }) => !OPEN.has(expected));
  const answered = answerable.filter(({ found }) => !OPEN.has(found));
  assert.deepEqual(wrong, []);
  assert.ok(answered.length >= LEAST_SHARE * answerable.length, `${answered.length} of ${answerable.length} answered`);
}

test('no right answer of a student is called wrong, and no wrong one right', () => {
  const cases = CLAIMS.map((claim) => ({ ...claim, found: verdictIn(replyTo(claim)) }));
  assertSound(cases, ({ expected, found }) => found === expected);
});

test('a question that goes on from the last one keeps all the rest of it, or gets no answer', () => {
  const cases = CHANGES.map((change) => ({ ...change, found: answerIn(replyTo(change)) }));
  assertSound(cases, ({ expected, found }) => found.includes(expected));
});
