import type { KeyTerm } from '@/contract/models/solve';
import { questionToRetry } from '@/features/solve/conversation/state/messages';
import type { PracticeMCQ, SolveChatMessage, StepNavState, StructuredSolveResponse } from '@/features/solve/model';

/** The running request. `isResumed`: it was picked up on reopening, not sent from here. */
type Activity =
  | { kind: 'idle' }
  | { kind: 'replying'; isResumed: boolean; text: string }
  | {
      kind: 'solving';
      isResumed: boolean;
      snapshot: StructuredSolveResponse | null;
      /** The steps are all there, and the service has moved on to the links. */
      hasReachedLinks: boolean;
      showResources: boolean;
    };

export type ConversationState = {
  /** Rises with each new conversation. */
  key: number;
  solveId: string | null;
  subject: string | null;
  messages: readonly SolveChatMessage[];
  draft: string;
  activity: Activity;
  loadingCard: 'hidden' | 'shown' | 'exiting';
  isStepFocused: boolean;
  navigator: StepNavState | null;
  isChatExpanded: boolean;
  quiz: { status: 'closed' | 'loading' | 'open'; questions: PracticeMCQ[] };
  /** The solve that is being fetched to take this one's place. */
  openingId: string | null;
};

export type Action =
  | { type: 'began'; with?: Partial<Pick<ConversationState, 'solveId' | 'subject' | 'messages' | 'quiz'>> }
  | { type: 'opening'; solveId: string }
  | { type: 'typed'; text: string }
  | { type: 'solveStarted'; subject: string; question?: SolveChatMessage }
  | { type: 'solveIdentified'; solveId: string }
  | { type: 'solveProgressed'; snapshot: StructuredSolveResponse }
  | { type: 'linksSearching' }
  | { type: 'stepsDrawn' }
  | { type: 'replyStarted'; isResumed: boolean; question?: SolveChatMessage }
  | { type: 'replyGrew'; text: string }
  | { type: 'ended'; message?: SolveChatMessage }
  | { type: 'keyTermsRead'; solveId: string; keywords: KeyTerm[] }
  | { type: 'retried'; errorId: string }
  | { type: 'loadingCardLeft' }
  | { type: 'stepFocused'; isFocused: boolean }
  | { type: 'navigatorChanged'; navigator: StepNavState }
  | { type: 'chatExpanded'; isExpanded: boolean }
  | { type: 'quizChanged'; status: ConversationState['quiz']['status']; questions?: PracticeMCQ[] };

export const EMPTY_CONVERSATION: ConversationState = {
  key: 0,
  solveId: null,
  subject: null,
  messages: [],
  draft: '',
  activity: { kind: 'idle' },
  loadingCard: 'hidden',
  isStepFocused: false,
  navigator: null,
  isChatExpanded: false,
  quiz: { status: 'closed', questions: [] },
  openingId: null,
};

export const isBusy = ({ activity }: ConversationState) => activity.kind !== 'idle';
export const isEmpty = (state: ConversationState) => state.messages.length === 0 && !isBusy(state);
export const streamingSnapshot = ({ activity }: ConversationState) =>
  activity.kind === 'solving' ? activity.snapshot : null;
const hasStructuredAnswer = ({ messages }: ConversationState) =>
  messages.some(({ structuredResponse }) => structuredResponse);

const isFirstAnswerPending = ({ activity, messages }: ConversationState) =>
  activity.kind === 'solving' && messages.length <= 1;

/** Whether the step bar stands in the place of the plain input. */
export function showsStepBar(state: ConversationState) {
  const hasSteps = hasStructuredAnswer(state) || streamingSnapshot(state) !== null || isFirstAnswerPending(state);
  return hasSteps || state.isStepFocused || state.isChatExpanded;
}

/** Where nothing was solved, there is nothing to practise. */
export function offersQuiz(state: ConversationState) {
  const isSolved = state.messages.some(({ structuredResponse }) =>
    structuredResponse?.answers.some(({ finalAnswer }) => finalAnswer !== ''),
  );
  return isSolved && !isBusy(state) && !state.isStepFocused && !state.isChatExpanded;
}

