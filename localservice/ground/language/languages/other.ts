import type { Language } from './language.ts';

export const OTHER: Language = {
  smallWords: new Set(),
  markers: new Set(),
  capitals: 'names',
  phrasing: {
    definitions: [],
    vague: new Set(),
    labels: new Set(),
    ask: {
      term: (term) => `${term}?`,
      which: '?',
      why: (statement) => `${statement} ?`,
      about: (topic) => `${topic}?`,
      cell: (row, column) => `${row}: ${column}?`,
    },
    choice: {
      trueOrFalse: '✓ / ✗',
      yes: '✓',
      no: '✗',
      all: 'All of these',
      none: 'None of these',
    },
  },
};
