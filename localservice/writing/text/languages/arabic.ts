import { wordSet } from '../words.ts';
import { ASIDE, leaning, patterns, TERM, type Language } from './language.ts';

export const ARABIC: Language = {
  code: 'ar',
  smallWords: wordSet(`في من على إلى عن مع أن إن أو ثم هو هي هذا هذه ذلك تلك التي الذي كان كانت ما لا لم قد كل بعض أي
    بين عند حتى إذا كما لكن و يمكن هناك أيضا`),
  markers: wordSet('في على إلى التي الذي هي'),
  leaning: leaning(
    'هو|هي|وهو|وهي|لكن\\p{L}*|ثم|كما|لذلك|أما|مثلا\\p{M}?',
    '[وفلب]?(?:هذا|هذه|ذلك|تلك|هؤلاء|هنا)|أعلاه|أدناه|التالية?|السابقة?|الشكل|الجدول|الفصل|القسم|سوف',
  ),
  isA: new RegExp(`^${TERM}${ASIDE} (?:هو|هي|عبارة عن) (?!أن)(?<meaning>.+)\\.$`, 'u'),
  difference: /(?<!\p{L})(?:الذي|التي|الذين|حيث)(?!\p{L})/u,
  defining: patterns(` (?:[يت]\\p{M}?(?:سم\\p{M}*ى|دعى)|[يت]\\p{M}?عرف باسم) (?:«|“|")?${TERM}(?:»|”|")?(?:[.،]| \\()`),
  commonWords: 'arabic',
  nouns: /(?<!\p{L}|(?:^| )\p{L}?ال\p{L}+ )ال\p{L}{3,}/gu,
  askTerm: (term) => `ما المقصود بـ«${term}»؟`,
  askWhich: 'ما المصطلح الذي ينطبق عليه هذا الوصف؟',
  askTopic: (topic) => `ما أهم النقاط في «${topic}»؟`,
};
