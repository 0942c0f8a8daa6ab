import { wordList, wordSet } from '../words.ts';
import type { Language } from './language.ts';

export const SPANISH: Language = {
  code: 'es',
  smallWords:
    wordSet(`a al cada como con cuando de del el en entre es esta este esto eso ello aquello la las lo los más muy no o para pero
    por que se sin sobre son su sus también un una y además aquí cual cuales ellas ellos esa esas ese esos estas estos pues`),
  markers: wordSet('y los las'),
  capitals: 'names',
  commonWords: 'spanish',
  grammar: {
    articles: wordList('un una unos unas el la los las lo cada al del'),
    prepositions: wordList(
      'a ante bajo con contra de desde durante en entre hacia hasta mediante para por según sin sobre tras',
    ),
    joining: wordList('y e o u pero sino ni cuando que porque si donde mientras aunque como'),
    pronouns: wordList(
      'él ella ellos ellas le les se su sus otro otra otros otras mismo misma mismos mismas ambos ambas aquí allí tal tales nosotros nuestro nuestra nuestros nuestras yo tu usted ustedes vosotros me te nos ello',
    ),
    pointing: wordList(
      'este esta esto estos estas ese esa eso esos esas anterior siguiente siguientes dicho dicha dichos dichas aquel aquella aquello',
    ),
    auxiliaries: wordList(
      'es son era eran fue fueron será serán ha han había habían hay puede pueden podía debe deben está están estaba estaban ser haber sido',
    ),
  },
  nounFirst: true,
  ending: /(?<=.{3})(?:es|s)$/,
};
