import { join, resolve } from 'node:path';

export const ROOT = resolve(import.meta.dirname, '../..');

/** Everything made on this machine and kept out of version control: builds, pictures, reports, data. */
export const LOCAL = resolve(process.env.KESTOVA_LOCAL ?? join(ROOT, '.local'));

export const WEB_BUILD = join(LOCAL, 'web');
export const DATA = resolve(process.env.KESTOVA_DATA ?? join(LOCAL, 'data'));
