import { wordSet } from '../words.ts';
import type { Language } from './language.ts';

export const CHINESE: Language = {
  code: 'zh',
  smallWords: wordSet('的 了 是 在 和 与 與 或 也 都 就 而 有 为 為 对 對 中 可以 一个 一個'),
  markers: wordSet('的 是 在 和 了'),
};
