import type {
  SolveHistoryRecord,
  SolveMcq,
  SolveTurn,
  StoredSolve,
  StructuredSolution,
} from '../../../src/contract/models/solve.ts';
import type { Database } from '../../ground/database/database.ts';
import { newObjectId } from '../../ground/database/objectId.ts';
import { failure, notFound } from '../../ground/failures.ts';
import type { Uploads } from '../../ground/storage/uploads.ts';
import type { Answered } from '../../skills/solving/answerQuestion.ts';
import type { Topic } from '../../skills/solving/topics.ts';

const KEEP_FAILED_MS = 24 * 60 * 60_000;

export type SolveRow = {
  id: string;
  user_id: string;
  subject: string;
  question: string | null;
  /** That of the app it was asked in. */
  language: string | null;
  state: 'solving' | 'answered' | 'failed';
  title: string | null;
  solution: string | null;
  topics: string | null;
  updated_at: number;
};

export type Question = { text?: string; imageUrls: string[]; subject?: string; language?: string };
export type Stores = { db: Database; uploads: Uploads };

/** A failed solve has nothing to show. It is kept only because the app sends the next question as its follow-up. */
const IS_EMPTY = "state = 'failed' AND NOT EXISTS (SELECT 1 FROM solve_turns WHERE solve_id = solves.id)";

const solveNotFound = () => notFound('Solve', 'SOLVE_NOT_FOUND');

export const findSolve = (db: Database, id: string) => db.get<SolveRow>('SELECT * FROM solves WHERE id = ?', id);

export function ownSolve(db: Database, userId: string, id: string) {
  const solve = findSolve(db, id);
  if (solve?.user_id !== userId) throw solveNotFound();
  return solve;
}

export function addSolve(
  { db, uploads }: Stores,
  userId: string,
  { text, imageUrls, subject = 'general', language }: Question,
) {
  return db.transaction(() => {
    const id = newObjectId();
    db.run(
      "INSERT INTO solves (id, user_id, subject, question, language, state, updated_at) VALUES (?, ?, ?, ?, ?, 'solving', ?)",
      ...[id, userId, subject, text ?? null, language ?? null, Date.now()],
    );
    for (const [position, url] of imageUrls.entries()) {
      const { contentType, fileKey } = uploads.claim(userId, url);
      if (!/^image\//i.test(contentType)) throw failure(400, 'IMAGE_UNPROCESSABLE', 'Only pictures can be solved');
      db.run('INSERT INTO solve_images (solve_id, position, file_key) VALUES (?, ?, ?)', id, position, fileKey);
    }
    return ownSolve(db, userId, id);
  });
}

export function saveAnswer(db: Database, id: string, { title, solution, topics }: Answered) {
  db.run(
    "UPDATE solves SET state = 'answered', title = ?, solution = ?, topics = ?, updated_at = ? WHERE id = ?",
    ...[title, JSON.stringify(solution), JSON.stringify(topics), Date.now(), id],
  );
}

export function markFailed(db: Database, id: string) {
  db.run("UPDATE solves SET state = 'failed' WHERE id = ?", id);
}

export function removeSolve(db: Database, id: string) {
  db.run('DELETE FROM solves WHERE id = ?', id);
}

export function sweepFailedSolves(db: Database, now = Date.now()) {
  db.run(`DELETE FROM solves WHERE ${IS_EMPTY} AND updated_at < ?`, now - KEEP_FAILED_MS);
}

/** All of the turns, or none if the solve has been removed meanwhile. */
export function addTurns(db: Database, id: string, turns: SolveTurn[]) {
  db.transaction(() => {
    if (db.run('UPDATE solves SET updated_at = ? WHERE id = ?', Date.now(), id) === 0) throw solveNotFound();
    for (const { role, content, mcqs } of turns) {
      const stored = mcqs ? JSON.stringify(mcqs) : content;
      db.run('INSERT INTO solve_turns (solve_id, role, content) VALUES (?, ?, ?)', id, role, stored);
    }
  });
}

export function turnsOf(db: Database, id: string): SolveTurn[] {
  return db
    .all<SolveTurn>('SELECT role, content FROM solve_turns WHERE solve_id = ? ORDER BY number', id)
    .map(({ role, content }) =>
      role === 'quiz' ? { role, content: '', mcqs: JSON.parse(content) as SolveMcq[] } : { role, content },
    );
}

export function photosOf({ db, uploads }: Stores, id: string) {
  return db
    .all<{ file_key: string }>('SELECT file_key FROM solve_images WHERE solve_id = ? ORDER BY position', id)
    .flatMap(({ file_key }) => uploads.findStored(file_key) ?? []);
}

export const topicsOf = ({ topics }: SolveRow) => JSON.parse(topics ?? '[]') as Topic[];

export function solutionOf({ solution }: SolveRow) {
  return solution === null ? undefined : (JSON.parse(solution) as StructuredSolution);
}

function contentOf(stores: Stores, solve: SolveRow) {
  return {
    subject: solve.subject,
    questionText: solve.question ?? undefined,
    imageUrls: photosOf(stores, solve.id).map((photo) => stores.uploads.fileUrl(photo)),
    structuredSolution: solutionOf(solve),
  };
}

export function storedSolve(stores: Stores, solve: SolveRow): StoredSolve {
  const chatHistory = turnsOf(stores.db, solve.id);
  // An app that waits for the answer learns at once that none will come.
  if (solve.state === 'failed' && chatHistory.length === 0) throw solveNotFound();
  return { ...contentOf(stores, solve), chatHistory };
}

export function solveHistory(stores: Stores, userId: string, limit: number): SolveHistoryRecord[] {
  const newestFirst = `SELECT * FROM solves WHERE user_id = ? AND NOT (${IS_EMPTY})
    ORDER BY updated_at DESC, rowid DESC LIMIT ?`;
  return stores.db.all<SolveRow>(newestFirst, userId, limit).map((solve) => ({
    _id: solve.id,
    updatedAt: new Date(solve.updated_at).toISOString(),
    title: solve.title ?? undefined,
    ...contentOf(stores, solve),
    messageHistory: turnsOf(stores.db, solve.id),
  }));
}
