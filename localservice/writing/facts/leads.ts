// "This process is called …" asks fairly only together with the sentence before it.
import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';
import { contentWords } from '../../language/words.ts';
import type { Outline, Sentence } from '../text/outline.ts';
import { patternsOf } from '../text/patterns.ts';
import { givesAway, isAnyonesGuess } from './gaps.ts';
import { inFull } from './inFull.ts';
import { isSelfContained, isStatement, pointsElsewhere } from './standalone.ts';
import type { Mention } from './terms.ts';

const PRONOUN_AHEAD = /^(?:It|Its|They|Their|He|His|She|Her) /;
const MOST_WORDS = 60;
const FEWEST_CLUES = 3;

/** Some writers begin a new line with each sentence. */
const isAlone = ({ position, block }: Sentence, { sentenceAt }: Outline) =>
  [-1, 1].every((step) => sentenceAt.get(position + step)?.block !== block);

function leadOf(sentence: Sentence, outline: Outline) {
  const lead = outline.sentenceAt.get(sentence.position - 1);
  if (!lead || lead.entry || lead.isStep || lead.heading !== sentence.heading) return undefined;
  const goesOn =
    lead.block === sentence.block ||
    (lead.block === sentence.block - 1 && !sentence.isListed && isAlone(lead, outline) && isAlone(sentence, outline));
  return goesOn && lead.words.length + sentence.words.length <= MOST_WORDS ? lead : undefined;
}

/** "The land becomes dry and is known as …" sums up what was told of it. */
const SUMS_UP = /^The [^,]+ and (?:is|are) (?:called|known as) /;

/** "Man nennt sie …" says nothing of what it names. */
export function needsLead({ before }: Mention, language: Language) {
  const { pointing } = patternsOf(language);
  if (pointing === undefined) return false;
  if (SUMS_UP.test(before)) return true;
  return new RegExp(pointing, 'iu').test(before) && contentWords(before, language.smallWords).length < FEWEST_CLUES;
}

/** "La Lune tourne. Il observa …" goes on about somebody else. */
const TURNS_TO_OTHER = /^(?:La|Une|Cette) [^]*\. Il |^(?:Le|Un|Ce) [^]*\. Elle /;

/** The gap with the sentence that leads to it, where nothing but what it points at was missing. */
export function gapWithLead(mention: Mention, sentence: Sentence, outline: Outline) {
  const { language } = outline;
  const lead = leadOf(sentence, outline);
  const { pointing: words } = patternsOf(language);
  if (!lead || !words || isAnyonesGuess(mention)) return undefined;
  const told = inFull(lead, outline);
  const pointing = new RegExp(words, 'giu');
  const reads = (text: string) =>
    isStatement(text, language) && isSelfContained(text.replace(pointing, 'people'), language);
  if (pointsElsewhere(told) || PRONOUN_AHEAD.test(told)) return undefined;
  if (language !== ENGLISH && told.split(' ').slice(0, 3).join(' ').search(pointing) >= 0) return undefined;
  if (!reads(told) || !reads(mention.before + mention.term + mention.after)) return undefined;
  // Where nothing is taken up, the sentence before is about something else.
  const own = new Set(contentWords(`${mention.before} ${mention.after}`, language.smallWords));
  const isTakenUp =
    mention.before.search(pointing) >= 0 || contentWords(told, language.smallWords).some((word) => own.has(word));
  if (!isTakenUp) return undefined;
  const before = `${told} ${mention.before}`;
  if (TURNS_TO_OTHER.test(before)) return undefined;
  return givesAway(before + mention.after, mention.term, language) ? undefined : { lead, gap: { ...mention, before } };
}
