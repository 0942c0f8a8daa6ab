import type { Difficulty, PodcastLength, QuestionCount, ReadingLength } from '@/contract/constants';
import type { StudyMethodOptions } from '@/contract/inputs/studySets';
import { isPodcastLength } from '@/contract/rules/studyMethods';
import { msg } from '@/core/localisation/translate';
import type { ShownStudyMethod } from '@/features/library/model/studyMethods';

/** What the user has set for one method. */
export type OptionValues = {
  /** At most two, in the order in which they were picked. */
  speakers?: readonly string[];
  length?: PodcastLength | ReadingLength;
  amount?: QuestionCount;
  difficulty?: Difficulty;
  customInstructions?: string;
};

export const PODCAST_LENGTH_OPTIONS = [
  { key: 'auto', label: msg('Auto'), subtitle: msg('Based on content') },
  { key: 'short', label: msg('Short'), subtitle: msg('5-8 min') },
  { key: 'medium', label: msg('Medium'), subtitle: msg('10-15 min') },
  { key: 'long', label: msg('Long'), subtitle: msg('18-25 min') },
] as const;

export const READING_LENGTH_OPTIONS = [
  { key: 'concise', label: msg('Concise') },
  { key: 'standard', label: msg('Standard') },
  { key: 'detailed', label: msg('Detailed') },
] as const;

export const AMOUNT_OPTIONS = [
  { key: 'few', label: msg('Few'), subtitle: msg('1-15') },
  { key: 'standard', label: msg('Standard'), subtitle: msg('20-40') },
  { key: 'many', label: msg('Many'), subtitle: msg('50+') },
] as const;

export const DIFFICULTY_OPTIONS = [
  { key: 'easy', label: msg('Easy') },
  { key: 'medium', label: msg('Medium') },
  { key: 'hard', label: msg('Hard') },
] as const;

/** Which options a method has. */
export function optionKind(method: ShownStudyMethod) {
  if (method === 'podcast') return 'podcast';
  return method === 'notes' || method === 'personalTutor' ? 'reading' : 'items';
}

/** A third pick takes the place of the oldest. */
export function withSpeaker(speakers: readonly string[], speaker: string) {
  return speakers.includes(speaker) ? speakers : [...speakers.slice(-1), speaker];
}

/** Holds only what was set, and nothing at all for a method of which nothing was. */
export function buildOptionsPayload(method: ShownStudyMethod, values: OptionValues): StudyMethodOptions {
  const { speakers: [speaker1, speaker2] = [], length, amount, difficulty, customInstructions } = values;
  const own = {
    podcast: { speaker1, speaker2, length: isPodcastLength(length) ? length : undefined },
    reading: { length },
    items: { difficulty, questionCount: amount },
  }[optionKind(method)];
  const fields = Object.entries({ ...own, customInstructions: customInstructions?.trim() }).filter(
    ([, value]) => value,
  );
  return fields.length > 0 ? { [method]: Object.fromEntries(fields) } : {};
}
