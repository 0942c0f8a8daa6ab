import { eventIterator, oc, type, type HTTPMethod, type HTTPPath } from '@orpc/contract';
import type { ApiErrorCode } from './errorCodes.ts';
import type { Acknowledgement, Envelope } from './models/envelope.ts';

export type RouteMeta = {
  /** What the service answers when the route's schema refuses the input. */
  invalidInputErrorCode?: ApiErrorCode;
};

export const contractBuilder = oc.$meta<RouteMeta>({});

export function route(
  method: HTTPMethod,
  path: HTTPPath,
  { successStatus, ...meta }: RouteMeta & { successStatus?: 201 | 204 } = {},
) {
  return contractBuilder.meta(meta).route({ method, path, successStatus });
}

// Results are typed for both sides and never checked at run time.
export const result = <Result>() => type<Result>((value) => value);
export const wrapped = <Payload>() => result<Envelope<Payload>>();
export const eventStream = <Event>() => eventIterator(result<Event>());
export const acknowledgement = result<Acknowledgement>();
export const noContent = result<void>();
