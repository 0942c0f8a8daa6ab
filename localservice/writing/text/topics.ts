import { fold } from './words.ts';

/** A part of the text under its heading. `level` is 1 for the title of a chapter, and grows with each step into it. */
type Headed = { heading: string | null; level: number };

/** Parts at the end of a chapter, which go through it once more. */
const GOES_OVER_AGAIN =
  /^(?:glossary|key terms?|key (?:concepts|equations|takeaways)|vocabulary|(?:chapter |section )?(?:summary|review|recap)|glossar|zusammenfassung|fachbegriffe|glossaire|lexique|vocabulaire|résumé|(?:à )?retenir|glosario|vocabulario|términos clave|resumen|glossario|riassunto|resumo|termos-chave)$/;

const IS_GLOSSARY = /^(?:glossar|key terms?$|fachbegriffe|lexique|vocab|términos clave|termos-chave)/;

export const isGlossary = (heading: string | null) => IS_GLOSSARY.test(fold(heading ?? ''));

export const goesOverAgain = (heading: string | null) => GOES_OVER_AGAIN.test(fold(heading ?? ''));

/** The sections of a chapter: the uppermost headings of which there is more than one. */
export function topicsOf(parts: Headed[]): (string | null)[] {
  const named = parts.filter(({ heading }) => heading && !goesOverAgain(heading));
  const levels = [...new Set(named.map(({ level }) => level))].sort((a, b) => a - b);
  const depth = levels.find((each) => named.filter(({ level }) => level === each).length > 1) ?? Infinity;
  let topic: string | null = null;
  return parts.map(({ heading, level }) => {
    if (level <= depth) topic = heading;
    return topic;
  });
}
