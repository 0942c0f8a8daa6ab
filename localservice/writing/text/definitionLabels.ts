// Under the heading "Cold War", nothing else can be meant by "Definition: …".
import type { Language } from '../../language/languages/language.ts';
import { isDefinitionLabel } from './definitionTitles.ts';
import { clarityOf } from './labelledMeanings.ts';
import { saysByVerb } from './patterns.ts';
import { splitSentences } from './sentences.ts';
import { isLearned } from './termLists.ts';
import { opensChapter } from './topics.ts';

const MEANING = /^(?:meaning|signification|significado|significato)$/i;
/** Behind these, a writer may also paint the thing, or say why it matters. */
const DESCRIPTION = /^(?:description|beschreibung|descripci[oó]n|descrizione|descrição|bedeutung)$/i;

const OPENS_SUBJECT = /^(?:der|die|das|eine?|les?|la|une?|des|el|l[ao]s|una) |^l['’]/i;
const HAS_LABEL = /^\p{L}[\p{L} '’-]{2,40}\*? ?[:=] (?=\p{L})/u;

/** "La marée désigne la montée de la mer": its first words are what it defines. */
const DEFINES_SUBJECT =
  /^(?:\S+ ){1,8}(?:désigne(?:nt)?|signifie|correspond(?:ent)? à|consiste à|bezeichne[tn]|bedeute[tn]|designan?|significan?|se refieren? a|consiste en|refers? to|means?) /iu;

/** "On appelle graphe …", "Let G be a group" */
const NAMES_OR_SETS_UP =
  /^(?:on appelle|man nennt|se llaman?|se denominan?|we call|assume|consider|given|let|suppose|sean?|seien?|soi(?:en)?t) /i;

/** "Definition: Der Pharao ist …" and "Definition: pharaoh = …" tell themselves what they define. */
const namesItsThing = (told: string, language: Language) =>
  HAS_LABEL.test(told) ||
  NAMES_OR_SETS_UP.test(told) ||
  DEFINES_SUBJECT.test(told) ||
  (OPENS_SUBJECT.test(told) && saysByVerb(splitSentences(told)[0] ?? '', language));

/** Whether a line with this label gives the meaning of the heading above it: "surely", or as far as its words tell. */
export function explainsHeading(label: string, told: string, heading: string, language: Language) {
  if (opensChapter(heading) || isDefinitionLabel(heading) || namesItsThing(told, language)) return false;
  if (isDefinitionLabel(label)) return 'surely';
  const mayMean = MEANING.test(label) || (DESCRIPTION.test(label) && isLearned(heading, language));
  return mayMean && clarityOf(told, language) > 0;
}
