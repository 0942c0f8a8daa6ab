import { withPlainDenials } from '../../ground/language/denials.ts';
import { KNOWN } from '../../ground/language/languages/known.ts';
import type { Language } from '../../ground/language/languages/language.ts';
import { baseForm, fold, wordsOf } from '../../ground/language/words.ts';

function isGivingUpIn(language: Language, typed: string, modelAnswer: string) {
  const { knowing, denials, smallWords } = language;
  if (!knowing || !denials) return false;
  const [words, model] = [typed, modelAnswer].map(
    // "I'm" is said of oneself, too.
    (text) => new Set(wordsOf(fold(withPlainDenials(text, language))).map((word) => word.replace(/'.*/, ''))),
  ) as [Set<string>, Set<string>];
  const has = (some: ReadonlySet<string>) => !words.isDisjointFrom(some);
  const isOwn = has(knowing.self);
  const known = isOwn ? knowing.words.union(knowing.own) : knowing.words;
  const hasGivenUp = has(knowing.alone) || (has(known) && has(denials.words)) || (isOwn && has(knowing.forgetting));
  const around = [knowing.alone, knowing.self, knowing.forgetting, knowing.beside, denials.words, denials.claiming];
  const rest = [known, ...around, denials.mere, smallWords].reduce((left, some) => left.difference(some), words);
  // "That he knows nothing" may be what is asked for.
  const isAsked = !model.isDisjointFrom(denials.words) && [...model].some((word) => known.has(baseForm(word)));
  return hasGivenUp && rest.size === 0 && !has(knowing.others) && !isAsked;
}

/** Of these languages, no more is known here. */
const ABROAD = /^[^\p{L}]*(?:non (?:lo )?so|n[ãa]o sei|boh)[^\p{L}]*$/iu;

/** Whether an answer only says that its writer doesn't know, in whatever words, and whatever language the question is in. */
export const isGivingUp = (typed: string, modelAnswer: string): boolean =>
  ABROAD.test(typed) || KNOWN.some((language) => isGivingUpIn(language, typed, modelAnswer));
