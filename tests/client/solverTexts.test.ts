import type { Nodes } from 'mdast';
import { texOf } from '@/ui/richText/markdown/displayMath';
import { parseMarkdown } from '@/ui/richText/markdown/parseMarkdown';
import { typeset } from '@/ui/richText/math/typesetter';
import { answerQuestion } from '../../localservice/skills/solving/answerQuestion.ts';
import { writeQuiz } from '../../localservice/skills/solving/practice.ts';
import { TOPICS } from '../../localservice/skills/solving/topics.ts';
import { SCHOOL_PROBLEMS } from '../../localservice/testing/schoolProblems.ts';

const nodesOf = (node: Nodes): Nodes[] => [node, ...('children' in node ? node.children.flatMap(nodesOf) : [])];

function textsOfTheSolver() {
  const solutions = SCHOOL_PROBLEMS.map(([question]) => answerQuestion(question).solution);
  const answers = solutions.flatMap((solution) => solution.answers);
  const quiz = TOPICS.flatMap((topic) => writeQuiz([topic], 1).slice(0, 1));
  return new Set([
    ...answers.map(({ finalAnswer }) => finalAnswer),
    ...answers.flatMap(({ solvingSteps }) => solvingSteps.flatMap(({ title, explanation }) => [title, explanation])),
    ...solutions.flatMap(({ keyTerms }) => keyTerms.map(({ definition }) => definition)),
    ...quiz.flatMap(({ question, options, explanation }) => [
      question,
      explanation,
      ...options.map(({ text }) => text),
    ]),
  ]);
}

test("the app finds and draws every formula in the local solver's texts", () => {
  const nodes = [...textsOfTheSolver()].flatMap((text) => nodesOf(parseMarkdown(text, { gfm: true, math: true })));
  const formulas = nodes.flatMap((node) =>
    node.type === 'math' ? texOf(node) : node.type === 'inlineMath' ? node.value : [],
  );

  expect(nodes.filter((node) => node.type === 'text' && /[$\\^]/.test(node.value))).toEqual([]);
  // TeX drops whatever follows a bare percent sign, without an error.
  expect(formulas.filter((tex) => /(?<!\\)%/.test(tex))).toEqual([]);
  expect(formulas.length).toBeGreaterThan(500);
  for (const tex of new Set(formulas)) expect(typeset(tex, true).width).toBeGreaterThan(0);
}, 120_000);
