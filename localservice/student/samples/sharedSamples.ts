import type { Database } from '../../ground/database/database.ts';
import { shareToken } from '../sharing/sharing.ts';
import { addSampleFolder, addSampleOnce, type Sample } from './addSample.ts';
import * as materials from './materials.ts';

const CLASSMATE_ID = 'sample-classmate';

const FOLDER = { name: 'First-Year Finals', color: '#45B7D1' } as const;

const studied = (name: string, material: string): Sample => ({
  name,
  material,
  fileType: 'pdf',
  hoursAgo: { created: 200, viewed: 5 },
  methods: { flashcards: 'completed', quiz: 'completed', notes: 'completed' },
  statuses: ['mastered', 'familiar', 'learning'],
});

const SET = studied('The Heart and Circulation', materials.HEART);
const FOLDER_SETS = [
  studied('Hypothesis Testing', materials.STATISTICS),
  studied('Formation of Contracts', materials.CONTRACT_LAW),
  studied('Substitution Reactions', materials.ORGANIC_CHEMISTRY),
];

export type SharedSamples = ReturnType<typeof addSharedSamples>;

/** Gives the user a shared set and a shared folder, unless they have them already. `path` is the link's. */
export function addSharedSamples(db: Database, userId: string) {
  return db.transaction(() => {
    const setId = addSampleOnce(db, userId, SET, { sampleKey: 'shared' });
    const folderId = addSampleFolder(db, userId, 'shared', FOLDER);
    for (const set of FOLDER_SETS.toReversed()) addSampleOnce(db, userId, set, { sampleKey: set.name, folderId });

    const setToken = shareToken(db, 'study_sets', setId);
    const folderToken = shareToken(db, 'folders', folderId);
    return {
      set: { id: setId, name: SET.name, token: setToken, path: `/shared/${setToken}` },
      folder: {
        id: folderId,
        name: FOLDER.name,
        token: folderToken,
        path: `/shared/folder/${folderToken}`,
        setNames: FOLDER_SETS.map(({ name }) => name),
      },
    };
  });
}

/** What a made-up classmate shares. They own a library but no account, so nobody can sign in as them. */
export function classmateShares(db: Database) {
  db.run('INSERT OR IGNORE INTO users (id) VALUES (?)', CLASSMATE_ID);
  return addSharedSamples(db, CLASSMATE_ID);
}
