/*
 * Finds Japanese definitions by the particles and endings around a name, and words its questions.
 */
import { ASIDE, patterns, type Patterns } from './pattern.ts';

/**
 * Without spaces between words, the script marks the limits: hiragana is left out, so in "光合成とは"
 * the term stops before "とは".
 */
const NOUN = '(?<term>[\\p{sc=Han}\\p{sc=Katakana}ー・A-Za-z\\d]{2,16})';

export const JAPANESE_PATTERNS: Patterns = {
  leaning:
    /^(?:また|しかし|そして|つまり|さらに|ただし|したがって|一方|なお|次に|例えば|たとえば)|[こそ](?:の|れ|こ|ちら|うした)|以下|上記|[上下]の(?:図|表|グラフ)|前述|次の|[図表] ?\d|例 ?[:：]|例と|とします|ください|ましょう|私|あなた/,
  defining: patterns(
    `^「?${NOUN}」?${ASIDE} ?とは、?(?<meaning>.+?)(?:のこと)?(?:です|である|だ|を(?:いう|指す|指します|言います|いいます|意味します))。$`,
    `^「?${NOUN}」?${ASIDE} ?(?:とは|は.+(?:のこと|を指し|を意味|を示すもの))`,
    `[を、は] ?(?:通常)?「?${NOUN}」?${ASIDE} ?と(?:呼[ばびぶん]|い[いう](?:ます)?。|言い)`,
  ),
  nouns: /\p{sc=Han}{3,}(?=[はがをにとでのも、。（])/gu,
  askTerm: (term) => `「${term}」とは何ですか？`,
  askWhich: 'この説明に当てはまる用語はどれですか？',
  askTopic: (topic) => `「${topic}」の要点は何ですか？`,
};
