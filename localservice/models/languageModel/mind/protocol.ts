// What the service and the process that holds the language model tell each other.
import type { Lane, Pace } from '../model.ts';

/** Each is worked on beside the others. */
export const LANES = ['reply', 'answer', 'job'] as const satisfies Lane[];

/** How much fits into a request together with its answer. */
export const CONTEXT_TOKENS = 4096;

export type Message = { role: 'system' | 'user' | 'assistant'; content: string };
/** A request of the usual protocol, as far as the engine needs it. An answer that has begun is the last message. */
export type Asked = {
  messages: Message[];
  temperature?: number;
  response_format?: { json_schema: { schema: object } };
};

export type Wanted =
  | { to: 'answer'; lane: Lane; asked: Asked }
  /** What the next questions in that lane begin with. */
  | { to: 'read'; lane: Lane; messages: Message[] }
  | { to: 'measure' };
export type Wish = { id: number } & (Wanted | { to: 'stop' });

export type Told =
  | { is: 'loaded' }
  /** Its process ends then. */
  | { is: 'not loaded'; reason: string }
  /** Some work was done, whichever it was. */
  | { is: 'alive' }
  | { is: 'writing'; id: number; text: string }
  | { is: 'done'; id: number; pace?: Pace }
  | { is: 'refused'; id: number; reason: string };
