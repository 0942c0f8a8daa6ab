import {
  getEventIteratorSchemaDetails,
  isContractProcedure,
  type AnyContractProcedure,
  type AnyContractRouter,
  type Schema,
} from '@orpc/contract';
import { StandardOpenAPIMatcher } from '@orpc/openapi/standard';
import { implement } from '@orpc/server';
import { apiContract } from './apiContract.ts';
import type { RouteMeta } from './contractBuilder.ts';

type Procedure = AnyContractProcedure['~orpc'] & { name: string };

function proceduresOf(router: AnyContractRouter, path: string[] = []): Procedure[] {
  if (isContractProcedure(router)) return [{ ...router['~orpc'], name: path.join('.') }];
  return Object.entries(router).flatMap(([key, child]) => proceduresOf(child, [...path, key]));
}

const procedures = proceduresOf(apiContract);
const namesWhere = (test: (procedure: Procedure) => unknown) => procedures.filter(test).map(({ name }) => name);

test('the routers stand in their fixed order', () => {
  expect(Object.keys(apiContract).join(' ')).toBe(
    'folders studySetChat gradedPapers studySets content studyMethods liveTutor solve streams uploads recordings ' +
      'users notifications support email public',
  );
});

test('a request for any route reaches its own procedure and no other', async () => {
  const matcher = new StandardOpenAPIMatcher();
  const withHandlers = (router: AnyContractRouter): object =>
    isContractProcedure(router)
      ? implement(router).handler(() => undefined)
      : Object.fromEntries(Object.entries(router).map(([key, child]) => [key, withHandlers(child)]));
  matcher.init({ ...withHandlers(apiContract) });

  for (const { name, route } of procedures) {
    const path = route.path!.replace(/\{(\w+)\}/g, 'some-$1') as `/${string}`;
    const params = Object.fromEntries([...path.matchAll(/some-(\w+)/g)].map(([value, field]) => [field!, value]));
    const match = await matcher.match(route.method!, path);
    expect({ name: match?.path.join('.'), params: { ...match?.params } }).toEqual({ name, params });
  }
});

test('every field of a path is a field of the input', async () => {
  for (const { name, route, inputSchema } of procedures) {
    const result = await (inputSchema as Schema<unknown, unknown> | undefined)?.['~standard'].validate({});
    const missing = result?.issues?.map(({ path }) => path?.map(String).join()) ?? [];
    const fields = [...route.path!.matchAll(/\{(\w+)\}/g)].map(([, field]) => field);
    expect({ name, missing }).toEqual({ name, missing: expect.arrayContaining(fields) as unknown });
  }
});

test('every result is typed, and streams can be told from the rest', () => {
  expect(namesWhere(({ outputSchema }) => !outputSchema)).toEqual([]);
  expect(namesWhere(({ outputSchema }) => getEventIteratorSchemaDetails(outputSchema as never))).toEqual([
    'studySetChat.send',
    'liveTutor.boardEvents',
    'solve.structured',
    'solve.followUp',
    'streams.resume',
    'uploads.importFromGoogleDrive',
  ]);
});

test.each([
  ['flashcards', 'flashcards/{flashcardId}', 'flashcards', 'INVALID_FLASHCARD'],
  ['quiz', 'questions/{questionId}', 'quiz', 'INVALID_QUIZ_QUESTION'],
  ['writtenTests', 'tests/{testId}', 'written-tests', 'INVALID_WRITTEN_TEST'],
  ['fillInTheBlank', 'fill-in-the-blank/{questionId}', 'fill-in-the-blank', 'INVALID_FILL_IN_THE_BLANK'],
] as const)('the routes of %s keep their own paths and codes', (group, item, session, code) => {
  const { add, edit, updateStatus, resetSession } = apiContract.studyMethods[group];
  const codes = [add, edit, updateStatus].map(
    (procedure) => (procedure['~orpc'].meta satisfies RouteMeta).invalidInputErrorCode,
  );

  expect(edit['~orpc'].route.path).toBe(`/studysets/{id}/${item}`);
  expect(resetSession['~orpc'].route.path).toBe(`/studysets/{id}/${session}/reset-session`);
  expect(add['~orpc'].route.successStatus).toBe(201);
  expect(codes).toEqual([code, code, 'INVALID_STATUS']);
});
