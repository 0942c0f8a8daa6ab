import type { Fact } from '../facts/fact.ts';
import type { Mention } from '../facts/terms.ts';
import { peopleIn } from '../text/grammar.ts';
import { ENGLISH, type Language } from '../text/languages.ts';
import { asksQuestion } from '../text/sentences.ts';

const PERSON = /(?<!\p{L})(?:who|he|she|his|her)(?!\p{L})/u;

/** "What is a ribosome?" where the sentence shows which article and verb go with the term. */
export function termQuestion(fact: Fact, language: Language) {
  const { entry } = fact.sentence;
  if (entry?.field) return `${entry.term}?`;
  if (asksQuestion(fact.term)) return fact.term;
  const isPerson = entry && PERSON.test(entry.meaning) && !/^(?:an?|any|one|some\w+) /i.test(entry.meaning);
  if (isPerson && language === ENGLISH) return `Who is meant by “${fact.term}”?`;
  const mention = fact.kind === 'definition' && language === ENGLISH ? fact.mention : undefined;
  const article = mention && /^(an? |the |)$/i.exec(mention.before)?.[1]?.toLowerCase();
  const verb = mention && /^(?: \([^()]*\))? (is|are|was|were) /.exec(mention.after)?.[1];
  if (!mention || article === undefined || !verb) return language.askTerm(fact.term);
  const mayBeName = article === '' && /^\p{Lu}\p{Ll}/u.test(fact.term);
  if (!mayBeName) return `What ${verb} ${article}${fact.term}?`;
  // In quotes it needn't be known whether the capital is a name's or the sentence's.
  if (!verb.startsWith('w')) return language.askTerm(fact.term);
  const relative = / (who|which|that) /.exec(mention.after)?.[1];
  return `${relative === 'who' ? 'Who' : relative ? 'What' : 'Who or what'} ${verb} ${fact.term}?`;
}

/** "Who wrote Hamlet?" for a sentence that sets out with a person. */
export function personQuestion({ before, term, after }: Mention, { askWho }: Language) {
  const told = /^ (\p{Ll}.*)\.$/u.exec(after)?.[1];
  return told && before === '' && peopleIn(term)[0] === term ? askWho?.(told) : undefined;
}

const BECAUSE = /^(.{25,160}?),? (?:largely |mainly |partly |primarily )?because (.{20,})/;
const IS_NO_PLAIN_CLAIM =
  /^(?:Although|Though|While|Whereas|If|Unless|When|Even|Despite)\b|[,;:(—“”"]| (?:and|but|not|not only)$|\b(?:that|which|is|are|was|were)$/;

/** "Explain why …" for a sentence that gives a reason. */
export function reasonQuestion(sentence: string, startsWithName: boolean) {
  const claim = BECAUSE.exec(sentence)?.[1];
  if (!claim || IS_NO_PLAIN_CLAIM.test(claim)) return undefined;
  return `Explain why ${startsWithName ? claim : claim.charAt(0).toLowerCase() + claim.slice(1)}.`;
}
