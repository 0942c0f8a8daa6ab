import { PROGRESS_METHODS, type ProgressMethod, type StudyMethod } from '../../src/contract/constants.ts';
import type { TutorLesson } from '../../src/contract/models/reading.ts';
import type { StudyItem } from '../../src/contract/models/studyItems.ts';
import type { Database } from '../ground/database/database.ts';
import type { FieldsOf } from '../ground/itemKinds.ts';
import { addQuestion, finishReply } from '../student/chat/history.ts';
import { putMethod, type StoredItem } from '../student/library/generation.ts';
import { addStudySet } from '../student/library/studySets.ts';
import { STATISTICS } from '../student/samples/materials.ts';
import { resumeAt } from '../student/studying/resumePoints.ts';

type Standing = Partial<Omit<StudyItem, '_id'>>;

/** Every method that is named is chosen and completed, also with an empty list. */
export type ReadySet = { [Method in ProgressMethod]?: (FieldsOf[Method] & Standing)[] } & {
  name?: string;
  /** What the chat quotes from. */
  material?: string;
  folderId?: string;
  chatSuggestions?: string[];
  notes?: { content: string; keypoints?: string[] };
  lesson?: TutorLesson;
  resumeAt?: Partial<Record<ProgressMethod, number>>;
};

/** A set that has been read, with exactly the given items. It comes first in the library. */
export function addReadySet(db: Database, userId: string, set: ReadySet) {
  const { name = 'Statistics', material = STATISTICS, folderId, chatSuggestions } = set;
  const now = Date.now();

  return db.transaction(() => {
    const setId = addStudySet(db, userId, {
      name,
      material,
      folderId,
      fileType: 'text',
      lastViewed: now,
      chatSuggestions,
    });

    function put(method: StudyMethod, items: Standing[]) {
      const stored = items.map(({ status, topic = null, ...fields }): StoredItem => ({
        status,
        topic,
        fields: JSON.stringify(fields),
      }));
      putMethod(db, setId, { method, status: 'completed', requested_at: now, regenerations: 0, options: '{}' }, stored);
    }

    for (const method of PROGRESS_METHODS) {
      if (set[method]) put(method, set[method]);
      resumeAt({ db, setId, method }, set.resumeAt?.[method] ?? 0);
    }
    if (set.notes) put('notes', [set.notes as Standing]);
    if (set.lesson) put('personalTutor', [set.lesson as Standing]);
    return { id: setId, name };
  });
}

/** "Question 1", "Reply 1", "Question 2" and so on. An odd count leaves the last question without a reply. */
export function fillChat(db: Database, setId: string, count: number) {
  db.transaction(() => {
    for (let number = 1; number * 2 - 1 <= count; number++) {
      const turn = addQuestion(db, setId, { question: `Question ${number}` });
      if (number * 2 <= count) finishReply(db, turn, `Reply ${number}`);
    }
  });
}
