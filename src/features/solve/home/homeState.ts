import type { SolveHistoryRecord } from '@/contract/models/solve';
import type { FinishedSolve } from '@/features/solve/conversation/state/conversation';
import { DEFAULT_SUBJECT, type Subject } from '@/features/solve/subjects/subjects';

export type Mode = 'camera' | 'chat';

/** What the two panes and the drawer share. */
export type HomeState = {
  mode: Mode;
  subject: Subject;
  isCropping: boolean;
  /** Each rise makes the camera drop its waiting photos and leave the crop editor. */
  captureSessionKey: number;
  /** The conversation began with photos, so the next one begins at the camera again. */
  isFromCamera: boolean;
  newSolveItem: SolveHistoryRecord | null;
};

export type HomeAction =
  | { type: 'modeChosen'; mode: Mode }
  | { type: 'subjectChosen'; subject: Subject }
  | { type: 'cropChanged'; isCropping: boolean }
  | { type: 'photosConfirmed' }
  | { type: 'historyOpened' }
  | { type: 'cleared'; by: 'tab' | 'button' | 'deletion' }
  | { type: 'solved'; record: SolveHistoryRecord };

export const FIRST_HOME_STATE: HomeState = {
  mode: 'camera',
  subject: DEFAULT_SUBJECT,
  isCropping: false,
  captureSessionKey: 0,
  isFromCamera: false,
  newSolveItem: null,
};

export function reduceHome(state: HomeState, action: HomeAction): HomeState {
  const captureSessionKey = state.captureSessionKey + 1;
  switch (action.type) {
    case 'modeChosen':
      return { ...state, mode: action.mode, isFromCamera: state.isFromCamera && action.mode === 'camera' };
    case 'subjectChosen':
      return { ...state, subject: action.subject };
    case 'cropChanged':
      return state.isCropping === action.isCropping ? state : { ...state, isCropping: action.isCropping };
    case 'photosConfirmed':
      return { ...state, mode: 'chat', isCropping: false, isFromCamera: true };
    case 'historyOpened':
      return { ...state, mode: 'chat', captureSessionKey };
    case 'cleared': {
      const mode = action.by === 'tab' && state.isFromCamera ? 'camera' : state.mode;
      return { ...state, mode, captureSessionKey, isFromCamera: false };
    }
    case 'solved':
      return { ...state, newSolveItem: action.record };
  }
}

/** The editor can open behind the conversation, when a shot is analysed late. It takes the screen only where it shows. */
export const isEditorOnScreen = ({ mode, isCropping }: HomeState) => isCropping && mode === 'camera';

export function toHistoryRecord({
  solveId,
  response,
  subject,
  imageUrls = [],
  text,
}: FinishedSolve): SolveHistoryRecord {
  const { title, answers, keywords, links } = response;
  return {
    _id: solveId,
    title,
    imageUrls,
    questionText: text,
    subject,
    answerPreview: answers[0]?.finalAnswer,
    updatedAt: new Date().toISOString(),
    structuredSolution: { answers, keyTerms: keywords, links },
  };
}
