import type { FolderColor } from '../constants.ts';
import type { StudySetSort, StudySetSummary } from './studySet.ts';

export type Folder = {
  _id: string;
  name: string;
  color: FolderColor;
  studySetCount: number;
  studySetSort?: StudySetSort;
};

export type SharedFolder = Pick<Folder, '_id' | 'name' | 'studySetCount'> & {
  studySets: StudySetSummary[];
  viewerOwnsFolder: boolean;
};
