import type { ProgressMethod, StudyMethod } from '../../src/contract/constants.ts';

type Fact = { topic: string | null; term: string; meaning: string };

const QUIZ_OPTIONS = 4;

/** Each line of the form "Term: meaning" is a fact, and a line that begins with "#" names the topic of those below. */
function readFacts(material: string): Fact[] {
  const facts: Fact[] = [];
  let topic: string | null = null;
  for (const line of material.split('\n').map((each) => each.trim())) {
    const colon = line.indexOf(': ');
    if (line.startsWith('#')) topic = line.replace(/^#+\s*/, '');
    else if (colon > 0) facts.push({ topic, term: line.slice(0, colon), meaning: line.slice(colon + 2) });
  }
  return facts;
}

/** The fact among those that follow it, at a place that changes from one question to the next. */
function quizOptions(fact: Fact, index: number, facts: Fact[]) {
  const others = [...facts.slice(index + 1), ...facts.slice(0, index)].slice(0, QUIZ_OPTIONS - 1);
  return others
    .toSpliced((index * 3 + 1) % (others.length + 1), 0, fact)
    .map((option) => ({ text: option.term, isCorrect: option === fact }));
}

const FIELDS: Partial<Record<StudyMethod, (fact: Fact, index: number, facts: Fact[]) => object>> = {
  flashcards: ({ term, meaning }) => ({ front: term, back: meaning }),
  quiz: (fact, index, facts) => ({
    question: `Which term is meant? ${fact.meaning}`,
    options: quizOptions(fact, index, facts),
  }),
  writtenTests: ({ term, meaning }) => ({ question: `Explain in your own words: ${term}`, modelAnswer: meaning }),
  fillInTheBlank: ({ term, meaning }) => ({ text: `_____: ${meaning}`, answer: term }),
} satisfies Record<ProgressMethod, (fact: Fact, index: number, facts: Fact[]) => object>;

/** One item for each fact of the material. Notes, lessons and podcasts have no items. */
export function draftItems(method: StudyMethod, material: string) {
  const fieldsOf = FIELDS[method];
  if (!fieldsOf) return [];
  return readFacts(material).map((fact, index, facts) => ({
    topic: fact.topic,
    fields: JSON.stringify(fieldsOf(fact, index, facts)),
  }));
}
