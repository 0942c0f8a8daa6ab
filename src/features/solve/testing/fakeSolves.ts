import type { SolveFollowUpEvent, SolveMcq, SolveStreamEvent, SolveTurn, StoredSolve } from '@/contract/models/solve';
import { fakeService } from '@/service/testing/fakeService';
import { feedNextCall } from '@/service/testing/fakeStream';

export const nextSolve = () => feedNextCall<SolveStreamEvent>(fakeService.solve.structured);
export const nextReply = () => feedNextCall<SolveFollowUpEvent>(fakeService.solve.followUp);
export const nextResumed = () => feedNextCall<SolveStreamEvent | SolveFollowUpEvent>(fakeService.streams.resume);

export const result = (content: string, answerIndex = 0) => ({ type: 'final_answer', answerIndex, content }) as const;

export const step = (number: number, title = `Step ${number}`, answerIndex = 0) =>
  ({ type: 'step', answerIndex, step: { step: number, title, explanation: `Why ${number}` } }) as const;

export const solution = (finalAnswer: string) => ({ answers: [{ finalAnswer, solvingSteps: [] }] });

/** Stored turns by their texts. One that begins with "Q" is a question. */
export const turns = (...texts: string[]) =>
  texts.map((content) => ({ role: content.startsWith('Q') ? ('user' as const) : ('assistant' as const), content }));

export const MCQ: SolveMcq = {
  question: '1 + 1?',
  options: [
    { label: 'A', text: '3' },
    { label: 'B', text: '2' },
  ],
  correctAnswer: 'B',
  explanation: 'Count on.',
};

export const QUIZ_TURN: SolveTurn = { role: 'quiz', content: '', mcqs: [MCQ] };

export function setStoredSolve(solve: Partial<StoredSolve>) {
  fakeService.solve.get.mockResolvedValue({ data: { chatHistory: [], ...solve } });
}
