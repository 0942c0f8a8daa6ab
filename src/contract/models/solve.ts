import type { FinalStreamEvent, StreamHeartbeatEvent, StreamOpenedEvent, StreamTextEvent } from './streams.ts';

export type SolvingStep = { step: number; title: string; explanation: string };
export type SolveAnswer = { finalAnswer: string; solvingSteps: SolvingStep[] };
export type KeyTerm = { term: string; definition: string };

export type SolveLink = {
  url: string;
  title: string;
  /** "youtube", or missing, for a video; anything else for a web page. */
  type?: string;
  thumbnail?: string;
  channelName?: string;
  duration?: string;
};

/** Not ready while it has no answers. */
export type StructuredSolution = { answers: SolveAnswer[]; links?: SolveLink[]; keyTerms?: KeyTerm[] };

export type SolveMcq = {
  question: string;
  options: { label: string; text: string }[];
  /** The label of the right option. */
  correctAnswer: string;
  explanation: string;
};

/** A "quiz" turn holds practice questions. */
export type SolveTurn = { role: 'user' | 'assistant' | 'quiz'; content: string; mcqs?: SolveMcq[] };

type SolveContent = {
  subject?: string;
  questionText?: string;
  imageUrls?: string[];
  solution?: string;
  structuredSolution?: StructuredSolution;
};

export type StoredSolve = SolveContent & { chatHistory: SolveTurn[] };

export type SolveHistoryRecord = SolveContent & {
  _id: string;
  updatedAt: string;
  title?: string;
  answerPreview?: string;
  questionPreview?: string;
  messageHistory?: SolveTurn[];
};

export type SolveStreamEvent =
  | StreamOpenedEvent
  | { solveId: string }
  | { type: 'title'; content: string }
  | { type: 'final_answer'; answerIndex: number; content: string }
  | { type: 'step'; answerIndex: number; step: SolvingStep }
  | { type: 'key_terms'; terms: KeyTerm[] }
  | { type: 'links_searching' }
  | { type: 'links'; links: SolveLink[] }
  | StreamHeartbeatEvent
  | FinalStreamEvent;

export type SolveFollowUpEvent = StreamOpenedEvent | StreamTextEvent | FinalStreamEvent;
