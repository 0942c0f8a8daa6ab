// What the parts of Solve hand to each other. Answers, steps, links and history records are the contract's own.
import type { KeyTerm, SolveAnswer, SolveLink, SolveTurn } from '@/contract/models/solve';

/** A whole answer, or as much of it as has arrived. */
export type StructuredSolveResponse = {
  answers: SolveAnswer[];
  links: SolveLink[];
  keywords?: KeyTerm[];
  title?: string;
};

export type SolveChatMessage = {
  id: string;
  role: 'user' | 'assistant';
  content: string;
  imageUris?: string[];
  structuredResponse?: StructuredSolveResponse;
  isError?: boolean;
};

export type PracticeMCQ = { question: string; options: { text: string; isCorrect: boolean }[]; explanation: string };

/** How an answer view lets the bar under it walk through its cards. */
export type StepNavState = {
  focused: boolean;
  currentStep: number | null;
  /** The steps and the closing card. */
  totalSteps: number;
  canGoBack: boolean;
  canGoNext: boolean;
  hasNextQuestion: boolean;
  goBack: () => void;
  goNext: () => void;
  startSteps: () => void;
  dismiss: () => void;
  goToNextQuestion: () => void;
};

/** A cropped photo on the device, and where it was uploaded to. */
export type ConfirmedSolveImage = { uri: string; uploadedUrl: string };

/** A solve from the history, as the conversation takes it over. */
export type SolveHistoryItem = {
  solveId: string;
  subject: string;
  imageUris: string[];
  questionText?: string;
  /** The plain-text answer of an older solve. */
  answer: string;
  messageHistory: SolveTurn[];
  structuredResponse?: StructuredSolveResponse;
};
