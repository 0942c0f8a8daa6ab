import { wordList, wordSet } from '../words.ts';
import type { Language } from './language.ts';

export const PORTUGUESE: Language = {
  code: 'pt',
  smallWords: wordSet(`a à ao aos as às até com como da das de do dos e é ela elas ele eles em entre era eram essa esse
    esta este foi foram há isso isto já mais mas muito na nas não no nos o os ou para pela pelas pelo pelos por quando que
    se sem ser seu seus sobre sua suas são também tem um uma`),
  markers: wordSet('não uma do da são em os as'),
  capitals: 'names',
  commonWords: 'portuguese',
  grammar: {
    articles: wordList('um uma uns umas o a os as cada'),
    prepositions: wordList(
      'a ao aos as ante até com contra da das de desde do dos durante em entre na nas no nos num numa para pela pelas pelo pelos per por sem sob sobre',
    ),
    joining: wordList('e ou mas nem como porque quando que se onde enquanto embora'),
    pronouns: wordList(
      'ele ela eles elas lhe lhes se seu sua seus suas outro outra outros outras mesmo mesma ambos ambas aqui ali la nos nosso nossa você vocês eu tu me te',
    ),
    pointing: wordList(
      'este esta isto estes estas esse essa isso esses essas aquele aquela aquilo aqueles aquelas anterior seguinte seguintes tal tais',
    ),
    auxiliaries: wordList(
      'é são era eram foi foram será serão há tem tinha tinham pode podem podia deve devem está estão estava ser ter sido',
    ),
  },
  nounFirst: true,
  ending: /(?<=.{3})(?:es|s)$/,
};
