import { fold, tally } from '../../../ground/language/words.ts';

/** A part of the text under its heading. `level` is 1 for the title of a chapter, and grows with each step into it. */
type Headed = { heading: string | null; level: number };

/** Parts at the end of a chapter, which go through it once more; like all that is folded, without accents. */
const GOES_OVER_AGAIN =
  /^(?:glossary|key terms?|key (?:concepts|equations|takeaways)|vocabulary|(?:chapter |section )?(?:summary|review|recap)|glossar|conclusions?|zusammenfassung|fazit|schluss|fachbegriffe|glossaire|lexique|vocabulaire|resume|synthese(?: (?:commune|finale|generale))?|bilan|(?:a )?retenir|glosario|vocabulario|terminos clave|resumen|sintesis|conclusion(?:es)|glossario|riassunto|conclusion[ei]|resumo|conclusao|termos-chave)$/;

const IS_GLOSSARY =
  /^(?:gloss?ai?r|(?:key )?terms?$|fachbegriffe|(?:wichtige |zentrale |grund)?begriffe$|begriffs(?:erklarung|definition)|(?:quelques |some |einige |algunas )?defini[tc]ion(?:s|es|en)?$|lexique|vocab|(?:mots|notions|termes)[ -]cles?$|terminos (?:basicos|clave)|(?:conceptos|palabras) clave$|definiciones$|termos-chave)/;

export const isGlossary = (heading: string | null) => IS_GLOSSARY.test(fold(heading ?? ''));

export const goesOverAgain = (heading: string | null) => GOES_OVER_AGAIN.test(fold(heading ?? ''));

const OPENS_CHAPTER =
  /^(?:intro|overview|basics$|background|einfuhrung|einleitung|uberblick|allgemeines?$|grundlagen$|generalites|vision general|generalidades|notas? )/;

/** "Introduction" is no name for what stands below it. */
export const opensChapter = (heading: string) => OPENS_CHAPTER.test(fold(heading));

const ASKS_FOR_IT =
  /^(?:What (?:is|are)|Was (?:ist|sind)|Qu['’]est[ -]ce qu(?:e |['’])|¿?Qué (?:es|son)|(?:d[eé]finition|definición|begriff)(?= (?!(?:and|clave|et|formal|general|générale|und|y)(?!\p{L}))\p{L})(?: (?:of|von|de[rsl]?|du)(?= ))?) ?(?:(?:an?|the|eine?|der|die|das|les?|la|une?|el|los|las|una?) |l['’])?|[ ?]+$/giu;
/** "Gross domestic product (GDP) – formerly …" */
const ASIDE = / \([^()]*\)| [-–—] .*$/g;

/** "What is a delta?" is about a delta. */
export const subjectOf = (heading: string) => heading.replace(ASKS_FOR_IT, '').replace(ASIDE, '');

const MANY = 3;

/** The sections of a chapter: the uppermost headings of which there is more than one. */
export function topicsOf(parts: Headed[]): (string | null)[] {
  // What stands above many parts, such as "Examples" or the foot of each page, names none of them.
  const uses = tally(parts.map(({ heading }) => heading));
  const namesPart = (heading: string | null) => (uses.get(heading) ?? 0) < MANY;
  const named = parts.filter(({ heading }) => heading && !goesOverAgain(heading) && namesPart(heading));
  const levels = [...new Set(named.map(({ level }) => level))].sort((a, b) => a - b);
  const depth = levels.find((each) => named.filter(({ level }) => level === each).length > 1) ?? Infinity;
  let topic: string | null = null;
  return parts.map(({ heading, level }) => {
    if (level <= depth && (!heading || namesPart(heading))) topic = heading;
    return topic;
  });
}

/** The headings below which each part stands. Where one has ended, those around it go on. */
function headingsAbove(parts: Headed[]) {
  let above: Headed[] = [];
  return parts.map((part) => {
    above = above.filter(({ level }) => level < part.level);
    if (part.heading) above = [...above, part];
    return above.map(({ heading }) => heading);
  });
}

export const headingsOf = (parts: Headed[]) => headingsAbove(parts).map((above) => above.at(-1) ?? null);

/** "Mitosis" above "Anaphase" */
export const chaptersOf = (parts: Headed[]) => headingsAbove(parts).map((above) => above.at(-2) ?? null);

/** Of what each part tells: below each of several "Features" stand those of another thing, which a heading further up names. */
export function subjectsOf(parts: Headed[], topics: (string | null)[]): (string | null)[] {
  const uses = tally(parts.map(({ heading }) => heading));
  return headingsAbove(parts).map(
    (above, at) => above.findLast((heading) => uses.get(heading) === 1) ?? (above.length > 0 ? topics[at]! : null),
  );
}
