import { wordList, wordSet } from '../words.ts';
import type { Language } from './language.ts';
import { ASIDE, forms, TERM } from './phrasing.ts';

export const ARABIC: Language = {
  code: 'ar',
  smallWords: wordSet(`في من على إلى عن مع أن إن أو ثم هو هي هذا هذه ذلك تلك التي الذي كان كانت ما لا لم قد كل بعض أي
    بين عند حتى إذا كما لكن و يمكن هناك أيضا`),
  markers: wordSet('في على إلى التي الذي هي'),
  commonWords: 'arabic',
  powers: ['{unit} مربع', '{unit} مكعب'],
  percent: ' في المئة',
  leaning: 'لكن ولكن لذلك ولذلك كذلك وكذلك أيضا ثم وهكذا',
  grammar: {
    articles: wordList(''),
    prepositions: wordList('في من على إلى عن مع بين عند حتى إذا كما حيث خلال بعد قبل منذ دون بدون تحت فوق نحو حول إن'),
    joining: wordList('و أو ثم لكن بل'),
    pronouns: wordList('هو هي هم هن هما نحن أنت أنا'),
    pointing: wordList('هذا هذه ذلك تلك هؤلاء هنا هناك'),
    auxiliaries: wordList('كان كانت يكون تكون ليس قد يمكن يتم تم لم لا ما'),
  },
  phrasing: {
    definitions: forms(`^${TERM}${ASIDE} (?:هو|هي|عبارة عن) (?!أن)(?<meaning>.+)$`),
    naming: /(?:[يت]\p{M}?(?:سم\p{M}*ى|دعى)|[يت]\p{M}?عرف باسم) ["“«]?$/u,
    vague: new Set(),
    labels: new Set(),
    ask: {
      term: (term) => `ما المقصود بـ«${term}»؟`,
      which: 'ما المصطلح الذي ينطبق عليه هذا الوصف؟',
      why: (statement) => `لماذا؟ «${statement}»`,
      about: (topic) => `ماذا يقول النص عن «${topic}»؟`,
      cell: (row, column) => `${row}: ${column}؟`,
    },
    choice: {
      trueOrFalse: 'صواب أم خطأ؟',
      yes: 'صواب',
      no: 'خطأ',
      all: 'كل ما ذُكر',
      none: 'لا شيء مما ذُكر',
    },
  },
};
