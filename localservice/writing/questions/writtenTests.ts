import type { Language } from '../../language/languages/language.ts';
import { asksQuestion } from '../../language/sentences.ts';
import { wordsOf } from '../../language/words.ts';
import type { Digest } from '../digest.ts';
import { toMarkdown } from '../page/markup.ts';
import type { Sentence } from '../page/page.ts';
import { fullTerm, type Answered, type Definition, type Fact } from '../terms/fact.ts';
import { isQuotable } from '../terms/gaps.ts';
import { leans, withoutOpener } from '../terms/leaning.ts';
import { phrasingOf } from '../terms/phrasing.ts';
import type { Draft } from './draft.ts';

type Test = { question: string; modelAnswer: string };

const WORTH = { section: 2, term: 1 };
/** Nobody answers with more. */
const SENTENCES_OF_ANSWER = 2;
const FEWEST_TESTS = 4;

const draft = (question: string, answer: string, sentence: Sentence, weight: number): Draft<Test> => ({
  fields: { question: toMarkdown(question), modelAnswer: toMarkdown(answer) },
  sentence,
  weight,
});

/** What to ask a student who is to tell the meaning or the answer. */
export function questionAbout(fact: Definition | Answered, language: Language) {
  if (fact.kind === 'answered') return fact.term;
  // "Duration (long-term memory)" asks by itself.
  if (fact.setting) return `${fullTerm(fact)}?`;
  // Inside a sentence, a term has only the capitals that are its own.
  const inside = fact.known?.text ?? '';
  return phrasingOf(language).ask.term(inside.toLowerCase() === fact.term.toLowerCase() ? inside : fact.term);
}

const testOf = (fact: Fact, { language }: Digest) =>
  fact.kind === 'missing'
    ? []
    : draft(
        questionAbout(fact, language),
        fact.kind === 'answered' ? fact.answer : fact.meaning,
        fact.sentence,
        fact.weight,
      );

/** What the best sentences say of a matter, in their order. */
function told(sentences: Sentence[], { language, weightOf }: Digest) {
  const own = sentences.filter((sentence) => isQuotable(sentence, language) && !leans(sentence, language));
  return own
    .toSorted((one, other) => weightOf(other) - weightOf(one))
    .slice(0, SENTENCES_OF_ANSWER)
    .sort((one, other) => one.position - other.position);
}

function testAbout(matter: string, sentences: Sentence[], digest: Digest, weight: number) {
  const answer = told(sentences, digest);
  const question = asksQuestion(matter) ? matter : phrasingOf(digest.language).ask.about(matter);
  return answer[0]
    ? draft(question, answer.map(({ text }) => withoutOpener(text, digest.language)).join(' '), answer[0], weight)
    : [];
}

/** Of a section, only what comes to its heading answers a question about that. */
const isAbout = (heading: string, { text }: Sentence) =>
  wordsOf(heading).some((word) => word.length > 3 && text.toLowerCase().includes(word.slice(0, 5).toLowerCase()));

export function writtenTests(digest: Digest): Draft<Test>[] {
  const { facts, sections, terms } = digest;
  const tests = facts.flatMap((fact) => testOf(fact, digest));
  const asked = new Set(tests.map(({ sentence }) => sentence));
  // A text that defines little still speaks of something.
  const matters = [
    ...sections.flatMap(({ heading, sentences }) =>
      heading
        ? { matter: heading, weight: WORTH.section, own: sentences.filter((each) => isAbout(heading, each)) }
        : [],
    ),
    ...terms.map(({ text, places, weight }) => ({
      matter: text,
      weight: WORTH.term + weight,
      own: places.map(({ sentence }) => sentence),
    })),
  ];
  for (const { matter, own, weight } of matters) {
    if (tests.length >= FEWEST_TESTS) break;
    const free = own.filter((sentence) => !asked.has(sentence));
    for (const test of [testAbout(matter, free, digest, weight)].flat()) {
      tests.push(test);
      asked.add(test.sentence);
    }
  }
  return tests;
}
