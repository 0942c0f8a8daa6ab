import { ASIDE, leaning, patterns, TERM, type Patterns } from './pattern.ts';

export const ARABIC_PATTERNS: Patterns = {
  leaning: leaning(
    'هو|هي|وهو|وهي|لكن\\p{L}*|ثم|كما|لذلك|أما|مثلا\\p{M}?',
    '[وفلب]?(?:هذا|هذه|ذلك|تلك|هؤلاء|هنا)|أعلاه|أدناه|التالية?|السابقة?|الشكل|الجدول|الفصل|القسم|سوف',
  ),
  isA: new RegExp(`^${TERM}${ASIDE} (?:هو|هي|عبارة عن) (?!أن)(?<meaning>.+)\\.$`, 'u'),
  difference: /(?<!\p{L})(?:الذي|التي|الذين|حيث)(?!\p{L})/u,
  defining: patterns(` (?:[يت]\\p{M}?(?:سم\\p{M}*ى|دعى)|[يت]\\p{M}?عرف باسم) (?:«|“|")?${TERM}(?:»|”|")?(?:[.،]| \\()`),
  nouns: /(?<!\p{L}|(?:^| )\p{L}?ال\p{L}+ )ال\p{L}{3,}/gu,
  askTerm: (term) => `ما المقصود بـ«${term}»؟`,
  askWhich: 'ما المصطلح الذي ينطبق عليه هذا الوصف؟',
  askTopic: (topic) => `ما أهم النقاط في «${topic}»؟`,
};
