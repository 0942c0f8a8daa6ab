import { rankOf } from '../../../ground/language/commonWords.ts';

const ACCENTS: Record<string, string> = {
  '´': '\u0301',
  ˋ: '\u0300',
  '¨': '\u0308',
  ˆ: '\u0302',
  '˜': '\u0303',
  '¸': '\u0327',
};

/** "Codificaci´on", as older typesetting writes it: an accent first, and then its letter beneath it. */
export const withAccentsJoined = (text: string) =>
  text.replace(/([´ˋ¨ˆ˜¸]) ?([aeıiouyncAEIOUNC])/g, (_, accent: string, letter: string) =>
    `${letter.replace('ı', 'i')}${ACCENTS[accent]}`.normalize(),
  );

/** The languages that write an accent, by the names of their common words. */
const LANGUAGES: Record<string, string[]> = { '¨': ['german'] };
const OTHERS = ['french', 'spanish', 'portuguese', 'italian'];
/** "Ver ¨offentlicht", while "Maxwell ¨uber" are two. */
const LONGEST_PART = 3;
const APART = /(?<!\p{L})(\p{L}+) ([´ˋ¨ˆ˜¸]) ?([aeıiouyncAEIOUNC]\p{L}*)/gu;

/** "Aufkl ¨arung" is one word, and "das ¨ubrige" are two. */
const withWordsJoined = (text: string) =>
  text.replace(APART, (apart, before: string, accent: string, rest: string) => {
    const own = withAccentsJoined(accent + rest);
    const isWord = (word: string) =>
      word.length > 1 &&
      (LANGUAGES[accent] ?? OTHERS).some((commonWords) => rankOf(word, { commonWords }) !== undefined);
    const isApart = isWord(before) || (before.length > LONGEST_PART && isWord(own));
    return isWord(before + own) || !isApart ? before + accent + rest : apart;
  });

/** "Les r`egles", "`a la mer", "non `e": print has no code, and this sign for an accent. */
export const withPrintedAccents = (text: string) =>
  withAccentsJoined(withWordsJoined(text.replace(/(?<=[\p{L}\d])`(?=[aeiıou])|(?<!\p{L})`(?=[aAeE](?!\p{L}))/gu, 'ˋ')));
