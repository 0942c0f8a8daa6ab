// Which answer a message most likely asks for, by weights that `npm run followups` fits.
import { isSolved, solveQuestion } from '../../answerQuestion.ts';
import { measuresOf, measuresOfNone, type Measures } from './measures.ts';
import { readingsOf } from './readings.ts';
import learnt from './weights.json' with { type: 'json' };

/** `words` are the stems of those that are common enough to have weights. */
export type Weights = { words: string[]; weights: Record<string, number> };

export const sumOf = (measures: Measures, weights: Record<string, number>) =>
  measures.entries().reduce((sum, [name, value]) => sum + value * (weights[name] ?? 0), 0);

/** How likely each option is. Together with none of them, they are certain. */
export function chancesOf([none, ...options]: number[]): number[] {
  const highest = Math.max(none!, ...options);
  const sizes = [none!, ...options].map((sum) => Math.exp(sum - highest));
  const all = sizes.reduce((sum, size) => sum + size, 0);
  return sizes.slice(1).map((size) => size / all);
}

/** The likeliest answer, to which several edits may lead, with the likeliest of them. */
export function likeliest<Each extends { answer: string }>(options: Each[], chances: number[]) {
  const chanceOf = new Map(options.map((option, at) => [option, chances[at]!]));
  const sum = (group: Each[]) => group.reduce((total, option) => total + chanceOf.get(option)!, 0);
  const [best] = [...Map.groupBy(options, ({ answer }) => answer).values()].sort((a, b) => sum(b) - sum(a));
  const [option] = best?.toSorted((a, b) => chanceOf.get(b)! - chanceOf.get(a)!) ?? [];
  return best && option && { option, chance: sum(best) };
}

const { words, weights }: Weights = learnt;
const common = new Set(words);

/** The question with the likeliest change, and how likely each answer is. */
export function weighed(question: string, message: string) {
  const [solved] = solveQuestion(question);
  if (!solved || !isSolved(solved)) return undefined;
  const { context, options, own } = readingsOf(question, message, solved);
  const known = { ...context, isCommon: (stem: string) => common.has(stem) };
  const measured = options.map(({ edit, answer }) => measuresOf(edit, known, answer !== own));
  const chances = chancesOf([measuresOfNone(known), ...measured].map((measures) => sumOf(measures, weights)));
  const best = likeliest(options, chances);
  const chanceOf = (wanted: string) => {
    const own = chances.filter((_, at) => options[at]!.answer === wanted);
    return own.length > 0 ? own.reduce((sum, chance) => sum + chance) : undefined;
  };
  return best && { question: best.option.edit.question, chance: best.chance, chanceOf };
}
