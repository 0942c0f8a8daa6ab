import type { SolveHistoryRecord } from '@/contract/models/solve';
import { createListeners } from '@/core/createListeners';
import {
  EMPTY_CONVERSATION,
  isBusy,
  reduce,
  type Action,
  type ConversationState,
} from '@/features/solve/conversation/state/conversationState';
import { createMessage, messagesOf, storedQuizOf, turnsOf } from '@/features/solve/conversation/state/messages';
import { followUp, resumeReply, resumeSolve, solve, type Request } from '@/features/solve/conversation/state/requests';
import { solveService } from '@/features/solve/data/solveService';
import type { SolveQuestion } from '@/features/solve/data/solveStream';
import type { ConfirmedSolveImage, StepNavState, StructuredSolveResponse } from '@/features/solve/model';

const COLLAPSE_DELAY_MS = 200;

export type FinishedSolve = SolveQuestion & { solveId: string; response: StructuredSolveResponse; subject: string };

export type Conversation = ReturnType<typeof createConversation>;

/** One conversation about one solve at a time, with at most one request running. */
export function createConversation(onSolveComplete: (finished: FinishedSolve) => void, draft = '') {
  const { subscribe, notify } = createListeners();
  let state: ConversationState = { ...EMPTY_CONVERSATION, draft };
  let running: AbortController | undefined;
  let collapseTimer: ReturnType<typeof setTimeout> | undefined;
  /** Rises whenever the user turns to something else, so that a solve fetched too late is dropped. */
  let choice = 0;

  function dispatch(action: Action) {
    state = reduce(state, action);
    notify();
  }

  function stop() {
    choice++;
    running?.abort();
    clearTimeout(collapseTimer);
  }

  function startRequest(): Request {
    running?.abort();
    const { signal } = (running = new AbortController());
    return { signal, dispatch: (action) => void (signal.aborted || dispatch(action)) };
  }

  function begin(content?: Extract<Action, { type: 'began' }>['with']) {
    stop();
    dispatch({ type: 'began', with: content });
  }

  async function ask(question: SolveQuestion, subject: string, imageUris?: string[]) {
    const request = startRequest();
    const message = createMessage('user', { content: question.text ?? '', imageUris });
    dispatch({ type: 'solveStarted', subject, question: message });

    const response = await solve(request, question, subject);
    const { solveId } = state;
    if (!response || !solveId || request.signal.aborted) return;
    onSolveComplete({ ...question, solveId, response, subject });
    await refreshKeyTerms(solveId);
  }

  /** The service may add terms after the stream has ended. The answer does without them, so a failure isn't shown. */
  async function refreshKeyTerms(solveId: string) {
    const stored = await solveService.getStoredSolve(solveId).catch(() => undefined);
    const keywords = stored?.structuredSolution?.keyTerms;
    if (keywords?.length) dispatch({ type: 'keyTermsRead', solveId, keywords });
  }

  function collapseChatSoon() {
    clearTimeout(collapseTimer);
    collapseTimer = setTimeout(() => dispatch({ type: 'chatExpanded', isExpanded: false }), COLLAPSE_DELAY_MS);
  }

  return {
    subscribe,
    getState: () => state,
    /** Stops listening to the service, for a screen that goes away. */
    stop,
    resetChat: () => begin(),

    solvePhotos(images: ConfirmedSolveImage[], subject: string) {
      const imageUrls = images.map(({ uploadedUrl }) => uploadedUrl);
      if (imageUrls.length === 0) return console.error('ERROR - pendingImages has no uploadedUrls, cannot solve');
      const imageUris = images.map(({ uri }) => uri);
      begin();
      void ask({ imageUrls }, subject, imageUris);
    },

    /** Sends the draft: as a follow-up once there is a solve, else as a first question. Answers whether it went. */
    send(selectedSubject: string) {
      const { solveId, messages, draft } = state;
      const text = draft.trim();
      if (!text || isBusy(state)) return false;

      collapseChatSoon();
      if (solveId) {
        dispatch({ type: 'replyStarted', isResumed: false, question: createMessage('user', { content: text }) });
        void followUp(startRequest(), solveId, text, turnsOf(messages));
      } else {
        void ask({ text }, selectedSubject);
      }
      return true;
    },

    /** Takes over a solve of the history, and picks up whatever it is still owed. */
    async open(record: SolveHistoryRecord) {
      const thisChoice = ++choice;
      dispatch({ type: 'opening', solveId: record._id });
      const item = await solveService.loadHistoryItem(record);
      if (thisChoice !== choice) return;

      const messages = messagesOf(item);
      const quiz = { status: 'closed', questions: storedQuizOf(item) } as const;
      begin({ solveId: item.solveId, subject: item.subject, messages, quiz });
      const isAnswered = messages.some(({ role }) => role === 'assistant');
      await (isAnswered ? resumeReply : resumeSolve)(startRequest(), item);
    },

    async openQuiz(onFailure?: () => void) {
      const { key, solveId, quiz } = state;
      if (!solveId || quiz.status === 'loading') return;
      if (quiz.questions.length > 0) return dispatch({ type: 'quizChanged', status: 'open' });

      dispatch({ type: 'quizChanged', status: 'loading' });
      try {
        const questions = await solveService.generateMCQ(solveId);
        if (state.key === key) dispatch({ type: 'quizChanged', status: 'open', questions });
      } catch (error) {
        if (state.key !== key) return;
        console.error('ERROR - Practice test failed:', error);
        dispatch({ type: 'quizChanged', status: 'closed' });
        onFailure?.();
      }
    },
    closeQuiz: () => dispatch({ type: 'quizChanged', status: 'closed' }),

    setDraft: (text: string) => dispatch({ type: 'typed', text }),
    retry(errorId: string) {
      clearTimeout(collapseTimer);
      dispatch({ type: 'retried', errorId });
    },
    expandChat() {
      clearTimeout(collapseTimer);
      dispatch({ type: 'chatExpanded', isExpanded: true });
    },
    collapseChatSoon,

    handleStepFocusChange: (isFocused: boolean) => dispatch({ type: 'stepFocused', isFocused }),
    handleStepNavChange: (navigator: StepNavState) => dispatch({ type: 'navigatorChanged', navigator }),
    handleStepsComplete: () => dispatch({ type: 'stepsDrawn' }),
    handleLoadingCardExit: () => dispatch({ type: 'loadingCardLeft' }),
  };
}
