import { ENGLISH } from '../../language/languages/english.ts';
import { wordsOf } from '../../language/words.ts';
import { isShortFor } from '../text/labelledMeanings.ts';
import type { Outline } from '../text/outline.ts';
import { patternsOf } from '../text/patterns.ts';
import { isOrdinal, namesPlaceInRow } from '../text/placesInRow.ts';
import { barFor } from './bars.ts';
import { candidatesIn, type Candidate } from './candidates.ts';
import { byWeight, distinctBy, inTextOrder, type Definition, type TermFact } from './fact.ts';
import { gapAt } from './gaps.ts';
import { gapWithLead, needsLead } from './leads.ts';
import { lineFacts } from './lineFacts.ts';
import { newsIn, repeatsTerm } from './meanings.ts';
import { followUpOf, goesOn, isSelfContained, isStatement } from './standalone.ts';
import { findUses, formKey, mentionOf, type Mention } from './terms.ts';
import { worthIn, type Weigh } from './worth.ts';

/** As it reads on its own. */
function spellingOf({ before, term }: Mention, { language, writesSmall, writesLarge }: Outline) {
  const { alone } = patternsOf(language);
  if (alone) return alone(term, before, writesLarge);
  // Its capital may only come from opening its sentence.
  const [, first = ''] = /^(\p{Lu}\p{Ll}+)(?:[ -]\p{Ll}+)*$/u.exec(term) ?? [];
  return language === ENGLISH && before === '' && first && writesSmall(first) ? term.toLowerCase() : term;
}

const ARTICLE_LENGTH = 'Eine '.length;
const MOST_WORDS_OF_NAME = 7;

