import { wordSet } from '../words.ts';
import type { Language } from './language.ts';

export const SPANISH: Language = {
  code: 'es',
  smallWords:
    wordSet(`a al cada como con cuando de del el en entre es esta este esto eso ello aquello la las lo los más muy no o para pero
    por que se sin sobre son su sus también un una y además aquí cual cuales ellas ellos esa esas ese esos estas estos pues`),
  markers: wordSet('y los las'),
  capitals: 'names',
  commonWords: 'spanish',
};
