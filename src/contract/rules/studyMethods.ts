import { PODCAST_LENGTHS, STUDY_METHODS, type PodcastLength, type StudyMethod } from '../constants.ts';

export function isStudyMethod(value: unknown): value is StudyMethod {
  return STUDY_METHODS.some((method) => method === value);
}

export function isPodcastLength(value: unknown): value is PodcastLength {
  return PODCAST_LENGTHS.some((length) => length === value);
}

export function resolvePodcastLength(value: unknown): PodcastLength {
  return isPodcastLength(value) ? value : 'auto';
}
