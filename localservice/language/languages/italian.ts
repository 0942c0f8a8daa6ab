import { wordSet } from '../words.ts';
import type { Language } from './language.ts';

export const ITALIAN: Language = {
  code: 'it',
  smallWords:
    wordSet(`a ad ai agli al alla alle allo anche che chi ci col come con cui da dagli dai dal dalla dalle dallo
    degli dei del della delle dello di dove e è ed era erano fra gli ha hanno i il in l la le lo loro ma nei negli nel nella
    nelle nello non o ogni per più quando quanto se si sia sono su sua sue sui sul sulla suo suoi tra tutti tutto un una uno
    viene`),
  markers: wordSet('di della il che sono gli'),
  capitals: 'names',
  commonWords: 'italian',
};
