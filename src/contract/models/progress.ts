import type { StudyStatus } from '../constants.ts';

/** How many items stand on each stage of the mastery ladder. */
export type StudyProgress = Record<StudyStatus, number>;
