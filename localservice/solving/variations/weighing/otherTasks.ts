// Another thing asked of the same numbers: "and the median?", "what's its volume?" or "and with a diameter of 10 cm?".
import { parse } from '../../notation/parse.ts';
import type { Problem, ProblemOf } from '../../problem.ts';
import { problemFor, type Mention } from '../../quantities/readQuantities.ts';
import { TOPICS } from '../../quantities/relations.ts';
import { namesOf, wishesFor } from './sayings.ts';
import type { Text } from './text.ts';

type Task = { kind: string; problem: Problem; name?: string };

const STATISTICS = ['mean', 'median', 'mode', 'range'] as const;
const DIVISORS = ['greatest common divisor', 'least common multiple'] as const;
const NUMBER = /^\d+(?:[.,]\d+)?$/;

/** Another quantity asked for, another name for one that is given, or another figure with the same measures. */
function otherQuantities(problem: ProblemOf<'quantity'>, { words, amounts }: Text): Task[] {
  const { topic, asked } = problem;
  const given = problem.given.map(({ name, letter, number, unit }): Mention => ({ name, letter, number, unit }));
  const wanted: Mention = { name: asked.name, letter: asked.letter, isAsked: true };
  const [by] = amounts.length === 1 ? amounts : [];
  const task = (kind: string, name: string, other?: Problem): Task[] => (other ? [{ kind, name, problem: other }] : []);
  return [...new Set(words.flatMap(({ stem }) => [...namesOf(stem)]))].flatMap((name) => {
    const figure = TOPICS.find((each) => each.name === name);
    if (figure) {
      const mentions = given.map((each) =>
        figure.letters[each.name!] ? each : { number: each.number, unit: each.unit },
      );
      return task('figure', name, problemFor({ mentions: [...mentions, { name: asked.name, isAsked: true }] }, figure));
    }
    const topics = topic.kind === 'process' ? [topic, ...TOPICS.filter(({ kind }) => kind === 'process')] : [topic];
    const asks = topics.map((each) => problemFor({ mentions: [...given, { name, isAsked: true }] }, each));
    const renamed = given.flatMap((old) => {
      if (old.name === name) return [];
      const other = { name, number: by?.number ?? old.number, unit: by?.unit ?? old.unit };
      const mentions = [...given.map((each) => (each === old ? other : each)), wanted];
      return task('name', name, problemFor({ mentions, wantedUnit: asked.wantedUnit }, topic));
    });
    return [...(name === asked.name ? [] : task('ask', name, asks.find(Boolean))), ...renamed];
  });
}

export function otherTasks(problem: Problem, message: Text): Task[] {
  return allTasks(problem, message).filter(
    ({ kind }) => /^(?:ask (?:at|term)|figure|name|ask)$/.test(kind) || wishesFor(message, kind),
  );
}

function allTasks(problem: Problem, message: Text): Task[] {
  const [amount] = message.amounts;
  switch (problem.task) {
    case 'statistic':
      return STATISTICS.map((ask) => ({ kind: `ask ${ask}`, problem: { ...problem, ask } }));
    case 'divisors':
      return DIVISORS.map((ask) => ({ kind: `ask ${ask}`, problem: { ...problem, ask } }));
    case 'differentiate': {
      const place = amount && NUMBER.test(amount.figures) && amount.figures.replace(',', '.');
      const at = place && parse(amount.sign === '-' ? `-${place}` : place);
      return [
        { kind: 'ask second', problem: { ...problem, isSecond: true } },
        ...(at ? [{ kind: 'ask at', problem: { ...problem, at } }] : []),
      ];
    }
    case 'sequence': {
      const { task, terms } = problem;
      const at = amount?.number.isWhole ? amount.number.toNumber() : 'at' in problem ? problem.at : undefined;
      return [
        { kind: 'ask formula', problem: { task, terms, ask: 'formula' } },
        ...(at
          ? (['term', 'sum'] as const).map((ask) => ({ kind: `ask ${ask}`, problem: { task, terms, ask, at } }))
          : []),
      ];
    }
    case 'quantity':
      return otherQuantities(problem, message);
    default:
      return [];
  }
}
