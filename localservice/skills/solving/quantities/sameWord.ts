// Whether two words are one, of which the other may be its plural.
const ENDINGS = new Set(['s', 'es', 'n', 'en', 'nen', 'e', 'er', 'ern', 'x', 'ren']);
const IRREGULAR: [many: RegExp, one: string][] = [
  [/ies$/, 'y'],
  [/ces$/, 'z'],
  [/ves$/, 'f'],
  [/aux$/, 'al'],
];

const isPlural = (many: string, one: string) =>
  (many.startsWith(one) && ENDINGS.has(many.slice(one.length))) ||
  IRREGULAR.some(([ending, single]) => many.replace(ending, single) === one);

export const isSameWord = (a = '', b = '') => a === b || isPlural(a, b) || isPlural(b, a);
