type Listener = (studySetId: string) => void;

const listeners = new Set<Listener>();

/** For whatever of a set lives on outside its screens. Answers the way to stop listening. */
export function onStudySetRemoved(listener: Listener): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export function announceRemoved(studySetIds: readonly string[]) {
  for (const id of studySetIds) listeners.forEach((listener) => listener(id));
}
