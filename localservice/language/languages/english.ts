import { ENGLISH_SMALL_WORDS, wordList, wordSet } from '../words.ts';
import type { Language } from './language.ts';

export const ENGLISH: Language = {
  code: 'en',
  smallWords: ENGLISH_SMALL_WORDS,
  markers: wordSet('the and of with that which from are'),
  capitals: 'names',
  commonWords: 'english',
  grammar: {
    articles: wordList('a an the each every'),
    prepositions: wordList(
      'about above across after against along among around at before behind below beneath beside between beyond by despite during for from in inside into like near of off on onto out outside over per since through throughout to toward towards under up upon via with within without',
    ),
    joining: wordList(
      'and or but nor so yet as because except if than unless until when where whereas whether while that which who whose whom',
    ),
    pronouns: wordList(
      'it they he she him them his its their her theirs itself themselves himself herself others another same both rest here there such i we us our you your',
    ),
    pointing: wordList('this these those former latter following ones'),
    auxiliaries: wordList(
      'is are was were be been being has have had do does did can could may might must shall should will would am',
    ),
  },
};
