import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { ProgressMethod, StudyStatus } from '@/contract/constants';
import { countByStatus, getNextStatus, knownStatus } from '@/contract/rules/progress';
import { useTranslate } from '@/core/localisation/useTranslate';
import { completesMastery } from '@/features/library/model/mastery';
import type { ItemOf } from '@/features/study/items/itemKinds';
import { useStudyItems } from '@/features/study/items/useStudyItems';
import { inTopics, resumeIndexAfter, startPosition, withStatus } from '@/features/study/session/sessionRules';
import { createSessionWrites } from '@/features/study/session/sessionWrites';
import type { StudyModeProps } from '@/features/study/session/studyModeProps';
import { STUDY_MODES } from '@/features/study/session/studyModes';
import { useLatest } from '@/features/study/session/useLatest';
import { usePlace, type ArrivalFocus } from '@/features/study/session/usePlace';
import { useStateFor } from '@/features/study/session/useStateFor';
import { useStudySessionAnalytics } from '@/features/study/session/useStudySessionAnalytics';
import { playErrorSound, playSuccessSound } from '@/features/study/sound/answerSounds';
import { announce } from '@/platform/view/announce';
import { useIsScreenFocused } from '@/ui/focus/useIsScreenFocused';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';

export type StudySession<Method extends ProgressMethod = ProgressMethod> = ReturnType<typeof useStudySession<Method>>;

/** Without a `nextStatus` the item takes one step on the ladder. */
type Grade = { correct: boolean; nextStatus?: StudyStatus; hintUsed?: boolean };
type Verdict = { correct: boolean; completesMastery: boolean };
type Phase = 'loading' | 'failed' | 'empty' | 'summary' | 'session';

const NO_TOPICS: readonly string[] = [];
const UNANSWERED: { verdict: Verdict | null } = { verdict: null };

