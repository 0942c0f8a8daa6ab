import type { StudySet } from '@/contract/models/studySet';
import { msg } from '@/core/localisation/translate';

const FAILURES = {
  unreadable: { title: msg('Content extraction failed'), text: msg('Try using a different file or input.') },
  tooLarge: { title: msg('File size too large'), text: msg('Please upload a smaller file') },
  unheard: { title: msg('No transcript available'), text: msg('Try using a different file or input.') },
  unreachable: { title: msg('Failed to connect'), text: msg('Please check your connection and try again.') },
  unknown: { title: msg('Extraction Failed'), text: msg('Unable to extract content. Please try again.') },
};

const UNREADABLE_PHOTO = {
  title: FAILURES.unreadable.title,
  text: msg("This image can't be processed. Try a different image."),
};

/** What a student is told of material that could not be read. */
export const readingFailureOf = ({ readingFailure, fileType }: StudySet) =>
  readingFailure === 'unreadable' && fileType === 'image' ? UNREADABLE_PHOTO : FAILURES[readingFailure ?? 'unknown'];

/** Another try would end the same. */
export const isBeyondRetry = ({ readingFailure }: StudySet) =>
  readingFailure === 'unreadable' || readingFailure === 'unheard';
