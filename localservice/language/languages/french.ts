import { wordList, wordSet } from '../words.ts';
import type { Language } from './language.ts';

export const FRENCH: Language = {
  code: 'fr',
  smallWords: wordSet(`à au aux avec ce ces cette chaque d dans de des du elle en entre est et il ils l la le les leur
    mais ne on ou par pas plus pour qu que qui sa se ses son sont sur un une`),
  markers: wordSet('et est une des dans sont'),
  capitals: 'names',
  commonWords: 'french',
  grammar: {
    articles: wordList('un une le la les l des du chaque aux au'),
    prepositions: wordList(
      'à après avant avec chez contre dans de d depuis derriere des devant en entre jusqu jusque malgré par parmi pendant pour sans sauf selon sous sur vers',
    ),
    joining: wordList('qu et ou mais ni car donc or comme lorsque puisque parce quand si qui que dont où'),
    pronouns: wordList(
      'il ils elle elles lui leur leurs son sa ses autre autres ici y en se s nous notre nos vous votre vos je j tu me te on tel telle tels telles eux même mêmes',
    ),
    pointing: wordList(
      'ce cet cette ces cela ceci ça celui celle ceux celles suivant suivante suivants suivantes précédent précédente',
    ),
    auxiliaries: wordList(
      'est sont était étaient fut furent sera seront a ont avait avaient eut peut peuvent pouvait doit doivent été être avoir soit',
    ),
  },
  nounFirst: true,
  ending: /(?<=.{3})(?:es|e|s|x)$/,
};
