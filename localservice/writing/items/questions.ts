import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';
import { nounsIn, peopleIn } from '../../language/tagger.ts';
import { domainOf } from '../../language/wordnet.ts';
import { baseForm, wordsOf } from '../../language/words.ts';
import type { Fact } from '../facts/fact.ts';
import type { Mention } from '../facts/terms.ts';
import { patternsOf } from '../text/patterns.ts';
import { asksQuestion } from '../text/sentences.ts';

const PERSON = /(?<!\p{L})(?:who|he|she|his|her)(?!\p{L})/u;
/** WordNet's file of nouns for people. */
const PEOPLE = 18;
const ENDS_NAMING = /[,;:(]| (?:of|who|whose|that|which|in|from|to|for|and|during|under|at) /;

/** "Spartan general who …", while "the suspension of rites by which a pope punished his enemies" is none. */
export function tellsOfPerson(term: string, meaning: string) {
  if (!PERSON.test(meaning) || /^(?:an?|any|one|some\w+) /i.test(meaning)) return false;
  const said = wordsOf(meaning.split(ENDS_NAMING)[0] ?? '').at(-1) ?? '';
  return /^s?he$/i.test(wordsOf(meaning)[0] ?? '') || peopleIn(term).length > 0 || domainOf(baseForm(said)) === PEOPLE;
}

/** "What is a ribosome?" where the sentence shows which article and verb go with the term. */
export function termQuestion(fact: Fact, language: Language) {
  const { entry } = fact.sentence;
  if (entry?.isDated && /^\d+$/.test(entry.term)) return askEvent(entry.term, language) ?? `${entry.term}?`;
  if (entry?.field || entry?.isDated) return `${entry.term}?`;
  if (asksQuestion(fact.term)) return fact.term;
  if (entry && language === ENGLISH && tellsOfPerson(fact.term, entry.meaning))
    return `Who is meant by “${fact.term}”?`;
  const mention = fact.kind === 'definition' && language === ENGLISH ? fact.mention : undefined;
  const article = mention && /^(an? |the |)$/i.exec(mention.before)?.[1]?.toLowerCase();
  const verb = mention && /^(?: \([^()]*\))? (is|are|was|were) /.exec(mention.after)?.[1];
  // "Capital are the tools …"
  const agrees = /^(?:are|were)$/.test(verb ?? '') === /s$|children|people|bacteria|data/.test(fact.term);
  if (!mention || article === undefined || !verb || !agrees) return patternsOf(language).askTerm(fact.term);
  const mayBeName = article === '' && /^\p{Lu}\p{Ll}/u.test(fact.term);
  if (!mayBeName) return `What ${verb} ${article}${fact.term}?`;
  // In quotes it needn't be known whether the capital is a name's or the sentence's.
  if (!verb.startsWith('w')) return patternsOf(language).askTerm(fact.term);
  const relative = / (who|which|that) /.exec(mention.after)?.[1];
  return `${relative === 'who' ? 'Who' : relative ? 'What' : 'Who or what'} ${verb} ${fact.term}?`;
}

/** "Who wrote Hamlet?" for a sentence that sets out with a person. */
export function personQuestion({ before, term, after }: Mention, language: Language) {
  const told = /^ (\p{Ll}.*)\.$/u.exec(after)?.[1];
  return told && before === '' && peopleIn(term)[0] === term ? patternsOf(language).askWho?.(told) : undefined;
}

const EVENTS: Record<string, [dating: RegExp, ask: (year: string) => string]> = {
  en: [/(?:^| )in $/i, (year) => `What happened in ${year}?`],
  de: [/^$|(?:^| )im Jahr $/i, (year) => `Was geschah im Jahr ${year}?`],
  fr: [/(?:^| )en $/i, (year) => `Que s’est-il passé en ${year} ?`],
  es: [/(?:^| )en $/i, (year) => `¿Qué ocurrió en ${year}?`],
};

const askEvent = (year: string, { code = '' }: Language) => EVENTS[code]?.[1](year);

export function yearQuestion({ before, term }: Mention, language: Language) {
  const [dating] = EVENTS[language.code ?? ''] ?? [];
  return dating?.test(before) ? askEvent(term, language) : undefined;
}

/** The verbs by which a sentence tells what its subject means or does. "Granite contains quartz" only tells of granite. */
const EXPLAINING: Record<string, RegExp> = {
  en: /^(?:refers?|means?|describes?|denotes?|represents?|occurs?|happens?|takes?|consists?|comprises?|involves?|measures?|shows?|specif(?:y|ies)|states?|suggests?|holds?|argues?|claims?|predicts?|says?|deals?|stud(?:y|ies)|allows?|enables?|determines?|controls?|regulates?|began|arises?|exists?|uses?|combines?|concentrates?)$/,
  de: /^(?:be(?:zeichne|schreib|sag|deute|stimm|ruh|inhalte)t|(?:ent|be)steh(?:t|en)|beschäftigt|befasst|gibt|misst|umfasst|beträgt|dien(?:t|en)|regelt|ermöglich(?:t|en)|liegt|zeigt|untersucht|sorg(?:t|en))$/,
  fr: /^(?:désigne|signifie|correspond|consiste|permet|regroupe|représente|décrit|sert|étudie|mesure|se|comprend|indique)(?:nt)?$/,
  es: /^(?:consisten?|permiten?|se|significan?|describen?|representan?|miden?|estudian?|sirven?|comprenden?|ocurren?|designan?|indican?)$/,
};
/** What follows such a verb tells something of a thing, but seldom what it is. */
const TELLS_LITTLE = /^(?:can|could|may|might|must|should|will|would|has|have|had|does|do|did|also|often|works?)$/;
const IS_A =
  /^ (?:is|are|was|were|ist|sind|waren?|est|sont|était|étaient|fut|es|son|eran?|fue) (?:an?|the|eine?|der|die|das|une?|les?|la|una?|el|l[ao]s) /u;
const PHRASE = /^ (?:is|are|was|were) (.+?)(?: (?:of|to|as|on|in|by|for|with|from|at|when|if|that|which|who) |$)/;

const verbOf = ({ after }: Mention) => /^ (\p{L}+)/u.exec(after)?.[1] ?? '';
/** "X is a …", or "X are small pathogens", but not "X is important for …" */
const saysWhatItIs = ({ after }: Mention, language: Language) =>
  IS_A.test(after) || (language === ENGLISH && nounsIn(PHRASE.exec(after)?.[1] ?? '').length > 0);

/** Whether the sentence that opens with a term answers what is meant by it. */
export function definesTerm(mention: Mention, language: Language) {
  const explaining = EXPLAINING[language.code ?? ''];
  return !explaining || explaining.test(verbOf(mention)) || saysWhatItIs(mention, language);
}

/** Whether it tells at least something by which the term can be known. */
export function tellsOfTerm(mention: Mention, language: Language) {
  if (definesTerm(mention, language)) return true;
  const verb = verbOf(mention);
  return language === ENGLISH
    ? !TELLS_LITTLE.test(verb) && !PHRASE.test(mention.after)
    : !patternsOf(language).finite?.test(verb);
}

const BECAUSE = /^(.{25,160}?),? (?:largely |mainly |partly |primarily )?because (.{20,})/;
const IS_NO_PLAIN_CLAIM =
  /^(?:Although|Though|While|Whereas|If|Unless|When|Even|Despite)\b|[,;:(—“”"]| (?:and|but|not|not only)$|\b(?:that|which|is|are|was|were)$/;

/** How other languages join a claim and its reason, and ask for the reason without turning the claim's words round. */
const REASONS: Record<string, [joint: RegExp, ask: (claim: string) => string]> = {
  de: [/, (?:weil|da(?! (?:ist|sind|war|waren|hat|haben) )|denn) /, (claim) => `Warum ist das so? „${claim}.“`],
  fr: [/,? (?:parce qu(?:e |['’])|puisqu(?:e |['’])|car )/, (claim) => `Pourquoi ? « ${claim}. »`],
  es: [/,? (?:porque|puesto que|ya que|debido a que) /, (claim) => `¿Por qué? «${claim}».`],
};
const SHORTEST_CLAIM = 25;
const FEWEST_WORDS = 5;
const SHORTEST_REASON = 20;

/** "Die gibt es …", "Das änderte sich …" and "Darum …" take up what came before. */
const OPENS_POINTING =
  /^(?:Dar(?:um|auf|an|in)|Deshalb|Deswegen|Daher|Dann) |^D(?:ie|as|er) \p{Ll}+(?:(?<!e[mnrs]?) | (?:sich|aber|auch|erst|nicht|noch|man|im|in|am|an|auf|bei|zu|mit|von|vor|nach|durch|für|bis|seit|der|die|das|den|dem|eine?[mnr]?) )/u;

/** "Im Jahr 1888 bekam er …", but not "Im Jahr 1888 gab es …" */
export const pointsBack = (text: string, language: Language) =>
  OPENS_POINTING.test(text) ||
  new RegExp(patternsOf(language).pointing ?? '(?!)', 'iu').test(text.replace(/(?<=gab|gibt) es(?= )/, ''));

/** "Explain why …" for a sentence that gives a reason. */
export function reasonQuestion(sentence: string, startsWithName: boolean, language: Language) {
  const [joint, ask] = REASONS[language.code ?? ''] ?? [];
  if (joint && ask) {
    const [claim = '', reason = '', ...rest] = sentence.split(joint);
    const isClause = wordsOf(claim).length >= FEWEST_WORDS || patternsOf(language).finite?.test(claim);
    const isLong = claim.length >= SHORTEST_CLAIM && reason.length >= SHORTEST_REASON && rest.length === 0;
    const isPlain = isClause && isLong && !/[,;:(—«»„“”"]/.test(claim) && !pointsBack(claim, language);
    return isPlain ? ask(claim) : undefined;
  }
  const claim = language === ENGLISH ? BECAUSE.exec(sentence)?.[1] : undefined;
  if (!claim || IS_NO_PLAIN_CLAIM.test(claim)) return undefined;
  return `Explain why ${startsWithName ? claim : claim.charAt(0).toLowerCase() + claim.slice(1)}.`;
}