/** "Local area network (LAN)" for "LAN", where the text gives the whole name once. */
function withWholeName(term: string, { sentences }: Outline) {
  if (!/^\p{Lu}{2,6}$/u.test(term)) return term;
  const sign = ` (${term})`;
  const told = sentences.find(({ text }) => text.includes(sign))?.text ?? '';
  const words = told.slice(0, told.indexOf(sign)).split(' ').slice(-MOST_WORDS_OF_NAME);
  const name = words.map((_, index) => words.slice(-index - 1).join(' ')).find((each) => isShortFor(term, each));
  return name && !/[,;:()“”"]/.test(name) ? name + sign : term;
}

/** A meaning of fewer words, such as "a farming term", takes the sentence that follows it along. */
const THIN_MEANING = 3;

/** What tells little may be told more of, as long as a card can be learnt by heart. */
const BRIEF_MEANING = 16;
const BRIEF_FOLLOW_UP = 25;
/** That is seldom true, and never needed. */
const SAYS_ALWAYS = /(?<!\p{L})(?:always|immer|jamais|never|nie|nunca|siempre|toujours)(?!\p{L})/iu;

/** "A fast reaction: a muscle shortens when it is stretched" */
function behindColon({ mention, text, meaning = '' }: Candidate) {
  const place = text.indexOf(meaning.slice(1));
  const [told] = (place > 0 && /^ ?: \p{L}[^:]+$/u.exec(text.slice(place + meaning.length - 1))) || [];
  if (!told || wordsOf(told).length > BRIEF_FOLLOW_UP || repeatsTerm(told, mention.term)) return undefined;
  return told.replace(/\.$/, '');
}

/** What the next sentence says of a term, with its name or with "It", also if that opens a paragraph. */
function saidNext({ mention: { term }, sentence }: Candidate, { sentenceAt, language }: Outline) {
  const next = sentenceAt.get(sentence.position + 1);
  if (!next || next.heading !== sentence.heading || next.entry || next.isListed || sentence.isListed) return undefined;
  if (next.words.length > BRIEF_FOLLOW_UP || SAYS_ALWAYS.test(next.text)) return undefined;
  const named = mentionOf(term, next.text);
  const isOnTerm =
    named !== undefined &&
    named.before.length <= ARTICLE_LENGTH &&
    /^ \p{Ll}/u.test(named.after) &&
    isStatement(next.text, language) &&
    isSelfContained(next.text, language);
  return isOnTerm || goesOn(next.text, language) ? `. ${next.text}` : undefined;
}

/** "It means …", but neither "It smells in summer" nor "They met in 1920" */
const SAYS_WHAT_IT_IS =
  /^(?:(?:It|They) (?:are|consists?|contains?|has|have|is|means?|occurs?|refers?|takes?)|Its|Their) /;

/** "Un órgano hueco" fits many others. */
const IS_BARE_KIND = /^(?:an?|une?|una) (?!\p{L}+ed )\p{Ll}+ \p{Ll}+$/iu;

function definitionOf(candidate: Candidate, outline: Outline) {
  const { mention, sentence, meaning } = candidate;
  if (!meaning) return undefined;
  const next = followUpOf(sentence, outline);
  const isThin = newsIn(meaning, mention.term) < THIN_MEANING;
  if (isThin && next && SAYS_WHAT_IT_IS.test(next.text)) return { meaning: { text: `${meaning}. ${next.text}` } };
  if (IS_BARE_KIND.test(meaning)) return undefined;
  const isBrief = wordsOf(meaning).length <= BRIEF_MEANING;
  return {
    meaning: { text: meaning },
    more: isBrief ? (behindColon(candidate) ?? saidNext(candidate, outline)) : undefined,
    gap: gapAt(mention, outline.language),
  };
}

/** "The keeper of tame bees is called a …", while "The method is called …" asks for any. */
const CLUES_OF_NAME = 4;
/** "The rutting season is also called …" gives the other name. */
const CLUES_OF_OTHER_NAME = 2;
const IS_OTHER_NAME = /(?<!\p{L})(?:also|auch|aussi|également|también|anche|também) /u;

function factOf(candidate: Candidate, weigh: Weigh, outline: Outline): TermFact | undefined {
  const { mention, sentence, form, isBold } = candidate;
  const { language } = outline;
  const known = { term: spellingOf(mention, outline), sentence };
  const about = { mention, sentence, form, isBold };
  const weightOfGap = (gap: Mention) => weigh('gap', { ...about, told: gap.before + gap.after });

  const definition = definitionOf(candidate, outline);
  if (definition) {
    const isDeed = form === 'does';
    const weight = weigh(isDeed ? 'deed' : 'meaning', { ...about, told: definition.meaning.text });
    const whole = withWholeName(known.term, outline);
    const term = repeatsTerm(definition.meaning.text, whole) ? known.term : whole;
    return { ...known, term, kind: 'definition', mention, ...definition, isDeed, isBold, weight };
  }
  const isNamed = form === 'defines';
  const fewestClues = isNamed ? (IS_OTHER_NAME.test(mention.before) ? CLUES_OF_OTHER_NAME : CLUES_OF_NAME) : undefined;
  const gap = needsLead(mention, language) ? undefined : gapAt(mention, language, fewestClues);
  // What a sentence says of its subject explains it. What is said about it in passing doesn't.
  if (gap)
    return { ...known, kind: 'term', gap, isExplained: gap.before.length <= ARTICLE_LENGTH, weight: weightOfGap(gap) };
  const led = gapWithLead(mention, sentence, outline);
  return led && { ...known, kind: 'term', ...led, isExplained: false, weight: weightOfGap(led.gap) };
}

const tells = (outer: TermFact, inner: Definition) =>
  outer.kind === 'definition' && outer.meaning.text.toLowerCase().includes(inner.meaning.text.toLowerCase());

/** Of one sentence's facts, the best first, those that don't ask for what another of them has told. */
function withoutEchoes(facts: TermFact[]) {
  const [best, ...others] = facts;
  if (best?.kind !== 'definition') return facts.slice(0, 1);
  return others.reduce<TermFact[]>(
    (kept, fact) =>
      fact.kind === 'definition' && !kept.some((other) => tells(other, fact) || tells(fact, other as Definition))
        ? [...kept, fact]
        : kept,
    [best],
  );
}

/** "Yield to maturity (YTM)" and "YTM" are one. */
const SHORT_NAME = /(?<= \()\p{Lu}[\p{L}\d]+(?=\)$)/u;

/** How much surer a sentence must be to stand in for a line on the same term. */
const CLEARLY = 0.5;

/** One fact for each term that the text may explain or mark: the best that it offers. */
export function termFacts(outline: Outline): TermFact[] {
  const { sentences } = outline;
  const candidates = sentences.flatMap((sentence) => candidatesIn(sentence, outline));
  const listed = sentences.flatMap(({ entry }) => entry?.term ?? []);
  const usesOf = findUses([...listed, ...candidates.map(({ mention }) => mention.term)], sentences);
  const explaining = new Set(
    candidates.filter(({ meaning, form }) => meaning && form !== 'does').map(({ sentence }) => sentence.position),
  );
  const weigh = worthIn(outline, usesOf, explaining);

  const explains = (fact: TermFact) => fact.kind === 'definition' && !fact.isDeed && fact.weight >= barFor(outline);
  const explained = candidates
    .filter(({ mention: { term }, meaning }) => !namesPlaceInRow(term) && (meaning || !isOrdinal(term)))
    .flatMap((candidate) => factOf(candidate, weigh, outline) ?? []);
  const surest = new Map(
    byWeight(explained.filter(explains))
      .toReversed()
      .map((fact) => [formKey(fact.term), fact.weight]),
  );
  const entries = lineFacts(outline, weigh).filter(
    ({ term, weight, sentence }) =>
      sentence.entry?.isMeant || weight + CLEARLY >= (surest.get(formKey(term)) ?? -Infinity),
  );
  const inGlossary = new Set(entries.map(({ term }) => formKey(term)));
  const fromProse = explained.filter(({ term }) => !inGlossary.has(formKey(term)));
  // What a term means explains it better than what else is said of it, be that ever so sure, and also where neither is.
  const rankOf = (fact: TermFact) => {
    if (explains(fact)) return 3;
    if (fact.weight >= 0) return 2;
    return fact.kind === 'definition' ? 1 : 0;
  };
  const bestFirst = byWeight(fromProse).sort((a, b) => rankOf(b) - rankOf(a));
  const oneEach = distinctBy(bestFirst, ({ term }) => formKey(withWholeName(term, outline)));
  const bySentence = Map.groupBy(oneEach, ({ sentence }) => sentence);
  const all = [...entries, ...Array.from(bySentence.values()).flatMap(withoutEchoes)];
  return inTextOrder(distinctBy(byWeight(all), ({ term }) => SHORT_NAME.exec(term)?.[0] ?? term));
}
