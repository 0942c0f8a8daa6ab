/*
 * Turns stored study items into the plain asks-and-answer form that the chat works with. One path
 * looks up the item that a context source points to, the other gathers a set's written-test and
 * flashcard items. Both end in `describe`, where the entry of `ITEM_KINDS` for the method reads
 * the question and answer out of the fields.
 */
import {
  STUDY_STATUSES,
  type ITEM_CHAT_CONTEXT_SOURCE_TYPES,
  type ProgressMethod,
} from '../../../src/contract/constants.ts';
import type { ChatContextSource } from '../../../src/contract/inputs/studySetChat.ts';
import type { Database } from '../../ground/database/database.ts';
import { ITEM_KINDS, type FieldsOf } from '../../ground/itemKinds.ts';
import { findItem, itemsOf } from '../studying/items.ts';
import type { Place } from '../studying/methods.ts';
import type { Item } from './byRules/question.ts';

const METHOD_OF: Record<(typeof ITEM_CHAT_CONTEXT_SOURCE_TYPES)[number], ProgressMethod> = {
  flashcard: 'flashcards',
  multipleChoiceQuestion: 'quiz',
  writtenTestQuestion: 'writtenTests',
  fillInTheBlankQuestion: 'fillInTheBlank',
};

function describe<Method extends ProgressMethod>(method: Method, fields: FieldsOf[Method]): Item {
  const { asks, answer } = ITEM_KINDS[method];
  return { asks: asks(fields), answer: answer(fields), source: fields.source };
}

function findOnScreen(place: Place<ProgressMethod>, id: string) {
  const item = findItem(place, id);
  return item && describe(place.method, item.fields);
}

/** An item that the set doesn't have (any more) is passed over. Notes and lessons add nothing to their material. */
export function itemOnScreen(db: Database, setId: string, sources: ChatContextSource[]) {
  // Sources without an `id` give undefined here, and the first item found wins, so the order of
  // `sources` decides.
  return sources
    .map((source) =>
      'id' in source ? findOnScreen({ db, setId, method: METHOD_OF[source.type] }, source.id) : undefined,
    )
    .find(Boolean);
}

const described = <Method extends ProgressMethod>(place: Place<Method>) =>
  itemsOf(place).map(({ status, fields }) => ({ status, item: describe(place.method, fields) }));

/** The items that ask without offering options, the least known first. */
export function itemsToAsk(db: Database, setId: string): Item[] {
  // The sort is stable: among items of the same status, written tests stay ahead of flashcards.
  return [...described({ db, setId, method: 'writtenTests' }), ...described({ db, setId, method: 'flashcards' })]
    .sort((a, b) => STUDY_STATUSES.indexOf(a.status) - STUDY_STATUSES.indexOf(b.status))
    .map(({ item }) => item);
}
