import type { StudySetListPage, StudySetSort } from '../../../src/contract/models/studySet.ts';
import type { Database } from '../../ground/database/database.ts';
import { notFound } from '../../ground/failures.ts';
import { foldText } from '../../ground/language/foldText.ts';
import type { Scope } from './scope.ts';
import { describeStudySet, type StudySetRow } from './studySets.ts';

export const PAGE_SIZE = 20;

/** Each of these is the tail of an index. They end in the id, so no two sets ever tie. */
const SORT_COLUMNS = {
  lastViewed: ['last_viewed', 'last_modified', 'id'],
  lastModified: ['last_modified', 'last_viewed', 'id'],
  createdAt: ['created_at', 'last_viewed', 'last_modified', 'id'],
} as const;

function orderOf(scope: Scope, { sortBy, sortDirection }: StudySetSort) {
  const columns = sortBy === 'custom' ? ([scope.position, 'id'] as const) : SORT_COLUMNS[sortBy];
  const isAscending = sortBy === 'custom' || sortDirection === 'asc';
  return {
    columns,
    orderBy: columns.map((column) => `${column} ${isAscending ? 'ASC' : 'DESC'}`).join(', '),
    behindAnchor: `(${columns.join(', ')}) ${isAscending ? '>' : '<'} (${columns.map(() => '?').join(', ')})`,
  };
}

/** The page that begins behind the set `after`, found by a seek in the sort's index. */
export function listPage(db: Database, scope: Scope, query: StudySetSort & { after?: string }): StudySetListPage {
  const { columns, orderBy, behindAnchor } = orderOf(scope, query);
  const anchor = query.after === undefined ? undefined : findAnchor(db, scope, query.after);

  // One more than a page tells whether there is another.
  const rows = db.all<StudySetRow>(
    `SELECT * FROM study_sets WHERE ${scope.column} = ? ${anchor ? `AND ${behindAnchor}` : ''}
     ORDER BY ${orderBy} LIMIT ${PAGE_SIZE + 1}`,
    scope.id,
    ...(anchor ? columns.map((column) => anchor[column]) : []),
  );
  return {
    studySets: rows.slice(0, PAGE_SIZE).map((row) => describeStudySet(db, row)),
    hasMore: rows.length > PAGE_SIZE,
  };
}

function findAnchor(db: Database, scope: Scope, id: string) {
  const anchor = db.get<StudySetRow>(
    `SELECT * FROM study_sets WHERE id = ? AND ${scope.column} = ?`,
    id.toLowerCase(),
    scope.id,
  );
  if (!anchor) throw notFound('Study set');
  return anchor;
}

/** The sets whose name holds every word, whatever their order, case and accents. */
export function searchStudySets(db: Database, scope: Scope, search: StudySetSort & { query: string }) {
  const words = foldText(search.query).split(/\s+/).filter(Boolean);
  if (words.length === 0) return [];
  return db
    .all<StudySetRow>(
      `SELECT * FROM study_sets WHERE ${scope.column} = ? ORDER BY ${orderOf(scope, search).orderBy}`,
      scope.id,
    )
    .filter((row) => {
      const name = foldText(row.name);
      return words.every((word) => name.includes(word));
    })
    .map((row) => describeStudySet(db, row));
}
