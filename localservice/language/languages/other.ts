import type { Language } from './language.ts';

export const OTHER: Language = {
  smallWords: new Set(),
  markers: new Set(),
  capitals: 'names',
};
