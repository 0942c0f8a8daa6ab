import { wordSet } from '../words.ts';
import type { Language } from './language.ts';
import { ASIDE, forms } from './phrasing.ts';

export const JAPANESE: Language = {
  code: 'ja',
  smallWords: wordSet('の は が を に で と も です ます する 場合 必要'),
  markers: wordSet('の は を が に'),
  commonWords: 'japanese',
  powers: ['平方{unit}', '立方{unit}'],
  leaningOpener:
    /^(?:[こそあ](?:の|れ|こ|う|んな)|しかし|また|そして|さらに|だから|したがって|一方|逆に|代わって|すると|次に|ただし|つまり|例えば|たとえば|なお|彼)/,
  phrasing: {
    definitions: forms(
      `^「?(?<term>[\\p{sc=Han}\\p{sc=Katakana}ー・A-Za-z\\d]{2,16})」?${ASIDE} ?とは、?(?<meaning>.+?)(?:のこと)?(?:です|である|だ|を(?:いう|指す|指します|言います|いいます|意味します))$`,
    ),
    vague: new Set(),
    labels: new Set(),
    ask: {
      term: (term) => `「${term}」とは何ですか？`,
      which: 'この説明に当てはまる用語はどれですか？',
      why: (statement) => `それはなぜですか？「${statement}」`,
      about: (topic) => `「${topic}」について本文は何と言っていますか？`,
      cell: (row, column) => `${row}：${column}は？`,
    },
    choice: {
      trueOrFalse: '正しいですか、間違っていますか？',
      yes: '正しい',
      no: '間違い',
      all: 'すべて',
      none: 'どれでもない',
    },
  },
};
