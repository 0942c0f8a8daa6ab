import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { ProgressMethod, StudyStatus } from '@/contract/constants';
import type { StudyItem } from '@/contract/models/studyItems';
import type { StudySet } from '@/contract/models/studySet';
import { countByStatus, progressTotal } from '@/contract/rules/progress';
import type { RoundAnswer } from '@/contract/rules/round';
import { daysSince, msSince } from '@/features/library/model/elapsed';
import { trackStudyEvent } from '@/features/library/model/studyEvents';
import { withStatus } from '@/features/study/session/sessionRules';
import { isStudySetMasteredAfter, studySetItemTotal } from '@/features/study/session/setMastery';
import { STUDY_MODES } from '@/features/study/session/studyModes';
import { useIsScreenFocused } from '@/ui/focus/useIsScreenFocused';

type Inputs = {
  method: ProgressMethod;
  studySet: StudySet;
  items: readonly StudyItem[];
  sessionItems: readonly StudyItem[];
  currentIndex: number;
  startIndex: number;
  hasTopicFilter: boolean;
  entry: 'tabs' | 'navigation';
  isActiveTab: boolean;
  isFinished: boolean;
};

type Answer = {
  itemId: string;
  correct: boolean;
  previousStatus: StudyStatus;
  nextStatus: StudyStatus;
  hintUsed?: boolean;
};

const openSession = () => ({
  startedAt: Date.now(),
  seen: 0,
  correct: 0,
  newlyMastered: 0,
  attempts: new Map<string, number>(),
});

const elapsedSince = (time: number | null) => (time === null ? null : Date.now() - time);

/** The sets that have had an answer in this run of the app. */
const answeredSets = new Set<string>();

function trackFirstAnswer({ _id, progress, createdAt }: StudySet, method: ProgressMethod) {
  if (answeredSets.has(_id)) return;
  answeredSets.add(_id);
  if (progressTotal(progress) > (progress?.unfamiliar ?? 0)) return;
  trackStudyEvent('first_item_answered', _id, { method, ms_since_created: msSince(createdAt) });
}

function trackMastery({ studySet, method, items }: Inputs, itemId: string, topic: string | null) {
  const { _id, progressByMethod, createdAt } = studySet;
  trackStudyEvent('item_mastered', _id, { method, topic });

  const counts = countByStatus(withStatus(items, itemId, 'mastered'));
  if (!isStudySetMasteredAfter(progressByMethod, method, counts)) return;
  trackStudyEvent('study_set_mastered', _id, {
    items_total: studySetItemTotal(progressByMethod, method, counts),
    days_since_created: daysSince(createdAt),
  });
}

/** Reports a session for as long as items are on screen, and collects the answers of the round for its summary. */
export function useStudySessionAnalytics(inputs: Inputs) {
  const { method, studySet, items, sessionItems, currentIndex, startIndex, isFinished } = inputs;
  const isFocused = useIsScreenFocused();
  const isActive = sessionItems.length > 0 && inputs.isActiveTab && isFocused && !isFinished;
  const session = useRef<ReturnType<typeof openSession> | null>(null);
  const shownAt = useRef<number | null>(null);
  const cameFromResults = useRef(false);

  const [roundAnswers, setRoundAnswers] = useState<RoundAnswer[]>([]);
  const [wasFinished, setWasFinished] = useState(isFinished);
  if (isFinished !== wasFinished) {
    setWasFinished(isFinished);
    if (!isFinished) setRoundAnswers([]);
  }

  const start = useEffectEvent(() => {
    session.current = openSession();
    trackStudyEvent('study_session_started', studySet._id, {
      method,
      resumed: startIndex > 0,
      start_index: startIndex,
      items_total: sessionItems.length,
      topic_filter: inputs.hasTopicFilter,
      entry: cameFromResults.current ? 'results' : inputs.entry,
    });
  });

  const end = useEffectEvent(() => {
    const ended = session.current;
    if (!ended) return;
    session.current = null;
    if (isFinished) cameFromResults.current = true;
    trackStudyEvent('study_session_completed', studySet._id, {
      method,
      items_seen: ended.seen,
      correct: ended.correct,
      newly_mastered: ended.newlyMastered,
      duration_ms: elapsedSince(ended.startedAt),
      ended_by: isFinished ? 'finished' : 'left',
    });
  });

  useEffect(() => {
    if (!isActive) return;
    start();
    return () => end();
  }, [isActive]);

  useEffect(() => {
    shownAt.current = isActive ? Date.now() : null;
  }, [isActive, currentIndex]);

  /** Call it before the item's status changes. */
  function recordAnswer(answer: Answer) {
    const open = session.current;
    if (!open) return;
    const { itemId, correct, previousStatus, nextStatus, hintUsed = false } = answer;
    const isNewlyMastered = nextStatus === 'mastered' && previousStatus !== 'mastered';
    const attempt = (open.attempts.get(itemId) ?? 0) + 1;
    const topic = items.find(({ _id }) => _id === itemId)?.topic ?? null;

    open.attempts.set(itemId, attempt);
    open.seen += 1;
    open.correct += Number(correct);
    open.newlyMastered += Number(isNewlyMastered);
    setRoundAnswers((before) => [...before, { ...answer, topic }]);

    trackStudyEvent('answer_submitted', studySet._id, {
      method,
      correct,
      ms_to_answer: elapsedSince(shownAt.current),
      attempt,
      item_index: currentIndex,
      items_total: sessionItems.length,
      input_type: STUDY_MODES[method].inputType,
      hint_used: hintUsed,
      topic,
    });
    trackFirstAnswer(studySet, method);
    if (isNewlyMastered) trackMastery(inputs, itemId, topic);
  }

  function recordSkip() {
    if (!session.current) return;
    trackStudyEvent('item_skipped', studySet._id, {
      method,
      item_index: currentIndex,
      items_total: sessionItems.length,
      ms_on_item: elapsedSince(shownAt.current),
      topic: sessionItems[currentIndex]?.topic ?? null,
    });
  }

  return { recordAnswer, recordSkip, roundAnswers };
}