/** The typed question, or the last one when it failed. */
export function unsentQuestion({ draft, messages }: ConversationState) {
  const last = messages.at(-1);
  return draft || (last?.isError && questionToRetry(messages, last.id)?.content) || undefined;
}

const afresh = ({ key }: ConversationState) => ({ ...EMPTY_CONVERSATION, key: key + 1 });

const appended = ({ messages }: ConversationState, message?: SolveChatMessage) =>
  message ? [...messages, message] : messages;

function whileSolving(state: ConversationState, change: Partial<Extract<Activity, { kind: 'solving' }>>) {
  return state.activity.kind === 'solving' ? { ...state, activity: { ...state.activity, ...change } } : state;
}

function retry(state: ConversationState, errorId: string): ConversationState {
  const question = questionToRetry(state.messages, errorId);
  if (!question) return state;
  const messages = state.messages.filter(({ id }) => id !== errorId && id !== question.id);
  // With its first question the solve goes too, or the text would be sent as a follow-up to no solution.
  if (messages.length === 0) return { ...afresh(state), draft: question.content };
  return { ...state, messages, draft: question.content, isChatExpanded: hasStructuredAnswer(state) };
}

function apply(state: ConversationState, action: Action): ConversationState {
  const { activity } = state;
  switch (action.type) {
    case 'began':
      return { ...afresh(state), ...action.with };
    case 'opening':
      return { ...state, openingId: action.solveId };
    case 'typed':
      return { ...state, draft: action.text };

    case 'solveStarted':
      return {
        ...state,
        subject: action.subject,
        messages: appended(state, action.question),
        draft: '',
        activity: {
          kind: 'solving',
          isResumed: !action.question,
          snapshot: null,
          hasReachedLinks: false,
          showResources: false,
        },
      };
    case 'solveIdentified':
      return { ...state, solveId: action.solveId };
    case 'solveProgressed':
      return whileSolving(state, { snapshot: action.snapshot });
    case 'linksSearching':
      return whileSolving(state, { hasReachedLinks: true });
    case 'stepsDrawn':
      return whileSolving(state, { showResources: true });

    case 'replyStarted':
      return {
        ...state,
        messages: appended(state, action.question),
        draft: '',
        activity: { kind: 'replying', isResumed: action.isResumed, text: '' },
      };
    case 'replyGrew':
      if (activity.kind !== 'replying') return state;
      return { ...state, activity: { ...activity, text: activity.text + action.text } };

    case 'ended':
      return {
        ...state,
        messages: appended(state, action.message),
        activity: { kind: 'idle' },
        // The streamed view goes, and takes its focus with it.
        ...(activity.kind === 'solving' && { isStepFocused: false, navigator: null, isChatExpanded: false }),
      };
    case 'keyTermsRead':
      if (action.solveId !== state.solveId) return state;
      return {
        ...state,
        messages: state.messages.map((message) =>
          message.structuredResponse
            ? { ...message, structuredResponse: { ...message.structuredResponse, keywords: action.keywords } }
            : message,
        ),
      };
    case 'retried':
      return retry(state, action.errorId);

    case 'loadingCardLeft':
      return { ...state, loadingCard: 'hidden' };
    case 'stepFocused':
      return { ...state, isStepFocused: action.isFocused, isChatExpanded: state.isChatExpanded && !action.isFocused };
    case 'navigatorChanged':
      return { ...state, navigator: action.navigator };
    case 'chatExpanded':
      return { ...state, isChatExpanded: action.isExpanded };
    case 'quizChanged':
      return { ...state, quiz: { status: action.status, questions: action.questions ?? state.quiz.questions } };
  }
}

/** The card shows for as long as nothing of the first answer is there, and then plays its exit. */
function withLoadingCard(state: ConversationState): ConversationState {
  const isWaiting = isFirstAnswerPending(state) && !streamingSnapshot(state);
  if (isWaiting) return state.loadingCard === 'hidden' ? { ...state, loadingCard: 'shown' } : state;
  return state.loadingCard === 'shown' ? { ...state, loadingCard: 'exiting' } : state;
}

export function reduce(state: ConversationState, action: Action): ConversationState {
  return withLoadingCard(apply(state, action));
}
