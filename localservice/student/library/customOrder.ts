/*
 * Keeps the hand-made order of sets as whole numbers in a column, smallest first. A scope names
 * the list and the column that holds its positions, so the same code serves the library and a
 * folder. A move normally writes one row, and the whole list is renumbered when no whole number is
 * free at the target.
 */
import type { Database } from '../../ground/database/database.ts';
import { notFound } from '../../ground/failures.ts';
import type { Scope } from './scope.ts';

/** Room for twenty drops into the same place before the list has to be numbered anew. */
const GAP = 2 ** 20;

export type Move = { id: string; targetId: string; position: 'before' | 'after' };

/** Newcomers go to the top. */
export function topPosition(db: Database, { column, id, position }: Scope) {
  const top = db.get<{ place: number | null }>(
    `SELECT min(${position}) AS place FROM study_sets WHERE ${column} = ?`,
    id,
  );
  // An empty list gives null, so its first set lands at -GAP and the next at -2 * GAP.
  return (top?.place ?? 0) - GAP;
}

export function moveInOrder(db: Database, scope: Scope, move: Move) {
  const id = move.id.toLowerCase();
  const targetId = move.targetId.toLowerCase();

  db.transaction(() => {
    // Checked before the comparison below, so a set outside the scope is refused even when it is
    // its own target.
    if (placeOf(db, scope, id) === undefined) throw notFound('Study set');
    if (id === targetId) return;

    let place = placeBeside(db, scope, targetId, move.position);
    // Between 4 and 5 the middle is 4.5. Spreading the list moves the target too, so the place
    // must be worked out again.
    if (!Number.isInteger(place)) {
      spreadOut(db, scope);
      place = placeBeside(db, scope, targetId, move.position);
    }
    db.run(`UPDATE study_sets SET ${scope.position} = ? WHERE id = ?`, place, id);
  });
}

function placeOf(db: Database, { column, id, position }: Scope, setId: string) {
  return db.get<{ place: number }>(
    `SELECT ${position} AS place FROM study_sets WHERE id = ? AND ${column} = ?`,
    setId,
    id,
  )?.place;
}

/** Halfway between the target and its neighbour on that side: a fraction when the room between them is used up. */
function placeBeside(db: Database, scope: Scope, targetId: string, side: Move['position']) {
  const target = placeOf(db, scope, targetId);
  if (target === undefined) throw notFound('Study set');

  const [nearest, beyond, step] = side === 'after' ? (['min', '>', GAP] as const) : (['max', '<', -GAP] as const);
  const neighbour = db.get<{ place: number | null }>(
    `SELECT ${nearest}(${scope.position}) AS place FROM study_sets WHERE ${scope.column} = ? AND ${scope.position} ${beyond} ?`,
    scope.id,
    target,
  )?.place;
  // At the end of the list the set goes one GAP beyond the target. The neighbour may be the moved
  // set itself, which then just comes closer.
  return neighbour == null ? target + step : (target + neighbour) / 2;
}

function spreadOut(db: Database, { column, id, position }: Scope) {
  const sets = db.all<{ id: string }>(`SELECT id FROM study_sets WHERE ${column} = ? ORDER BY ${position}`, id);
  for (const [index, set] of sets.entries()) {
    db.run(`UPDATE study_sets SET ${position} = ? WHERE id = ?`, index * GAP, set.id);
  }
}
