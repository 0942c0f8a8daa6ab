import { PROGRESS_METHODS, type ProgressMethod } from '../../../src/contract/constants.ts';
import { foldText } from '../../library/foldText.ts';
import { ITEM_KINDS, type FieldsOf } from '../itemKinds.ts';
import { itemsOf } from '../items.ts';
import type { Place } from '../methods.ts';

/** The passage that another item of the set was written from, whose answer this option is. */
export function passageOn(option: string, place: Place) {
  for (const method of PROGRESS_METHODS) {
    const own = itemsOf({ ...place, method }).find(
      ({ fields }) => fields.source && foldText(answerOf(method, fields)) === foldText(option),
    );
    if (own) return own.fields.source;
  }
  return undefined;
}

function answerOf<Method extends ProgressMethod>(method: Method, fields: FieldsOf[Method]) {
  // What a card asks for is the term, and its back the meaning.
  return method === 'flashcards' ? ITEM_KINDS[method].asks(fields) : ITEM_KINDS[method].answer(fields);
}
