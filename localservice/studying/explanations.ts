import { isDeepStrictEqual } from 'node:util';
import type { ProgressMethod } from '../../src/contract/constants.ts';
import type { Models } from '../model/models.ts';
import { quote } from '../writing/text/markup.ts';
import { ITEM_KINDS, type FieldsOf } from './itemKinds.ts';
import { findItem, ownItem } from './items.ts';
import type { Place } from './methods.ts';

/** A written answer is judged by its words, which can miss that it is right. */
const IN_OTHER_WORDS = '\n\nAn answer that says this in other words is right too.';

/** The item's own passage, or its answer where it has none. */
function quoteFor<Method extends ProgressMethod>(method: Method, fields: FieldsOf[Method]) {
  const passage = fields.source
    ? `Your material says:\n\n${quote(fields.source)}`
    : `This was written by hand, with the answer:\n\n${quote(ITEM_KINDS[method].answer(fields))}`;
  return passage + (method === 'writtenTests' ? IN_OTHER_WORDS : '');
}

/** Who waits for the explanation, and in which language they read. */
type Reader = { language: string; signal?: AbortSignal };

/** All that decides who explains an item stands here. */
async function explain<Method extends ProgressMethod>(
  _models: Models,
  method: Method,
  fields: FieldsOf[Method],
  _reader: Reader,
) {
  return quoteFor(method, fields);
}

/** Kept with the item once it was asked for, so that the list carries it from then on. */
export async function explainItem<Method extends ProgressMethod>(
  models: Models,
  place: Place<Method>,
  id: string,
  reader: Reader,
) {
  const item = ownItem(place, id);
  if (item.fields.explanation) return item.fields.explanation;

  const explanation = await explain(models, place.method, item.fields, reader);
  // An item that was edited in the meantime needs another one.
  if (isDeepStrictEqual(findItem(place, id)?.fields, item.fields)) {
    place.db.run(
      "UPDATE study_items SET fields = json_set(fields, '$.explanation', ?) WHERE id = ?",
      explanation,
      item.id,
    );
  }
  return explanation;
}
