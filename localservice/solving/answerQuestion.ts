import type { SolveAnswer, StructuredSolution } from '../../src/contract/models/solve.ts';
import { attempt, Declined } from './declined.ts';
import { answerOf, statementOf, titleOf, type Problem, type Working } from './problem.ts';
import { choiceIn, optionFor } from './questions/choices.ts';
import { readQuestion } from './questions/readQuestion.ts';
import { solveProblem } from './solveProblem.ts';
import { keyTermsIn, linkFor, type Topic } from './topics.ts';

const MAX_TITLE_LENGTH = 80;

export type Answered = { title: string; solution: Required<StructuredSolution>; topics: Topic[] };
/** `option` is the one that was right, if the question came with some. */
export type Solved = Working & { problem: Problem; option?: string };
export type Outcome = Solved | Declined;

export const WHAT_I_SOLVE = [
  'I solve these kinds of maths problem, one to a line:',
  '',
  '- Arithmetic: `3/4 + 1/6`, `20% off 50`, `sin(30°)`',
  '- Equations and inequalities: `x^2 - 5x + 6 = 0`, `|x - 2| = 5`, `7 - 3x < 1`',
  '- Several equations together: `x + y = 5, x - y = 1`',
  '- Simplifying, expanding and factoring: `Factor x^2 - 9`',
  '- Units and measurements: `72 km/h to m/s`, `Area of a circle with radius 5 cm`',
  '- Lists of numbers and ratios: `Median of 3, 9, 4`, `Share 60 in the ratio 2:3`',
  '- Derivatives: `Differentiate x^3 + sin(x)`',
].join('\n');

export const isSolved = (outcome: Outcome): outcome is Solved => !(outcome instanceof Declined);

export function solveQuestion(question: string): Outcome[] {
  const choice = choiceIn(question);
  const [solved, another] = choice ? solveAll(choice.stem) : [];
  if (!choice || !solved || another || !isSolved(solved)) return solveAll(question);
  return [attempt(() => ({ ...solved, option: optionFor(choice.options, solved.result).label }))];
}

function solveAll(question: string): Outcome[] {
  const problems = attempt(() => readQuestion(question));
  if (problems instanceof Declined) return [problems];
  return problems.map((problem) =>
    problem instanceof Declined ? problem : attempt(() => ({ problem, ...solveProblem(problem) })),
  );
}

/** Only the first refusal lists what can be solved. */
export function answersOf(outcomes: Outcome[]): SolveAnswer[] {
  const firstRefusal = outcomes.findIndex((outcome) => !isSolved(outcome));
  return outcomes.map((outcome, index) => {
    if (!isSolved(outcome)) {
      const refusal = `I can't solve this one. ${outcome.message}`.trim();
      return { finalAnswer: index === firstRefusal ? `${refusal}\n\n${WHAT_I_SOLVE}` : refusal, solvingSteps: [] };
    }
    const steps = [{ title: 'Read the problem', explanation: statementOf(outcome.problem) }, ...outcome.steps];
    const finalAnswer = outcomes.length > 1 ? namedAnswerOf(outcome) : answerOf(outcome.result);
    return {
      finalAnswer: outcome.option ? `**${outcome.option}:** ${finalAnswer}` : finalAnswer,
      solvingSteps: steps.map((each, at) => ({ step: at + 1, ...each })),
    };
  });
}

/** Of "mean, median and mode", each is said by its name. */
function namedAnswerOf({ problem, result }: Solved) {
  const answer = answerOf(result);
  return problem.task === 'statistic' && result.kind === 'list' ? `The ${problem.ask} is ${answer}.` : answer;
}

export function answerQuestion(question: string, outcomes = solveQuestion(question)): Answered {
  const answers = answersOf(outcomes);
  const solved = outcomes.filter(isSolved);
  const topics = [...new Set(solved.map(({ topic }) => topic))];
  const keyTerms = keyTermsIn(solved.flatMap(({ steps }) => steps.map(({ title }) => title)));
  const title = solved.map(({ problem }) => titleOf(problem)).join('; ') || question.replace(/\s+/g, ' ');
  return { title: shortened(title), solution: { answers, keyTerms, links: topics.map(linkFor) }, topics };
}

function shortened(title: string) {
  return title.length > MAX_TITLE_LENGTH ? `${title.slice(0, MAX_TITLE_LENGTH - 1).toWellFormed()}…` : title;
}
