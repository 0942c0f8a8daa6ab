import { rankOf } from '../text/commonWords.ts';
import type { Entry } from '../text/glossary.ts';
import { nounsIn } from '../text/grammar.ts';
import { ENGLISH, type Language } from '../text/languages.ts';
import type { Outline, Sentence } from '../text/outline.ts';
import { capitalised, wordsOf } from '../text/words.ts';
import { isNickname, meaningOf, namedIn, newsIn, repeatsTerm, subjectOf } from './definitions.ts';
import { byWeight, distinctBy, inTextOrder, type Definition, type Fact } from './fact.ts';
import { gapAt } from './gaps.ts';
import { inFull } from './inFull.ts';
import { followUpOf, isRemark, MAX_SENTENCE_LENGTH } from './standalone.ts';
import { isEveryday, isRealSubject } from './subjects.ts';
import { bareTerm, findUses, isTerm, mentionOf, namesIn, termKey, type Mention } from './terms.ts';

/** What suggests that some words are a term, and how much that counts. */
const EVIDENCE = {
  glossary: 7,
  bold: 5,
  named: 4,
  heading: 4,
  listed: 3,
  introduced: 3,
  subject: 2,
  apposed: 2,
  name: 1,
};
const DEFINITION_BONUS = { definition: 3, description: 2.5 };

type Candidate = { mention: Mention; sentence: Sentence; evidence: keyof typeof EVIDENCE };

/** "… contains lysozyme, an enzyme that breaks down cell walls" */
const APPOSITION = /^, (?:an?|the) [^,;]+? (?:that|which|who|of|for|in|used|made|found|between) /;

const apposedIn = (text: string) =>
  /, (?:an?|the) /.test(text)
    ? nounsIn(text).filter((noun) => APPOSITION.test(mentionOf(noun, text)?.after ?? ''))
    : [];

function candidatesIn(sentence: Sentence, outline: Outline): Candidate[] {
  const { language } = outline;
  if (sentence.entry || sentence.isStep || sentence.text.length > MAX_SENTENCE_LENGTH) return [];
  const text = inFull(sentence, outline);
  const found = (evidence: Candidate['evidence'], terms: (string | null | undefined)[]) =>
    terms.flatMap((words) => {
      const term = bareTerm(words ?? '');
      const mention = isTerm(term, language) && mentionOf(term, text);
      return mention ? { mention, sentence, evidence } : [];
    });

  const bold = found('bold', sentence.bold);
  const guessed =
    language === ENGLISH
      ? [
          ...found('named', namedIn(text)),
          ...found('heading', [sentence.heading]),
          ...found('subject', [subjectOf(text)]),
          ...found('listed', sentence.isListed ? nounsIn(text).filter((noun) => text.startsWith(noun)) : []),
          ...found('apposed', apposedIn(text)),
          ...found(
            'name',
            namesIn(text, language).filter((name) => name.includes(' ')),
          ),
        ]
      : found(
          'introduced',
          language.introducing.map((pattern) => pattern.exec(text)?.[1]),
        );
  // The writer's own marks say best where a term begins and ends.
  const overlapsBold = ({ mention: { term } }: Candidate) =>
    bold.some(({ mention }) => mention.term.includes(term) || term.includes(mention.term));
  return [...bold, ...guessed.filter((candidate) => !overlapsBold(candidate))];
}

const ARTICLE_LENGTH = 'Eine '.length;

function isIntroduced({ before, term, after }: Mention, language: Language) {
  const text = before + term + after;
  const named = language === ENGLISH ? namedIn(text) : language.introducing.map((pattern) => pattern.exec(text)?.[1]);
  return named.some((words) => words?.includes(term));
}

/** Without the capital that it only has for opening its sentence. */
function spellingOf({ before, term }: Mention, { language, writesSmall }: Outline) {
  const [, first = ''] = /^(\p{Lu}\p{Ll}+)(?:[ -]\p{Ll}+)*$/u.exec(term) ?? [];
  return language === ENGLISH && before === '' && first && writesSmall(first) ? term.toLowerCase() : term;
}

/** A meaning of fewer words, such as "a farming term", takes the sentence that follows it along. */
const THIN_MEANING = 3;

/** Whether weaker evidence than the writer's own mark is borne out by the text. */
function isBorneOut({ mention, sentence, evidence }: Candidate, uses: number[]) {
  const { before, term, after } = mention;
  switch (evidence) {
    case 'subject':
      return isRealSubject(mention, sentence, uses);
    case 'introduced':
      return !term.includes(' ') || uses.length > 1 || before.length > ARTICLE_LENGTH;
    case 'heading':
      // Under "Taxation", the "policies" of "Taxation policies vary" are no verb.
      return !isEveryday(term) && !/^ \p{Ll}{3,}s (?!(?:an?|the|of|in|to|from|with|by|that|when|as) )/u.test(after);
    case 'listed':
      // "Blood leaves the heart" explains no word.
      return term.includes(' ') || rankOf(term, ENGLISH) === undefined;
    case 'bold':
      return !(before === '' && after.startsWith(':'));
    default:
      return true;
  }
}

