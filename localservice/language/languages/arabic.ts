import { wordSet } from '../words.ts';
import type { Language } from './language.ts';

export const ARABIC: Language = {
  code: 'ar',
  smallWords: wordSet(`في من على إلى عن مع أن إن أو ثم هو هي هذا هذه ذلك تلك التي الذي كان كانت ما لا لم قد كل بعض أي
    بين عند حتى إذا كما لكن و يمكن هناك أيضا`),
  markers: wordSet('في على إلى التي الذي هي'),
  commonWords: 'arabic',
};
