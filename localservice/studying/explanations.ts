import type { ProgressMethod } from '../../src/contract/constants.ts';
import { quote } from '../writing/text/markup.ts';
import { ITEM_KINDS } from './itemKinds.ts';
import { ownItem } from './items.ts';
import type { Place } from './methods.ts';

/** A written answer is judged by its words, which can miss that it is right. */
const IN_OTHER_WORDS = '\n\nAn answer that says this in other words is right too.';

/** Kept with the item once it was asked for, so that the list carries it from then on. */
export function explainItem<Method extends ProgressMethod>(place: Place<Method>, id: string) {
  const item = ownItem(place, id);
  const { explanation: stored, source } = item.fields;
  if (stored) return stored;

  const passage = source
    ? `Your material says:\n\n${quote(source)}`
    : `This was written by hand, with the answer:\n\n${quote(ITEM_KINDS[place.method].answer(item.fields))}`;
  const explanation = passage + (place.method === 'writtenTests' ? IN_OTHER_WORDS : '');
  place.db.run(
    "UPDATE study_items SET fields = json_set(fields, '$.explanation', ?) WHERE id = ?",
    explanation,
    item.id,
  );
  return explanation;
}
