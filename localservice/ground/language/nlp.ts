import { createRequire } from 'node:module';
import type Nlp from 'compromise/two';

const require = createRequire(import.meta.url);

/**
 * The English tagger. It takes a while to load, so it is only when it is needed, and required rather than imported: that
 * is one file instead of hundreds.
 */
export const nlp: (...args: Parameters<typeof Nlp>) => ReturnType<typeof Nlp> = (...args) =>
  (require('compromise/two') as typeof Nlp)(...args);
