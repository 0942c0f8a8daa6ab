import type { SolveAnswer, SolveStreamEvent, SolvingStep } from '@/contract/models/solve';
import type { StructuredSolveResponse } from '@/features/solve/model';

export type ContentEvent = Extract<SolveStreamEvent, { type: string }>;

/** What a stream has delivered so far. Answers go by their index, since they may come in any order. */
export type Received = Omit<StructuredSolveResponse, 'answers'> & { answers: Record<number, SolveAnswer> };

export const NOTHING_RECEIVED: Received = { answers: {}, links: [] };

function withStep(steps: SolvingStep[], step: SolvingStep) {
  const isKnown = steps.some((known) => known.step === step.step);
  return isKnown ? steps.map((known) => (known.step === step.step ? step : known)) : [...steps, step];
}

function withAnswer(received: Received, index: number, change: (answer: SolveAnswer) => Partial<SolveAnswer>) {
  const answer = received.answers[index] ?? { finalAnswer: '', solvingSteps: [] };
  return { ...received, answers: { ...received.answers, [index]: { ...answer, ...change(answer) } } };
}

/** Whatever the event leaves alone stays the same object, which spares its view a redraw. */
export function receive(received: Received, event: ContentEvent): Received {
  switch (event.type) {
    case 'final_answer':
      return withAnswer(received, event.answerIndex, () => ({ finalAnswer: event.content }));
    case 'step':
      return withAnswer(received, event.answerIndex, ({ solvingSteps }) => ({
        solvingSteps: withStep(solvingSteps, event.step),
      }));
    case 'key_terms':
      return { ...received, keywords: event.terms.length > 0 ? event.terms : undefined };
    case 'links':
      return { ...received, links: event.links.map((link) => ({ ...link, type: link.type || 'youtube' })) };
    case 'title':
      return { ...received, title: event.content || received.title };
    default:
      return received;
  }
}

export function snapshotOf(received: Received): StructuredSolveResponse {
  // An object lists whole-number keys in rising order.
  return { ...received, answers: Object.values(received.answers) };
}
