import { eventIterator, oc, type, type HTTPMethod, type HTTPPath, type Schema } from '@orpc/contract';
import type { z } from 'zod';
import type { ApiErrorCode } from './errorCodes.ts';
import type { Acknowledgement, Envelope } from './models/envelope.ts';

export type RouteMeta = {
  /** What the service answers when the route's schema refuses the input. */
  invalidInputErrorCode?: ApiErrorCode;
  /** How long the app waits for the answer to begin, where that is not `ANSWER_WITHIN_MS`. */
  answerWithinMs?: number;
};

/** For a call that waits until long work is done, such as that of a language model or a voice. */
export const SLOW = { answerWithinMs: 150_000 } satisfies RouteMeta;

export const contractBuilder = oc.$meta<RouteMeta>({});

export function route(
  method: HTTPMethod,
  path: HTTPPath,
  { successStatus, ...meta }: RouteMeta & { successStatus?: 201 | 204 } = {},
) {
  return contractBuilder.meta(meta).route({ method, path, successStatus });
}

/** What a procedure accepts. Only the service checks it, so the app never builds the schema, which would slow its start. */
export function checked<Input extends z.ZodType>(build: () => Input): Schema<z.input<Input>, z.output<Input>> {
  let schema: Input | undefined;
  return {
    get '~standard'() {
      schema ??= build();
      return schema['~standard'];
    },
  };
}

// Results are typed for both sides and never checked at run time.
export const result = <Result>() => type<Result>((value) => value);
export const wrapped = <Payload>() => result<Envelope<Payload>>();
export const eventStream = <Event>() => eventIterator(result<Event>());
export const acknowledgement = result<Acknowledgement>();
export const noContent = result<void>();
