import { MIN_ITEMS_PER_TOPIC, type StudyStatus } from '../constants.ts';
import type { StudyProgress } from '../models/progress.ts';
import { countByStatus, isFullyMastered } from './progress.ts';

export type RoundItem = { status?: unknown; topic?: string | null };

/** An item may be answered more than once in a round. */
export type RoundAnswer = {
  previousStatus: StudyStatus;
  nextStatus: StudyStatus;
  correct: boolean;
  topic?: string | null;
};

export type TopicMove = {
  topic: string;
  right: number;
  missed: number;
  toLearning: number;
  newlyMastered: number;
  /** Counted, like `total`, over the topic's items after the round. */
  mastered: number;
  total: number;
  isNowMastered: boolean;
};

export type RoundSummary = {
  answered: number;
  correct: number;
  toLearning: number;
  newlyMastered: number;
  before: StudyProgress;
  after: StudyProgress;
  topics: TopicMove[];
  masteredTopics: TopicMove[];
  revisitTopic: string | null;
  isMethodMastered: boolean;
};

/** A pose of the mascot. */
export type RoundMood = 'celebrate' | 'trophy-polish' | 'cheer' | 'point' | 'hang-in-there';

export function topicKey(topic: string): string {
  return topic.trim().toLocaleLowerCase();
}

function groupByTopic<Entry extends { topic?: string | null }>(entries: readonly Entry[]) {
  const groups = new Map<string, { topic: string; entries: Entry[] }>();
  for (const entry of entries) {
    const topic = entry.topic?.trim();
    if (!topic) continue;
    const key = topicKey(topic);
    const group = groups.get(key) ?? { topic, entries: [] };
    group.entries.push(entry);
    groups.set(key, group);
  }
  return groups;
}

function countMoves(answers: readonly RoundAnswer[]) {
  const count = (test: (answer: RoundAnswer) => boolean) => answers.filter(test).length;
  return {
    correct: count((answer) => answer.correct),
    toLearning: count((answer) => answer.previousStatus === 'unfamiliar' && answer.nextStatus === 'learning'),
    newlyMastered: count((answer) => answer.previousStatus !== 'mastered' && answer.nextStatus === 'mastered'),
  };
}

/** The topics that the round touched, in the order and the spelling of their first answers. */
export function topicMoves(answers: readonly RoundAnswer[], itemsAfterRound: readonly RoundItem[]): TopicMove[] {
  const itemsByTopic = groupByTopic(itemsAfterRound);
  return [...groupByTopic(answers)].map(([key, { topic, entries }]) => {
    const { correct, toLearning, newlyMastered } = countMoves(entries);
    const items = itemsByTopic.get(key)?.entries ?? [];
    const { mastered } = countByStatus(items);
    return {
      topic,
      right: correct,
      missed: entries.length - correct,
      toLearning,
      newlyMastered,
      mastered,
      total: items.length,
      isNowMastered: newlyMastered > 0 && items.length >= MIN_ITEMS_PER_TOPIC && mastered === items.length,
    };
  });
}

export function summarizeRound(answers: readonly RoundAnswer[], itemsAfterRound: readonly RoundItem[]): RoundSummary {
  const after = countByStatus(itemsAfterRound);
  const before = { ...after };
  for (const { previousStatus, nextStatus } of answers) {
    before[nextStatus] -= 1;
    before[previousStatus] += 1;
  }

  const moves = countMoves(answers);
  const topics = topicMoves(answers, itemsAfterRound);
  const [weakest] = topics.filter(({ missed }) => missed > 0).sort((a, b) => b.missed - a.missed || a.right - b.right);
  return {
    answered: answers.length,
    ...moves,
    before,
    after,
    topics,
    masteredTopics: topics.filter(({ isNowMastered }) => isNowMastered),
    revisitTopic: weakest?.topic ?? null,
    isMethodMastered: moves.newlyMastered > 0 && isFullyMastered(after),
  };
}

export function isLowScoreRound({ answered, correct }: Pick<RoundSummary, 'answered' | 'correct'>): boolean {
  return answered > 0 && correct / answered < 0.5;
}

export function roundMood(summary: RoundSummary): RoundMood {
  if (summary.isMethodMastered) return 'celebrate';
  if (summary.newlyMastered > 0) return summary.masteredTopics.length > 0 ? 'celebrate' : 'trophy-polish';
  if (summary.toLearning > 0) return isLowScoreRound(summary) ? 'point' : 'cheer';
  if (summary.answered > 0 && summary.correct === summary.answered) return 'cheer';
  return isLowScoreRound(summary) ? 'hang-in-there' : 'point';
}
