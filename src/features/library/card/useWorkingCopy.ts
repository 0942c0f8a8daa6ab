import { useState } from 'react';
import type { StudySet } from '@/contract/models/studySet';
import { emptyStudySetProgress, progressTotal } from '@/contract/rules/progress';

/** The set as a card shows it: a reset shows ahead of the service's answer, until a fresh set arrives. */
export function useWorkingCopy(studySet: StudySet) {
  const [source, setSource] = useState(studySet);
  const [isShownReset, showAsReset] = useState(false);
  if (source !== studySet) {
    setSource(studySet);
    showAsReset(false);
  }

  const workingCopy = isShownReset
    ? { ...studySet, progress: { ...emptyStudySetProgress(), unfamiliar: progressTotal(studySet.progress) } }
    : studySet;
  return { workingCopy, showAsReset };
}
