// Whether a model understands what it reads. One that doesn't writes, marks and explains worse than rules do.
import type { Model } from './model.ts';
import { passesTrial } from './trial.ts';
import { isRightAnswer } from './weighAnswer.ts';

const DROUGHT = { question: 'What is a drought?', modelAnswer: 'A long time with little or no rain.' };
const HEART = { question: 'What does the heart do?', modelAnswer: 'It pumps blood through the body.' };
const BIRDS = {
  question: 'Warum fliegen viele Vögel im Herbst nach Süden?',
  modelAnswer: 'Weil sie bei uns im Winter zu wenig Futter finden.',
};
const FISH = {
  question: 'Comment les poissons respirent-ils ?',
  modelAnswer: "Avec leurs branchies, qui prennent l'oxygène dans l'eau.",
};

/** No teacher would think twice about these. */
export const KNOWN_ANSWERS: [asked: typeof HEART, typed: string, isRight: boolean][] = [
  [HEART, 'it pushes the blood around in us', true],
  [FISH, "ils sortent la tête de l'eau", false],
  [DROUGHT, 'when it hardly rains for months', true],
  [BIRDS, 'weil es ihnen hier zu warm wird', false],
  [BIRDS, 'hier finden sie dann kaum was zu fressen', true],
  [DROUGHT, 'when it rains far too much', false],
  [FISH, "leurs branchies filtrent l'oxygène de l'eau", true],
  [HEART, 'it digests our food', false],
];

export const UNDERSTANDING = 'understanding';
export const WHY_UNUSED = "can't tell right answers from wrong ones, so rules do its work";

/** Found out by trying it, in the way in which it marks. As a job, that disturbs nobody. */
export const understands = (model: Model) =>
  model.triedOnce(UNDERSTANDING, async () => {
    // Whoever began it may leave: the others need its outcome, too.
    const { signal } = new AbortController();
    const passes = await passesTrial(
      KNOWN_ANSWERS,
      async ([asked, typed, isRight]) =>
        (await isRightAnswer(model, asked, typed, { isJob: true, signal })) === isRight,
    );
    if (!passes) console.warn(`WARN - The language model ${model.name} ${WHY_UNUSED}.`);
    return passes;
  });
