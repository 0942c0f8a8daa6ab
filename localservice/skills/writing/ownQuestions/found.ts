/** From one line to before another. */
export type Stretch = { from: number; to: number };

/** All in its writer's markdown. `because` is what the writer says of the answer. */
export type OwnQuestion =
  | { kind: 'choice'; question: string; code: string; options: string[]; right: number; because: string }
  | { kind: 'verdict'; statement: string; isTrue: boolean; because: string }
  | { kind: 'open'; question: string; answer: string };

/** `own` is nothing where a question has no known answer. */
export type Found = Stretch & { own?: OwnQuestion };
