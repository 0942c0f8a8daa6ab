import { useRef } from 'react';
import { getNextStatus, knownStatus } from '@/contract/rules/progress';
import { keepUnsentTextOnDevice, unsentText } from '@/core/unsentTexts';
import { resumeIndexAfter } from '@/features/study/session/sessionRules';
import { useStateFor } from '@/features/study/session/useStateFor';
import type { StudySession } from '@/features/study/session/useStudySession';
import { api } from '@/service/api';
import { logApiError } from '@/service/errors';

type Check = { id: string; answer: string; currentIndex: number };

const CHECKS = {
  fillInTheBlank: {
    send: (questionId: string, check: Check) =>
      api.studyMethods.fillInTheBlank.validateAnswer({ questionId, ...check }),
    statusUnlessMoved: getNextStatus,
    failurePrefix: 'ERROR - validating fill in the blank answer:',
  },
  writtenTests: {
    send: (testId: string, check: Check) => api.studyMethods.writtenTests.validateAnswer({ testId, ...check }),
    statusUnlessMoved: (status: string, _isCorrect: boolean) => knownStatus(status),
    failurePrefix: 'ERROR - validating answer:',
  },
};

const UNTOUCHED = { text: '', isChecking: false, wasSubmitted: false };

export type TypedAnswer = ReturnType<typeof useTypedAnswer>;

/**
 * What the student types for the item on screen, and its way to the service's verdict. Until there is one, neither a look
 * at another item nor leaving the set or the app loses it.
 */
export function useTypedAnswer(session: StudySession<keyof typeof CHECKS>, onFailure: () => void) {
  const { method, studySet, items, item, visit, verdict } = session;
  const place = `answer ${item?._id}`;
  const [{ text, isChecking, wasSubmitted }, update] = useStateFor(visit, () => ({
    ...UNTOUCHED,
    text: unsentText<string>(place) ?? '',
  }));
  // Set at once: a second press can arrive before the first is drawn.
  const visitsInCheck = useRef(new Set<string>());
  // A field in a hidden tab would keep the keyboard up.
  const isEditable = !isChecking && !verdict && session.isActiveTab;
  const isBlank = text.trim() === '';
  const canSubmit = isEditable && !isBlank;

  function setText(typed: string) {
    update({ text: typed });
    keepUnsentTextOnDevice(place, typed);
  }

  async function submit({ hintUsed }: { hintUsed?: boolean } = {}) {
    if (!item || !canSubmit || visitsInCheck.current.has(visit)) return;
    const { send, statusUnlessMoved, failurePrefix } = CHECKS[method];
    visitsInCheck.current.add(visit);
    update({ isChecking: true, wasSubmitted: true });

    await send(item._id, { id: studySet._id, answer: text, currentIndex: resumeIndexAfter(items, item._id) }).then(
      ({ isCorrect, statusUpdated, newStatus }) => {
        const nextStatus = (statusUpdated && newStatus) || statusUnlessMoved(item.status, isCorrect);
        session.answer({ correct: isCorrect, nextStatus, hintUsed });
        keepUnsentTextOnDevice(place, '');
      },
      (error) => {
        logApiError(error, failurePrefix);
        onFailure();
      },
    );
    visitsInCheck.current.delete(visit);
    update({ isChecking: false });
  }

  return {
    text,
    setText,
    isBlank,
    isEditable,
    isChecking,
    wasSubmitted,
    canSubmit,
    submit,
  };
}
