import { wordSet } from '../words.ts';
import type { Language } from './language.ts';
import { ASIDE, forms } from './phrasing.ts';

export const CHINESE: Language = {
  code: 'zh',
  smallWords: wordSet('的 了 是 在 和 与 與 或 也 都 就 而 有 为 為 对 對 中 可以 一个 一個'),
  markers: wordSet('的 是 在 和 了'),
  phrasing: {
    definitions: forms(`^(?<term>\\p{sc=Han}{2,8}?)${ASIDE}(?:是指|指的是|是(?=一[种種个個类類]))(?<meaning>.+)$`),
    naming: /(?:称为|稱為|叫做|叫作)[“「]?$/u,
    vague: new Set(),
    labels: new Set(),
    ask: {
      term: (term) => `“${term}”是指什么？`,
      which: '哪个术语符合这个描述？',
      why: (statement) => `为什么？“${statement}”`,
      about: (topic) => `关于“${topic}”，文中说了什么？`,
      cell: (row, column) => `${row}：${column}？`,
    },
    choice: {
      trueOrFalse: '对还是错？',
      yes: '对',
      no: '错',
      all: '这些都是',
      none: '这些都不是',
    },
  },
};
