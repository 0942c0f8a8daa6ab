// What tells of more than a formula holds, in the words of a question.
import type { Topic } from './relations.ts';
import { fold } from './written.ts';

/** The beginnings of words, without accents, for every formula, and for those with a certain quantity. */
const ALWAYS =
  'identi|equal|twin|gleich|zwilling|igual|pareil|as (?:much|many|long)|autant|tant[oa]|so viel|ebenso|dail|taglich|quotid|diari|efficien|wirkungsgrad|rendement|rendimi|wast|verschw|gaspill|desperdic|dilut|verdunn|diluy|collid|collision|zusammensto|choca|choque|heurt|stick|klebt|pegad|colle|cost|kost|cout|cuest|extra|zusatz|supplement|adicional';
/**
 * Each key is a quantity name as in a topic's `letters`, and its words count only for topics that
 * have that quantity. The words are regex source, so a backslash is doubled and accents are left
 * out, as the text is folded first. `(?!\p{L})` closes a short stem: "rest" and "rested" match,
 * "restaurant" doesn't.
 */
const IN_TOPICS: Record<string, string> = {
  distance:
    'brak|brems|frein|fren[ao]|slow|ralent|decel|verzog|acceler|aceler|beschleun|stop|halt|arret|deten|detien|rest(?:s|ed|ing)?(?!\\p{L})|paus|break|rast|repos|descans|drop|fall|fell|tomb|chut|cae|caid|echo|eco(?!\\p{L})|wind|viento|vent|upstream|downstream|against|contre|contra|gegen|late(?!\\p{L})|verspat|retard|retras|react|reag|top|max|hochst|stau|traffic|bouchon|atasco|umkehr|kehrt|demi-tour|regres|revien',
  acceleration:
    'lift|elevator|aufzug|fahrstuhl|ascens|crane|kran|grue|grua|rope|seil|corde|cuerda|cable|hoist|upw|uphill|vertic|senkrecht|aufwarts|oben|haut|arriba|frict|frott|reib|rozam|slope|ramp|hang|pente|pendiente|inclin|plano|resist|widerstand|luftw',
  resistance: 'series|serie|reihe|paral|fus[ei]|sicherung|transform',
  'flow rate': 'leak|leck|undicht|fuit|fuy|pierd|perd|plug|abfluss|drain|desag|evac|open|offen|ouvert|abiert',
};

/**
 * True makes `quantityProblemFor` drop a process topic; figures are never asked about here.
 */
export const hasOtherEffects = (text: string, { letters }: Topic) => {
  // A topic with both distance and acceleration collects both lists, besides the common one.
  const stems = [ALWAYS, ...Object.entries(IN_TOPICS).flatMap(([name, words]) => (letters[name] ? words : []))];
  // The lookbehind lets a stem match only where a word begins, so "fall" is found in "falls" but
  // not in "waterfall".
  return new RegExp(`(?<!\\p{L})(?:${stems.join('|')})`, 'u').test(fold(text));
};
