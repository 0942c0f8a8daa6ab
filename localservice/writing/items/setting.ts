import { contentWords, fold, wordsOf } from '../../language/words.ts';
import { isShort } from '../facts/bars.ts';
import type { Digest } from '../facts/digest.ts';
import type { Definition } from '../facts/fact.ts';
import { toPlainText } from '../text/markup.ts';
import { goesOverAgain, opensChapter, subjectOf } from '../text/topics.ts';

/** What is worth as much is understood anywhere. */
const SURE = 0.8;
const MOST_WORDS = 7;
const STEM = 5;

/** "Types", "Lecture 4": these tell what kind of list it is, and not of what. */
const IS_NAMELESS = new RegExp(
  `^(?:${[
    'allgemein|anhang|annex|answer|arten|begriff|beispiel|capacit|classifi|clasifica|compet|concept|conclusion|correc|defini|ejemplo|ejercicio',
    'demonstr|exempl|example|exerci|formul|general|hinweis|important|key |lernziel|merkmal|notation|note|objecti|objetivo|question|quiz|quick',
    'savoir|simple|solution|structure|tabelle|tabl|term|tipos|types?|typen|ubersicht|wichtig|worksheet',
  ].join('|')})|(?:^| )(?:defini|glossa|lexi|terms|terminos|termes|vocab)|^\\p{L}+ ?[\\d.]+$`,
  'u',
);

const stemsOf = (text: string) => contentWords(text).map((word) => fold(word).slice(0, STEM));

/** "Crisis", in a list below "Spain after 1898", is one of many: the heading tells which. */
export function settingOf({ term, sentence, weight }: Definition, digest: Digest) {
  const { entry, heading } = sentence;
  if (!entry || entry.isMeant || !heading || isShort(digest) || /\(|[?!]$/.test(term)) return undefined;
  // "Session: Function" leaves open what kind of session it is.
  if (weight >= SURE && !entry.field) return undefined;
  const setting = subjectOf(toPlainText(heading));
  const isName = wordsOf(setting).length <= MOST_WORDS && /^\p{L}[^?=/|→()[\]:]+$/u.test(setting);
  const own = stemsOf(term);
  const isTold = stemsOf(setting).some((stem) => own.includes(stem));
  const isNameless = IS_NAMELESS.test(fold(setting)) || goesOverAgain(setting) || opensChapter(setting);
  return isName && !isTold && !isNameless ? setting : undefined;
}
