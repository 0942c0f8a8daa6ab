import type { QuizOption } from '@/contract/models/studyItems';

export function shuffleArray<Entry>(list: readonly Entry[]): Entry[] {
  const shuffled = [...list];
  for (let place = shuffled.length - 1; place > 0; place--) {
    const other = Math.floor(Math.random() * (place + 1));
    [shuffled[place], shuffled[other]] = [shuffled[other]!, shuffled[place]!];
  }
  return shuffled;
}

const orders = new WeakMap<readonly QuizOption[], QuizOption[]>();

/** The options as they are shown. An order lasts as long as the loaded list, and each round loads a new one. */
export function inShownOrder(options: readonly QuizOption[]): QuizOption[] {
  const order = orders.get(options) ?? shuffleArray(options);
  orders.set(options, order);
  return order;
}
