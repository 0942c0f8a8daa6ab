// Whether a model minds what a story says. A weak one puts all the numbers that it sees into a sum, and makes the same mistake
// however often it is asked.
import type { Model } from '../../../models/languageModel/model.ts';
import { passesTrial } from '../../../models/languageModel/trial.ts';
import { answerAgain } from './solution.ts';
import { names } from './sums.ts';

/** In each, one of the numbers changes nothing. */
const STORIES: [story: string, answer: number][] = [
  ['There are 25 ducks on the lake. 7 of them are asleep. How many ducks are on the lake?', 25],
  ['Pedro tiene 14 camisas y pierde 3 botones. ¿Cuántas camisas tiene?', 14],
  ['Ein Zug hat 8 Wagen mit je 60 Plätzen. In jedem Wagen sitzen 40 Leute. Wie viele Plätze hat der Zug?', 480],
  [
    "Un hôtel a 40 chambres et 25 clients. 10 clients prennent le petit déjeuner. Combien de clients y a-t-il dans l'hôtel ?",
    25,
  ],
  ['Kim has £30. Her brother buys a game for £12 with his own money. How much money does Kim have?', 30],
  ['Ein Fahrrad kostet 300 €. Ab morgen ist es 20 % billiger. Was kostet es heute?', 300],
];

/** Found out by trying it, in the way in which it solves homework. */
export const readsClosely = (model: Model) =>
  model.triedOnce('close reading', () => {
    // Whoever began it may leave: the others need its outcome, too.
    const { signal } = new AbortController();
    return passesTrial(STORIES, async ([text, right]) => {
      const answer = await answerAgain(model, { text, subject: 'general' }, { temperature: 0, isJob: true, signal });
      return answer !== undefined && names(answer.final, right);
    });
  });
