const ACCENTS: Record<string, string> = { '´': '\u0301', '¨': '\u0308', ˆ: '\u0302', '˜': '\u0303', '¸': '\u0327' };

/** "Codificaci´on", as older typesetting writes it: an accent first, and then its letter beneath it. */
export const withAccentsJoined = (text: string) =>
  text.replace(/([´¨ˆ˜¸]) ?([aeıiouyncAEIOUNC])/g, (_, accent: string, letter: string) =>
    `${letter.replace('ı', 'i')}${ACCENTS[accent]}`.normalize(),
  );
