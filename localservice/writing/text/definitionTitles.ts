import { fold, wordsOf } from '../../language/words.ts';
import { CELL_END, MEANT } from './markup.ts';

/** Also "Definición clave" and "Définition et contexte" */
const DEFINITION =
  /^(?:d[eé]f(?:inition)?|definici[oó]n|definizione|definição|begriff(?:serklärung)?)(?: (?:clave|formal|general|générale|(?:and|et|und|y) .+))?$/i;
const MOST_WORDS_NAMED = 4;

/** "Definition", above or before what defines something else */
export const isDefinitionLabel = (label: string) => DEFINITION.test(label);

/** "Definition: Refractive index" alone in its line, where the definition itself stands below. */
export function namedForDefinition(line: string) {
  const [, label = '', name = ''] = /^([^:]+?) ?: (\p{L}[^.:;=]+)$/u.exec(line) ?? [];
  return isDefinitionLabel(label) && wordsOf(name).length <= MOST_WORDS_NAMED ? name : undefined;
}

const NAMED_DEFINITION =
  /^(?:[-*+•] |(?:> ?)+)?[*_]{0,3}(?:d[eé]f(?:inition)?|definici[oó]n|definizione|definição)(?: \d[\d.]*)? ?[*_]{0,3} ?\(([^()]{2,60})\)[*_]{0,3}[.:]?[*_]{0,3} +(?=\S)(.+)$/iu;
/** "Ein Ring ist …", "Un grafo es …" */
const IS_SENTENCE =
  /^(?:an?|the|eine?|der|die|das|une?|les?|la|una?|el|los|las) (?:(?!(?:that|which|who|where|whose|que|qui|dont|où|donde) )[^ ,]+ ){1,4}(?:is|are|consists?|has|have|ist|sind|heißt|est|sont|es|son|consiste) /i;
/** "Money is any asset that …" says it of its own name. */
const SAYS_OF_NAME = /^ (?:is|are|refers? to|means?) (?:an?|any|the) /i;

/** "Let G be a group. …" */
const SETS_UP = /^(?:assume|consider|for|given|if|let|suppose|sean?|seien?|soi(?:en)?t) /i;

/** "**Definition (Money).** Any asset that …" is a term with its meaning, unless a sentence of its own says what it defines. */
export function withDefinitionNamed(line: string) {
  const [, name = '', told = ''] = NAMED_DEFINITION.exec(line) ?? [];
  if (!name || SETS_UP.test(told)) return told || line;
  const bare = told.replace(/^(?:an?|the) /i, '').replace(/\*\*|==/g, '');
  const isOfName = fold(bare).startsWith(fold(name)) && SAYS_OF_NAME.test(bare.slice(name.length));
  const tellsItself = !isOfName && (IS_SENTENCE.test(told) || fold(told).includes(fold(name)));
  return tellsItself ? told : `- ${name}${CELL_END}${MEANT}${told}`;
}
