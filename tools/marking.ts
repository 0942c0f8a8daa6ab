// Fits the weights by which written answers are marked, and prints how they judge questions that they haven't seen.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fold } from '../localservice/ground/language/words.ts';
import { languageOfAnswer } from '../localservice/skills/marking/languageOfAnswer.ts';
import { pairsOf, verdictOf } from '../localservice/skills/marking/weighing.ts';
import { chanceOfAnswer, readAnswer } from '../localservice/skills/marking/writtenAnswers.ts';
import { ROOT } from './lib/folders.ts';
import { fitWeights } from './lib/regression.ts';

const FOLDER = join(ROOT, 'localservice/skills/marking');
const FOLDS = 5;
/** Holds the weights back, so that none of them learns a question by heart. */
const RESTRAINT = 0.1;

type Question = { question: string; modelAnswer: string; right: string[]; wrong: string[] };
/** Cards of one lesson make a deck, and are new only together. */
type Case = {
  source: string;
  isOfDeck: boolean;
  language: string;
  subject: string;
  isRight: boolean;
  isByHeart?: boolean;
} & ReturnType<typeof readAnswer>;

/** Whoever learnt the model answer by heart leaves out its small words. The writers of the data didn't know it. */
function byHeart({ question, modelAnswer }: Question) {
  const { smallWords } = languageOfAnswer(`${question} ${modelAnswer}`, '');
  return modelAnswer
    .split(' ')
    .filter((word) => !smallWords.has(fold(word)))
    .join(' ');
}

const files = readdirSync(join(FOLDER, 'answers'), { recursive: true, encoding: 'utf8' });
const cases = files
  .filter((file) => file.endsWith('.json'))
  .flatMap((file) => {
    const [, lesson, language = 'mixed', name = 'mixed'] = /^(lessons\/)?(?:(\w\w)-)?(.+)\.json$/.exec(file) ?? [];
    const questions = JSON.parse(readFileSync(join(FOLDER, 'answers', file), 'utf8')) as Question[];
    return questions.flatMap((asked) => {
      const others = lesson ? questions.filter((other) => other !== asked) : [];
      const deck = others.map(({ modelAnswer }) => modelAnswer);
      const read = (answer: string, isRight: boolean): Case => ({
        source: lesson ? file : asked.question,
        isOfDeck: !!lesson,
        language,
        subject: lesson ? 'lessons' : name,
        isRight,
        ...readAnswer(asked, answer, deck),
      });
      return [
        ...asked.right.map((answer) => read(answer, true)),
        ...asked.wrong.map((answer) => read(answer, false)),
        { ...read(byHeart(asked), true), isByHeart: true },
      ];
    });
  });
const written = cases.filter(({ isByHeart }) => !isByHeart);

const fit = (known: Case[]) =>
  fitWeights(
    known.flatMap((each) =>
      each.measures
        ? { measures: pairsOf(each.measures).filter(([, value]) => value !== 0), value: Number(each.isRight) }
        : [],
    ),
    RESTRAINT,
  );

writeFileSync(join(FOLDER, 'weights.json'), `${JSON.stringify(fit(cases), null, 2)}\n`);

type Judged = Case & { chance: number };

/** Judges each group of cases by weights that were fitted to all others. */
const judgeBy = (groupOf: (each: Case) => string | number): Judged[] =>
  [...Map.groupBy(written, groupOf)].flatMap(([group, own]) => {
    const weights = fit(cases.filter((each) => groupOf(each) !== group));
    return own.map((each) => ({
      ...each,
      chance: each.certain ? Number(each.certain === 'right') : chanceOfAnswer(each, weights),
    }));
  });

const percent = (part: Judged[], whole: Judged[]) => `${Math.round((100 * part.length) / (whole.length || 1))} %`;
const passes = ({ chance }: Judged) => verdictOf(chance).endsWith('right');

function report(name: string, judged: Judged[]) {
  const [right, wrong] = [judged.filter(({ isRight }) => isRight), judged.filter(({ isRight }) => !isRight)];
  const refused = wrong.filter((each) => !passes(each));
  console.log(
    `${name}: ${percent(right.filter(passes), right)} of ${right.length} right ones pass, ${percent(refused, wrong)} of ${wrong.length} wrong ones are refused`,
  );
}

const sources = [...new Set(cases.map(({ source }) => source))];
const folds = new Map(sources.map((source, index) => [source, index % FOLDS]));
const judged = judgeBy(({ source }) => folds.get(source)!);
report('New questions', judged);
for (const [isOfDeck, own] of Map.groupBy(judged, (each) => each.isOfDeck))
  report(isOfDeck ? '  in a deck' : '  alone', own);
for (const [language, own] of Map.groupBy(judged, (each) => each.language)) report(`  ${language}`, own);

console.log('\nHow often answers are right, by how likely their measures say so:');
const byChance = Map.groupBy(judged, (each) => each.certain ?? Math.floor(each.chance * 10) / 10);
for (const [chance, own] of [...byChance].sort(([one], [other]) => String(one).localeCompare(String(other)))) {
  const right = own.filter(({ isRight }) => isRight);
  console.log(`  ${chance}: ${percent(right, own)} of ${own.length}`);
}

console.log('\nWith a whole language or subject left out:');
for (const key of ['language', 'subject'] as const) {
  const apart = judgeBy((each) => each[key]);
  for (const [name, own] of Map.groupBy(apart, (each) => each[key])) report(`  ${name}`, own);
}
