import type { Term } from './statements.ts';

type Says = (typed: Term, word: Term) => boolean;

/** Its own word goes before one that is merely like it: "gross" before "earn". */
function placesOf(name: Term, terms: Term[], says: Says) {
  const places = (is: (term: Term) => boolean) => terms.flatMap((term, at) => (is(term) ? [at] : []));
  const same = places(({ root }) => root === name.root);
  return same.length > 0 ? same : places((term) => says(term, name));
}

/** What is told of each of two things, from where it is named to where the other is. */
function halvesOf(terms: Term[], names: [Term, Term], says: Says): [Term[], Term[]] | undefined {
  const [one, other] = names.map((name) => placesOf(name, terms, says)[0]);
  if (one === undefined || other === undefined || one === other) return undefined;
  const [first, second] = [Math.min(one, other), Math.max(one, other)];
  const halves = [terms.slice(0, second).toSpliced(first, 1), terms.slice(second + 1)] as const;
  return one < other ? [halves[0], halves[1]] : [halves[1], halves[0]];
}

/**
 * Where a question names two things: 1 if all that the model answer tells of one is said of the other, -1 if each has its
 * own, and 0 if that can't be told.
 */
export function exchanged(asked: Term[], model: Term[], given: Term[], says: Says): number {
  const [other, one] = asked.toReversed().filter((name) => placesOf(name, model, says).length === 1);
  if (!one || !other) return 0;
  const [wanted, typed] = [model, given].map((terms) => halvesOf(terms, [one, other], says));
  if (!wanted || !typed) return 0;
  const signs = typed.flatMap((half, at) =>
    half.flatMap((term) => {
      const [own, others] = [wanted[at]!, wanted[1 - at]!].map((words) => words.some((word) => says(term, word)));
      return own === others ? [] : [own ? -1 : 1];
    }),
  );
  return signs.length > 0 ? signs.reduce((sum, sign) => sum + sign, 0) / signs.length : 0;
}
