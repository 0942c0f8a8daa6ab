import { exactValue } from '../algebra/exactValue.ts';
import { valueAt } from '../checking/measure.ts';
import { attempt, Declined, NoValue } from '../declined.ts';
import { bare, lettersOf, substitute, type Expression } from '../notation/expression.ts';
import { parse } from '../notation/parse.ts';
import { inline, texOf } from '../notation/tex.ts';
import { listed, step, valueTex, type ProblemOf, type Step, type Value, type Working } from '../problem.ts';
import { inUsedUnit } from '../quantities/readQuantities.ts';
import { factorBetween, type Unit } from '../quantities/units.ts';
import { valueOf } from './sides.ts';

type Quantities = ProblemOf<'quantity'>;

const withUnit = (tex: string, unit?: { tex: string }) => (unit ? `${tex}\\,${unit.tex}` : tex);

/** Writes the formula down, puts the numbers in, and works it out. */
export function workWithQuantities(problem: Quantities): Working {
  const { topic, given, asked, way } = problem;
  const converted = given.filter(({ unit, usedUnit }) => unit !== usedUnit);
  const steps: Step[] = [];
  if (converted.length > 0) {
    const lines = converted.map((each) => {
      const [before, after] = [each.number, inUsedUnit(each)].map((number) => number.tex('decimal'));
      return `${withUnit(before ?? '', each.unit)} = ${withUnit(after ?? '', each.usedUnit)}`;
    });
    steps.push(step('Use units that go together', 'Otherwise the formula would mix them up.', ...lines));
  }

  const values: Record<string, Expression> = Object.fromEntries(
    given.map((each) => [each.letter, parse(inUsedUnit(each).tex('decimal'))]),
  );
  const names = Object.fromEntries([...given, asked].map(({ letter, name }) => [letter, name]));
  let value: Value = { tex: '' };
  for (const { relation, letter, text, expression } of way) {
    const letters = lettersOf(...relation.formula.split(' = ').map(parse));
    const byName = Map.groupBy(letters, (each) => names[each] ?? nameOf(each, problem));
    const meanings = [...byName].map(([name, [only = '', ...others]]) =>
      others.length > 0
        ? `${listed([only, ...others].map(inline))} are the ${name}s`
        : `${inline(only)} is the ${name}`,
    );
    const formulas = [...new Set([relation.formula, text])].map((formula) =>
      formula.split(' = ').map(parse).map(texOf).join(' = '),
    );
    steps.push(step('Write down the formula', `${relation.rule} ${sentence(listed(meanings))}`, ...formulas));

    const put = substitute(expression, values);
    value = valueFor(put);
    const unit = [...given, asked].find((each) => each.letter === letter)?.unit;
    const known = lettersOf(expression).map((each) => inline(`${each} = ${texOf(values[each] ?? put)}`));
    steps.push(step('Put in the numbers', `${listed(known)}.`, calculationTex(letter, put, value, unit)));
    values[letter] = bare(parse(value.tex));
  }
  const { unit, wantedUnit } = asked;
  if (unit && wantedUnit) {
    const factor = factorBetween(unit, wantedUnit);
    const put: Expression =
      factor.toNumber() < 1
        ? {
            kind: 'divided',
            left: bare(parse(value.tex)),
            right: parse(factorBetween(wantedUnit, unit).tex('decimal')),
          }
        : { kind: 'times', left: bare(parse(value.tex)), right: parse(factor.tex('decimal')) };
    value = valueFor(put);
    const words = `The question asks for ${inline(wantedUnit.tex)}.`;
    steps.push(step('Change the unit', words, calculationTex(asked.letter, put, value, wantedUnit)));
  }
  return {
    topic: topic.kind === 'figure' ? 'geometry' : 'quantities',
    steps,
    result: { kind: 'expression', value, unit: unit && `\\,${(wantedUnit ?? unit).tex}` },
  };
}

/** "a = 30/2 - 5 = 10 cm" */
function calculationTex(letter: string, put: Expression, value: Value, unit?: Unit) {
  const result = valueTex(value, unit && `\\,${unit.tex}`);
  const isSame = texOf(put) === value.tex;
  return `${letter} = ${isSame ? '' : texOf(put)}${isSame || result.startsWith('\\approx') ? '' : ' = '}${result}`;
}

const sentence = (text: string) => `${text.charAt(0).toUpperCase()}${text.slice(1)}.`;
const nameOf = (letter: string, { topic }: Quantities) =>
  Object.keys(topic.letters).find((name) => topic.letters[name]?.includes(letter)) ?? '';

/** What has no exact form that is known here, such as the root of 50/π, stays as it is and is rounded. */
function valueFor(put: Expression): Value {
  const exact = attempt(() => exactValue(put));
  const size = valueAt(put, {});
  if (exact instanceof NoValue || !(size > 0)) throw new NoValue('Nothing has these measures.');
  if (!(exact instanceof Declined)) return valueOf(exact, 'decimal');
  return { tex: texOf(put), decimal: `\\approx ${Number(size.toPrecision(5))}`, isUnwieldy: true };
}
