// The service as unit tests see it after `jest.mock('@/service/api')`. Names, inputs and answers are the contract's.
import type { api } from '@/service/api';

type Api = typeof api;
type Call = (...args: never[]) => Promise<unknown>;

/** A test names only the fields that it is about. */
type Sketch<Value> =
  Value extends AsyncIterable<infer Event>
    ? AsyncIterable<Event>
    : Value extends object
      ? { [Key in keyof Value]?: Sketch<Value[Key]> }
      : Value;

type Faked<Router> = Router extends Call
  ? jest.Mock<Promise<Sketch<Awaited<ReturnType<Router>>>>, Parameters<Router>>
  : { [Name in keyof Router]: Faked<Router[Name]> };

type NamesIn<Router> = {
  [Name in keyof Router & string]: Router[Name] extends Call ? Name : `${Name}.${NamesIn<Router[Name]>}`;
}[keyof Router & string];

type At<Router, Name> = Name extends `${infer Head extends keyof Router & string}.${infer Rest}`
  ? At<Router[Head], Rest>
  : Router[Name & keyof Router];

export type ProcedureName = NamesIn<Api>;
export type AnswerOf<Name extends ProcedureName> =
  At<Api, Name> extends (...args: never[]) => Promise<infer Answer> ? Sketch<Answer> : never;

const procedures = new Map<string, jest.Mock<unknown, unknown[]>>();
let waiting: { name: string; settle: (outcome: Promise<unknown>) => void }[] = [];

beforeEach(() => {
  procedures.forEach((each) => each.mockReset());
  waiting = [];
});

function procedure(name: string) {
  if (!procedures.has(name)) procedures.set(name, jest.fn<unknown, unknown[]>());
  return procedures.get(name)!;
}

/** Any path is a procedure's mock, and also the router of the paths beneath it. */
function router(path: string[], call: (name: string, args: unknown[]) => unknown): unknown {
  const mock = procedure(path.join('.'));
  return new Proxy(mock, {
    get: (_, key): unknown =>
      typeof key === 'string' &&
      !/^(_|\$|mock|getMock|then$|calls$|asymmetricMatch$|toJSON$|apply$|call$|bind$|constructor$)/.test(key)
        ? router([...path, key], call)
        : Reflect.get(mock, key),
    apply: (_, __, args: unknown[]) => call(path.join('.'), args),
  });
}

/** Each procedure as a Jest mock: `fakeService.users.getProfile.mockResolvedValue({ theme: 'dark' })`. */
export const fakeService = router(
  [],
  (name, args) => procedure(name)(...args) ?? new Promise((settle) => waiting.push({ name, settle })),
) as Faked<Api>;

export const fakeApi = fakeService as unknown as Api;

/** The inputs of a procedure's calls so far. */
export const sent = (name: ProcedureName) => procedure(name).mock.calls.map(([input]) => input);

/** A call for which no answer was set waits. This takes the oldest such call, or the one `skip` places after it. */
export function waitingCall<Name extends ProcedureName>(name: Name, skip = 0) {
  const call = waiting.filter((each) => each.name === name)[skip];
  if (!call) throw new Error(`No call of ${name} is waiting`);
  waiting = waiting.filter((each) => each !== call);
  return {
    answer: (answer?: AnswerOf<Name>) => call.settle(Promise.resolve(answer ?? {})),
    fail: (error: Error) => call.settle(Promise.reject(error)),
  };
}
