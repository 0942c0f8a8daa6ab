import { acknowledgement, checked, contractBuilder, result, route, SLOW } from '../contractBuilder.ts';
import {
  appendStudySetNotesBodySchema,
  getPodcastLiveSessionParamsSchema,
  getStudySetNotesQuerySchema,
  updateStudySetNotesBodySchema,
} from '../inputs/studyMethods.ts';
import type { LiveAudioConfig, LiveAvailability, LiveSession, StudySetPodcast } from '../models/podcast.ts';
import type { StudySetNotes, TutorLesson } from '../models/reading.ts';
import { idParamsSchema, withId } from '../schemas.ts';
import { studyItemGroups } from './studyItems.ts';

export const studyMethodsContract = contractBuilder.prefix('/studysets').router({
  ...studyItemGroups,
  notes: {
    get: route('GET', '/{id}/notes')
      .input(checked(() => withId(getStudySetNotesQuerySchema)))
      .output(result<StudySetNotes>()),
    update: route('PUT', '/{id}/notes', { invalidInputErrorCode: 'INVALID_NOTES' })
      .input(checked(() => withId(updateStudySetNotesBodySchema)))
      .output(acknowledgement),
    append: route('POST', '/{id}/notes/append', { invalidInputErrorCode: 'INVALID_NOTES' })
      .input(checked(() => withId(appendStudySetNotesBodySchema)))
      .output(acknowledgement),
  },
  tutor: {
    getLesson: route('GET', '/{id}/tutor')
      .input(checked(() => idParamsSchema))
      .output(result<{ lesson: TutorLesson }>()),
  },
  podcast: {
    get: route('GET', '/{id}/podcast', SLOW)
      .input(checked(() => idParamsSchema))
      .output(result<StudySetPodcast>()),
    liveConfig: route('GET', '/podcast/live/config').output(result<LiveAudioConfig>()),
    liveSession: route('GET', '/podcast/live/session/{sessionId}')
      .input(checked(() => getPodcastLiveSessionParamsSchema))
      .output(result<LiveSession>()),
    liveAvailability: route('GET', '/{id}/podcast/live/availability')
      .input(checked(() => idParamsSchema))
      .output(result<LiveAvailability>()),
  },
});
