import type { ITEM_CHAT_CONTEXT_SOURCE_TYPES, ProgressMethod } from '../../src/contract/constants.ts';
import type { ChatContextSource } from '../../src/contract/inputs/studySetChat.ts';
import type { Database } from '../database/database.ts';
import { ITEM_KINDS } from '../studying/itemKinds.ts';
import { findItem } from '../studying/items.ts';
import type { Place } from '../studying/methods.ts';
import type { ItemOnScreen } from './reply.ts';

const METHOD_OF: Record<(typeof ITEM_CHAT_CONTEXT_SOURCE_TYPES)[number], ProgressMethod> = {
  flashcard: 'flashcards',
  multipleChoiceQuestion: 'quiz',
  writtenTestQuestion: 'writtenTests',
  fillInTheBlankQuestion: 'fillInTheBlank',
};

function describe<Method extends ProgressMethod>(place: Place<Method>, id: string): ItemOnScreen | undefined {
  const fields = findItem(place, id)?.fields;
  const { asks, answer } = ITEM_KINDS[place.method];
  return fields && { asks: asks(fields), answer: answer(fields), source: fields.source };
}

/** An item that the set doesn't have (any more) is passed over. Notes and lessons add nothing to their material. */
export function itemOnScreen(db: Database, setId: string, sources: ChatContextSource[]) {
  return sources
    .map((source) => ('id' in source ? describe({ db, setId, method: METHOD_OF[source.type] }, source.id) : undefined))
    .find(Boolean);
}
