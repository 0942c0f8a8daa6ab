import { isDeepStrictEqual } from 'node:util';
import type { ProgressMethod } from '../../src/contract/constants.ts';
import type { Models } from '../model/models.ts';
import { quoteMaterial } from './explaining/quoteMaterial.ts';
import { writeExplanation } from './explaining/writeExplanation.ts';
import type { FieldsOf } from './itemKinds.ts';
import { findItem, ownItem } from './items.ts';
import type { Place } from './methods.ts';

/** Who waits for the explanation, and in which language they read. */
type Reader = { language: string; signal: AbortSignal };

/** All that decides who explains an item stands here. */
async function explain<Method extends ProgressMethod>(
  models: Models,
  place: Place<Method>,
  fields: FieldsOf[Method],
  reader: Reader,
) {
  const model = await models.inUse();
  return model ? writeExplanation(model, place, fields, reader) : quoteMaterial(place, fields);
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

  const explanation = await explain(models, place, item.fields, reader);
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
