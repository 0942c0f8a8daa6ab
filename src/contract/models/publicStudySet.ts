import type { StudySetSubject } from '../constants.ts';
import type { StudySet } from './studySet.ts';

export type PublicStudySet = Pick<StudySet, '_id' | 'name' | 'lastModified' | 'studyMethods'> & {
  subject: StudySetSubject;
  slug: string;
};
