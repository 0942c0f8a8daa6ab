import { ENGLISH } from '../language/languages/english.ts';
import { isThing } from '../language/wordnet.ts';
import { capitalised, wordsOf } from '../language/words.ts';
import { inWords } from '../speech/inWords.ts';
import type { SpeakablePoint } from '../speech/speakablePoints.ts';
import type { Digest } from '../writing/facts/digest.ts';
import type { Fact } from '../writing/facts/fact.ts';
import { mentionOf } from '../writing/facts/terms.ts';
import { reasonQuestion, termQuestion } from '../writing/items/questions.ts';
import { patternsOf } from '../writing/text/patterns.ts';
import type { Line } from './lines.ts';

/** With a `term`, the answer defines it. */
export type Exchange = { question: string; answer: string; term?: string };
type Setting = {
  digest: Digest;
  line: Line;
  /** What the host has just said, if a new topic begins. */
  opening: string;
  /** What the guest said last, if it goes on. */
  before: string;
};

/** The term as it stands inside a sentence: without a capital that it only had for coming first. */
export function termInWords({ term }: Fact, { writesSmall }: Digest) {
  const words = inWords(term);
  if (!words || !/^\p{Lu}\p{Ll}+(?: \p{Ll}+)*$/u.test(words)) return words;
  return writesSmall(words.split(' ')[0] ?? '') ? words.toLowerCase() : words;
}

const NAMES_A_THING = /^(?:an?|the) /i;
const HAS_OWN_VERB =
  /^(?:(?! (?:that|which|who|whose|when|where|how|what|if|an?|the|you) ).)* (?:is|are|was|were|has|have|can|may|must|will) /;

const LACKS_SUBJECT =
  /^(?:has|have|had|is|are|was|were|can|may|must|will|accounts? for|began|became|brings?|consists?|contains?|occurs?) /i;

const withSmallStart = (text: string) => text.charAt(0).toLowerCase() + text.slice(1);

/** The point says "Term: meaning", which would only repeat the question, so the answer is its meaning alone. */
function aboutMeaning(term: string, said: string, ask: { term: () => string; mention: () => string }): Exchange {
  const meaning = said.slice(said.indexOf(': ') + 2);
  // "Glaciers: have shrunk by a third"
  if (LACKS_SUBJECT.test(meaning))
    return { question: ask.mention(), answer: `${capitalised(term)} ${withSmallStart(meaning)}` };
  if (!NAMES_A_THING.test(meaning) || HAS_OWN_VERB.test(meaning)) {
    return { question: ask.mention(), answer: capitalised(meaning) };
  }
  const question = ask.term();
  const opening = /^What (?:was|were) /.test(question) ? 'That was' : "That's";
  return { question, answer: `${opening} ${withSmallStart(meaning)}`, term };
}

function aboutTerm({ fact, said }: SpeakablePoint, setting: Setting): Exchange | undefined {
  const { digest, line, opening, before } = setting;
  const term = fact && termInWords(fact, digest);
  // "1914-18: …" and "Note: …" are no terms to ask about.
  if (!term || !/\p{L}{2}/u.test(term) || /^(?:\p{L}+ )?notes?$/iu.test(term)) return undefined;
  // A topic that has just been named needn't be named again.
  const askMention = () => (mentionOf(term, opening) ? line('askOpening') : line('askMention', capitalised(term)));
  if (fact.kind === 'term') return { question: askMention(), answer: said };
  if (fact.kind !== 'definition') return undefined;

  const plain = termQuestion(fact, ENGLISH);
  const ownQuestion = plain === patternsOf(ENGLISH).askTerm(fact.term) ? undefined : inWords(plain);
  const ask = () =>
    mentionOf(term, before) ? line('askPickedUp', term) : (ownQuestion ?? line('askTerm', capitalised(term)));
  if (fact.gap) return { question: ask(), answer: said, term };
  // "Plutarch: the law was unjust"
  if (HAS_OWN_VERB.test(fact.meaning.text) && !wordsOf(term).some(isThing)) return undefined;
  return aboutMeaning(term, said, { term: ask, mention: askMention });
}

function aboutReason({ said }: SpeakablePoint, { digest, line }: Setting): Exchange | undefined {
  const startsWithName = !digest.writesSmall(said.split(' ')[0] ?? '');
  const claim = /^Explain why (.*)\.$/.exec(reasonQuestion(said, startsWithName, ENGLISH) ?? '')?.[1];
  if (!claim || /\. /.test(claim)) return undefined;
  return { question: line('askWhy', claim), answer: `That's ${said.slice(claim.length).replace(/^,? /, '')}` };
}

/** The question that a point answers. Nothing for one that only tells something. */
export function exchangeAbout(point: SpeakablePoint, setting: Setting): Exchange | undefined {
  const asked = aboutTerm(point, setting) ?? aboutReason(point, setting);
  if (asked) return asked;
  if (point.items.length > 0) return { question: setting.line('askList'), answer: point.said };
  return point.fact?.kind === 'year' ? { question: setting.line('askYear'), answer: point.said } : undefined;
}
