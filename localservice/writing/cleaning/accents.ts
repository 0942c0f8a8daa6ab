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

/** "Les r`egles", "`a la mer": print has no code, and this sign for an accent. */
export const withPrintedAccents = (text: string) =>
  withAccentsJoined(text.replace(/(?<=[\p{L}\d])`(?=[aeiou])|(?<!\p{L})`(?=[aA](?!\p{L}))/gu, 'ˋ'));