function definitionOf({ mention, sentence, evidence }: Candidate, outline: Outline) {
  const marking = evidence === 'subject' ? 'none' : evidence === 'name' || evidence === 'apposed' ? 'name' : 'term';
  const meaning = outline.language === ENGLISH && !sentence.text.endsWith('?') && meaningOf(mention, marking);
  if (!meaning) return undefined;
  const followUp = newsIn(meaning.text, mention.term) < THIN_MEANING && followUpOf(sentence, outline);
  return followUp
    ? { meaning: { ...meaning, text: `${meaning.text}. ${followUp.text}` } }
    : { meaning, gap: gapAt(mention, outline.language) };
}

function factOf(candidate: Candidate, uses: number[], outline: Outline): Fact | undefined {
  if (!isBorneOut(candidate, uses)) return undefined;
  const { mention, sentence, evidence } = candidate;
  const term = spellingOf(mention, outline);
  const weight = EVIDENCE[evidence] + Math.log1p(uses.length);

  const definition = definitionOf(candidate, outline);
  if (definition) {
    const bonus = DEFINITION_BONUS[definition.meaning.kind];
    return { kind: 'definition', term, sentence, weight: weight + bonus, mention, ...definition };
  }
  const isMarked = evidence === 'bold' || evidence === 'introduced' || (evidence === 'named' && !isNickname(mention));
  const gap = isMarked && gapAt(mention, outline.language);
  if (!gap) return undefined;
  const isExplained = evidence !== 'bold' || gap.before.length <= ARTICLE_LENGTH || isIntroduced(gap, outline.language);
  return { kind: 'term', term, sentence, weight, gap, isExplained };
}

/** Of "Net weight: The net weight of a load, i.e., its weight without the box", only the second half explains. */
function withoutRestating({ term, meaning }: Entry) {
  const [, restated = '', explained] = /^(.+?), (?:i\.e\.,?|that is,) (.+)/.exec(meaning) ?? [];
  return explained && repeatsTerm(restated, term) ? capitalised(explained) : meaning;
}

function glossaryFact(
  sentence: Sentence,
  usesOf: (term: string) => number[],
  language: Language,
): Definition | undefined {
  const { entry } = sentence;
  if (!entry || isRemark(entry, language)) return undefined;
  const text = withoutRestating(entry);
  // "name: der Name" is vocabulary, and "Fee: The fee." is nothing.
  const fewestNews = wordsOf(text).length <= 2 ? 1 : 2;
  if (repeatsTerm(text, entry.term) && newsIn(text, entry.term, language.smallWords) < fewestNews) return undefined;
  const weight = EVIDENCE.glossary + DEFINITION_BONUS.definition + Math.log1p(usesOf(entry.term).length);
  return { kind: 'definition', term: entry.term, meaning: { text, kind: 'definition' }, sentence, weight };
}

/** Of one sentence's facts, those that don't ask for what another of them has told. */
function withoutEchoes(facts: Fact[]): Fact[] {
  const definitions = distinctBy(
    facts.filter((fact) => fact.kind === 'definition'),
    ({ meaning }) => meaning.text,
  );
  const contains = (outer: Definition, inner: Definition) =>
    outer !== inner && outer.meaning.text.toLowerCase().includes(inner.meaning.text.toLowerCase());
  const narrowest = definitions.filter((outer) => !definitions.some((inner) => contains(outer, inner)));
  return definitions.length > 0 ? narrowest : facts.slice(0, 1);
}

/** One fact for each term that the text defines or marks: the best that it offers. */
export function termFacts(outline: Outline): Fact[] {
  const { sentences, language } = outline;
  const candidates = sentences.flatMap((sentence) => candidatesIn(sentence, outline));
  const listed = sentences.flatMap(({ entry }) => entry?.term ?? []);
  const usesOf = findUses([...listed, ...candidates.map(({ mention }) => mention.term)], sentences);

  // In a list of vocabulary, "hablo" and "habló" are two words.
  const entries = distinctBy(
    sentences.flatMap((sentence) => glossaryFact(sentence, usesOf, language) ?? []),
    ({ term }) => term.toLowerCase(),
  );
  const inGlossary = new Set(entries.map(({ term }) => termKey(term)));
  const fromProse = candidates
    .flatMap((candidate) => factOf(candidate, usesOf(candidate.mention.term), outline) ?? [])
    .filter(({ term }) => !inGlossary.has(termKey(term)));
  const definitionsFirst = byWeight(fromProse).toSorted(
    (a, b) => Number(b.kind === 'definition') - Number(a.kind === 'definition'),
  );
  const oneEach = distinctBy(definitionsFirst, ({ term }) => termKey(term));
  const bySentence = Map.groupBy(oneEach, ({ sentence }) => sentence);
  return inTextOrder([...entries, ...Array.from(bySentence.values()).flatMap(withoutEchoes)]);
}
