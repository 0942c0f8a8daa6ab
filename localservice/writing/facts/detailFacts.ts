import { ENGLISH, type Language } from '../text/languages.ts';
import type { Outline } from '../text/outline.ts';
import { baseForm, fold, isUnspaced, MONTH, tally, wordsOf } from '../text/words.ts';
import { byWeight, type Detail, type Fact } from './fact.ts';
import { gapAt } from './gaps.ts';
import type { KeySentence } from './keySentences.ts';
import { phraseFinder } from './phrases.ts';
import { isEveryday } from './subjects.ts';
import { isTerm, mentionOf, namesIn, termKey, type Mention } from './terms.ts';

const YEAR =
  /(?<![\d–-] ?)\d{1,4} (?:BCE?|CE|AD)(?!\p{L})|(?<![\d$€£.,/–-])(?:1\d{3}|20[0-4]\d)(?![\d/–%-]|[.,]\d|s)/gu;
const DATING = new RegExp(
  `(?:^| )(?:in|until|by|since|en|im Jahre?|seit|bis|عام|سنة|в|у|(?:${MONTH})(?: \\d+,)?) $`,
  'i',
);
const CALENDAR_WORD = new RegExp(`^(?:${MONTH}|\\w+day)$`);
const PAST_TENSE =
  /\b(?:was|were|had|became|began|led|took|won|lost|made|wrote|fought|fell)\b|(?<!\b(?:is|are|be|been|an?|the)) [a-z]{3,}ed (?:the|an?|in|that|to|[A-Z])/;

function yearsIn(text: string) {
  const years = (text.match(YEAR) ?? []).flatMap((year) => mentionOf(year, text) ?? []);
  return years.filter(({ before, after }) => DATING.test(before) || /^ ?[年년]/.test(after));
}

/** "English" in "English subjects" is only a part of what is meant, and one name of a list is anyone's guess. */
function isWhole({ before, term, after }: Mention, { smallWords }: Language) {
  const next = /^ (\p{L}+)/u.exec(after)?.[1];
  const isInList = /\p{Lu}\p{L}+,? (?:and |or )$/u.test(before) || /^(?: and| or) (?:the )?\p{Lu}/u.test(after);
  const isSubject = before === '' && term.includes(' ');
  const runsOn = next !== undefined && !smallWords.has(fold(next)) && !next.endsWith('ed') && !isSubject;
  return !isInList && !runsOn && !/^['’]/.test(after) && !/[(.:]$/.test(before);
}

/** The people, places and events of a sentence that tells what happened, full names first. */
function nameFinder(keys: KeySentence[], { language, writesSmall }: Outline) {
  const uses = tally(keys.flatMap(({ text }) => namesIn(text, language)));
  // The name that stands in every other sentence is guessed without thinking.
  const mostUses = Math.max(3, keys.length / 15);
  const isName = (name: string) =>
    (uses.get(name) ?? 0) <= mostUses &&
    (name.includes(' ') || (uses.get(name) ?? 0) > 1) &&
    /\p{Ll}/u.test(name) &&
    !CALENDAR_WORD.test(name) &&
    !wordsOf(name).every(writesSmall);

  return (text: string) =>
    ((language === ENGLISH ? PAST_TENSE.test(text) : yearsIn(text).length > 0) ? namesIn(text, language) : [])
      .filter(isName)
      .sort((a, b) => Number(b.includes(' ')) - Number(a.includes(' ')))
      .flatMap((name) => mentionOf(name, text) ?? [])
      .filter(
        (mention) =>
          isWhole(mention, language) &&
          (mention.term.includes(' ') || !/\b(?:the|an?|l[ae]|el) $/i.test(mention.before)),
      );
}

/** The noun with which a sentence sets out, as far as that shows without its grammar. */
function openingWord(text: string, { smallWords }: Language) {
  if (isUnspaced(text)) return /^([\p{sc=Han}\p{sc=Katakana}ー]{2,12})(?:は|是)/u.exec(text)?.[1];
  const word = wordsOf(text.slice(0, 60)).find((each) => !smallWords.has(fold(each)));
  const opening = word ? text.slice(0, text.indexOf(word)) : '';
  return word && word.length >= 5 && /^(?:(?:An?|The|D(?:er|ie|as)|Eine?|L[aeo]s?|El|Un[ae]?) |L['’])?$/.test(opening)
    ? word
    : undefined;
}

/** A textbook keeps saying what the people of its field do, and they are not its subject. */
const SCHOLARS = /^(?:\p{L}+(?:(?:log|nom|ent|em|ic)ist|[cr]ian)|researcher|scholar|expert|student)s$/iu;

/** The subject of a sentence, if the text keeps coming back to it. */
function keywordFinder({ sentences, language }: Outline) {
  const headings = [...new Set(sentences.map(({ heading }) => heading ?? ''))];
  const inHeadings = new Set(headings.flatMap(wordsOf).map(baseForm));
  const uses = tally(sentences.flatMap(({ words }) => words.map(baseForm)));
  const isKeyword = (word: string) =>
    isTerm(word, language) &&
    !isEveryday(word) &&
    !SCHOLARS.test(word) &&
    inHeadings.has(baseForm(word)) &&
    (uses.get(baseForm(word)) ?? 0) > 2;

  return (text: string) => {
    const word = /\d{3}/.test(text) ? undefined : openingWord(text, language);
    const mention = word && isKeyword(word) && mentionOf(word, text);
    const opensPhrase =
      mention && language === ENGLISH && !/^ (?:(?:is|are|can|has|have) |\p{Ll}+ (?:an?|the) )/u.test(mention.after);
    return mention && !opensPhrase ? [mention] : [];
  };
}

/** Gaps in the key sentences that `known` leaves unused, the weightiest first. No answer comes twice. */
export function detailFacts(keys: KeySentence[], known: Fact[], outline: Outline): Detail[] {
  const [namesOf, keywordsOf] = [nameFinder(keys, outline), keywordFinder(outline)];
  const { phrasesOf, kinOf } = phraseFinder(outline);
  const usedSentences = new Set(known.map(({ sentence }) => sentence));
  // The start of a word stands for all its forms.
  const answerKey = (term: string) => termKey(term).replace(/^(\S{6})\S+$/, '$1');
  const usedAnswers = new Set(known.map(({ term }) => answerKey(term)));
  const facts: Detail[] = [];

  for (const { sentence, text, weight } of byWeight(keys)) {
    if (usedSentences.has(sentence)) continue;
    const choose = (kind: Detail['kind'], mentions: Mention[], bonus: number) =>
      mentions.flatMap((mention): Detail[] => {
        const gap = usedAnswers.has(answerKey(mention.term)) ? undefined : gapAt(mention, outline.language);
        return gap ? [{ kind, term: gap.term, gap, sentence, weight: weight + bonus }] : [];
      });
    const years = yearsIn(text);
    const dated = years.length > 0 ? 0.3 : 0;
    const [fact] = [
      // Years are asked for in one sentence of two, so that a history doesn't become a list of dates.
      ...choose('year', sentence.position % 2 === 0 ? years : [], dated),
      ...choose('name', namesOf(text), dated),
      ...choose('year', years, dated),
      ...choose('phrase', phrasesOf(text), 0).map((phrase) => ({ ...phrase, kin: kinOf(phrase.term) })),
      ...choose('keyword', keywordsOf(text), -1),
    ];
    if (!fact) continue;
    usedAnswers.add(answerKey(fact.term));
    facts.push(fact);
  }
  return byWeight(facts);
}
