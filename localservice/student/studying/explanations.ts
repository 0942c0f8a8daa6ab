import { isDeepStrictEqual } from 'node:util';
import type { ProgressMethod } from '../../../src/contract/constants.ts';
import { ITEM_KINDS, wrongOptionsOf, type FieldsOf } from '../../ground/itemKinds.ts';
import { inChild } from '../../ground/jobs/inChild.ts';
import { byModelOrRules, type Models } from '../../models/models.ts';
import { materialOf } from '../library/studySets.ts';
import type { Asked } from './explaining/passagesAbout.ts';
import type { quoteMaterial } from './explaining/quoteMaterial.ts';
import { writeExplanation } from './explaining/writeExplanation.ts';
import { findItem, ownItem } from './items.ts';
import type { Place } from './methods.ts';

const quoting = inChild<{ quoteMaterial: typeof quoteMaterial }>(
  new URL('explaining/quoteMaterial.ts', import.meta.url),
);
const BOUNDS = { seconds: 60, megabytes: 1024 };

/** Who waits for the explanation, and in which language they read. */
type Reader = { language: string; signal: AbortSignal };

export function askedBy<Method extends ProgressMethod>(method: Method, fields: FieldsOf[Method]): Asked {
  const { asks, answer } = ITEM_KINDS[method];
  return { question: asks(fields), answer: answer(fields), wrong: wrongOptionsOf(fields), source: fields.source };
}

/** All that decides who explains an item stands here. */
function explain<Method extends ProgressMethod>(
  models: Models,
  place: Place<Method>,
  fields: FieldsOf[Method],
  reader: Reader,
) {
  const material = materialOf(place.db, place.setId);
  const bounds = { ...BOUNDS, signal: reader.signal };
  return byModelOrRules(
    models,
    (model) => writeExplanation(model, place, fields, reader),
    () => quoting('quoteMaterial', [material, askedBy(place.method, fields)], bounds),
  );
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
