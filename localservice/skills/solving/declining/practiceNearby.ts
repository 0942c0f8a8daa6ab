// Practice for a question that wasn't solved here: on its kind of problem, or else on its subject.
import type { SolveMcq } from '../../../../src/contract/models/solve.ts';
import type { QuizOption } from '../../../../src/contract/models/studyItems.ts';
import { findPrimer } from '../../primers/findPrimer.ts';
import { writeMethod } from '../../writing/writeMethod.ts';
import { NAME } from '../notation/tokens.ts';
import { writeQuiz } from '../practice.ts';
import type { Topic } from '../topics.ts';
import { primerAbout, PRIMERS } from './explainedTerms.ts';

const QUESTIONS = 5;

/** Words that tell the kind of a problem. */
const KINDS: [RegExp, Topic][] = [
  [/%|per ?cent|prozent|por ciento|pourcent|discount|interest/i, 'percentages'],
  [
    /\b(?:rectang|triang|circle|square|area|perimeter|volume|dreieck|rechteck|kreis|quadrat|cercle|círculo)/i,
    'geometry',
  ],
  [/\b(?:km\/h|m\/s|mph|speed|force|voltage|density|joule|newton|watt)/i, 'quantities'],
  [/\b(?:average|mean|median|mittelwert|promedio|moyenne)\b/i, 'statistics'],
  [/\b(?:ratio|verhältnis)\b/i, 'ratio'],
  [/\b(?:derivative|differentiate|integra|d\/dx|∫)/i, 'derivative'],
  [/\^ ?2|²/, 'quadratic'],
  [/[a-z] ?=|= ?[a-z]/i, 'linear'],
  [/\d\/\d|[½¼¾]/, 'fractions'],
];

/** Nothing, if it is about nothing that is known here. */
export function practiceNearby(question: string, subject: string, seed: number): SolveMcq[] {
  const chosen = { language: 'Languages' }[subject] ?? PRIMERS.find((primer) => primer.toLowerCase() === subject);
  const hasWords = /\p{L}{3}/u.test(question.replace(new RegExp(NAME, 'g'), ''));
  const topic = KINDS.find(([words]) => words.test(question))?.[1] ?? (hasWords ? undefined : 'arithmetic');
  const primer = (chosen !== 'Math' && chosen) || primerAbout(question);
  if (primer && topic !== 'quantities') return quizOn(primer, seed);
  return topic ? writeQuiz([topic], seed) : [];
}

function quizOn(primer: string, seed: number): SolveMcq[] {
  const material = findPrimer(primer);
  if (!material) return [];
  const items = writeMethod('quiz', material).map(
    ({ fields }) => JSON.parse(fields) as { question: string; options: QuizOption[]; source: string },
  );
  const first = seed % items.length;
  return [...items.slice(first), ...items.slice(0, first)].slice(0, QUESTIONS).map(({ question, options, source }) => {
    const labelled = options.map(({ text, isCorrect }, at) => ({ label: 'ABCD'.charAt(at), text, isCorrect }));
    return {
      question,
      options: labelled.map(({ label, text }) => ({ label, text })),
      correctAnswer: labelled.find(({ isCorrect }) => isCorrect)?.label ?? '',
      explanation: source,
    };
  });
}
