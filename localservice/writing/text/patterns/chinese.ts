import { ASIDE, patterns, type Patterns } from './pattern.ts';

export const CHINESE_PATTERNS: Patterns = {
  leaning: /^(?:它|他|她|其|但|因此|所以|而|例如)|[这這那该該此]|如下|上述|[图圖表] ?\d|我们|我們|[你您]/,
  defining: patterns(
    `^(?<term>\\p{sc=Han}{2,8}?)${ASIDE}(?:是指|指的是|是(?=一[种種个個类類]))(?<meaning>.+)。$`,
    '(?:称为|稱為|叫做|叫作)[“「]?(?<term>\\p{sc=Han}{2,8})[”」]?[。，（]',
  ),
  askTerm: (term) => `“${term}”是指什么？`,
  askWhich: '哪个术语符合这个描述？',
  askTopic: (topic) => `“${topic}”的重点是什么？`,
};