/** The session that all four answer modes run: one item at a time, each answer a step on the ladder, then a summary. */
export function useStudySession<Method extends ProgressMethod>(
  method: Method,
  { route, embedded = false, selectedTopics = NO_TOPICS, isActiveTab = !embedded }: StudyModeProps,
  onLoaded?: (items: ItemOf<Method>[]) => void,
) {
  const translate = useTranslate();
  const mode = STUDY_MODES[method];
  const studySet = route.params.studySetData;
  const isFocused = useIsScreenFocused();
  const list = useStudyItems(method, studySet._id, false, isFocused);
  const [writes] = useState(() => createSessionWrites(method));

  const { items, loading, error } = list;
  const sessionItems = inTopics(items, selectedTopics);
  const scopes = { items, sessionItems };
  const place = usePlace({
    total: sessionItems.length,
    start: loading || error ? null : startPosition(items, sessionItems, list.currentIndex),
    topics: selectedTopics,
    isFocused,
    keepsAnswerOnReturn: mode.keepsAnswerOnReturn,
  });
  const { position, isFinished } = place;
  const item: ItemOf<Method> | undefined = sessionItems[position];
  const isLast = position === sessionItems.length - 1;

  const visit = `${place.arrivals} ${item?._id}`;
  const [{ verdict }, updateVisit] = useStateFor(visit, UNANSWERED);
  // Set at once: a second tap can arrive before the first is drawn.
  const answeredVisit = useRef<string | null>(null);
  useEffect(() => () => void (answeredVisit.current = null), [visit]);

  const { recordAnswer, recordSkip, roundAnswers } = useStudySessionAnalytics({
    method,
    studySet,
    items,
    sessionItems,
    currentIndex: position,
    startIndex: list.currentIndex,
    hasTopicFilter: selectedTopics.length > 0,
    entry: embedded ? 'tabs' : 'navigation',
    isActiveTab,
    isFinished,
  });

  const reportItems = useEffectEvent((loaded: ItemOf<Method>[]) => onLoaded?.(loaded));
  useEffect(() => {
    if (!loading) reportItems(items);
  }, [items, loading]);

  // Spoken after the focus has moved on, which would cut it short.
  const speak = useEffectEvent(({ correct }: Verdict) => {
    const solution = item && mode.solutionOf?.(item);
    const correction = solution ? `. ${translate('Correct Answer')}: ${solution}` : '';
    announce(correct ? translate('Correct!') : translate('Incorrect') + correction);
  });
  useEffect(() => {
    if (verdict) speak(verdict);
  }, [verdict]);

  function endRound(focus?: ArrivalFocus) {
    place.finish(focus);
    writes.resetSession(studySet._id);
  }

  function settle(answered: ItemOf<Method>, answeredIn: string, { correct, hintUsed, ...grade }: Grade) {
    const itemId = answered._id;
    const previousStatus = knownStatus(answered.status);
    const status = grade.nextStatus ?? getNextStatus(previousStatus, correct);
    if (answeredIn !== visit) {
      // The student has moved on, so a verdict that comes this late changes only its own item.
      list.setStatus(itemId, status);
      return 'ignored';
    }
    if (answeredVisit.current === visit) return 'ignored';
    answeredVisit.current = visit;

    if (correct) playSuccessSound();
    else playErrorSound();
    recordAnswer({ itemId, correct, previousStatus, nextStatus: status, hintUsed });
    list.setStatus(itemId, status);
    // Set again when it is stored: a load may have read the old status in between.
    const write = { id: studySet._id, status, currentIndex: resumeIndexAfter(items, itemId) };
    writes.saveStatus(itemId, write, () => list.setStatus(itemId, status));

    const isMastered = completesMastery(previousStatus, withStatus(scopes[mode.masteryOver], itemId, status));
    updateVisit({ verdict: { correct, completesMastery: isMastered } });
    if (!mode.endsRoundAtOnce({ completesMastery: isMastered, isLast })) return 'answered';
    endRound();
    return 'finished';
  }
  const latestSettle = useLatest(settle);

  function goBack() {
    void impactAsync(ImpactFeedbackStyle.Light);
    place.move(-1);
  }

  function goForward({ wasAttempted }: { wasAttempted: boolean }) {
    void impactAsync(ImpactFeedbackStyle.Light);
    if (!wasAttempted) recordSkip();
    if (mode.arrowEndsRound && verdict && isLast) endRound();
    else place.move(1);
  }

  /** The "Next" below a verdict. */
  function proceed() {
    void impactAsync(ImpactFeedbackStyle.Light);
    if (isLast || verdict?.completesMastery) endRound('field');
    else place.move(1, 'field');
  }

  /** Without a connection the next round has the items at hand, unless the service has just reset them. */
  async function continueLearning({ wasReset = false } = {}) {
    if (mode.reloadsForNextRound) {
      await writes.settled();
      await list.refetch();
      if (!wasReset) list.settleForLoaded();
    }
    place.startOver();
  }

  function phase(): Phase {
    if (isFinished) return 'summary';
    if (loading) return 'loading';
    if (error) return 'failed';
    return sessionItems.length === 0 ? 'empty' : 'session';
  }

  return {
    method,
    studySet,
    embedded,
    isActiveTab,
    selectedTopics,
    phase: phase(),
    items,
    counts: countByStatus(scopes[mode.countsOver]),
    item,
    position,
    total: sessionItems.length,
    /** Names one stay of one item on screen. What the student did with the item lasts as long as this. */
    visit,
    arrivalFocus: place.arrivalFocus,
    verdict,
    roundAnswers,

    refetch: list.refetch,
    storeExplanation: list.storeExplanation,
    writesSettled: writes.settled,
    recordSkip,
    move: place.move,
    goBack,
    goForward,
    proceed,
    continueLearning,

    /** Answers the item of this render, also when it is called after an `await`. */
    answer: (grade: Grade): ReturnType<typeof settle> => (item && latestSettle()?.(item, visit, grade)) ?? 'ignored',
  };
}
