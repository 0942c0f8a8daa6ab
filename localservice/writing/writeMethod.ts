import type { StudyMethod } from '../../src/contract/constants.ts';
import type { StudyMethodOptions } from '../../src/contract/routers/studySets.ts';
import { draftItems } from '../library/draftItems.ts';
import type { Material } from './material.ts';

/**
 * `fields` is JSON: the item's fields of the contract and `source`, the passage that it came from, in markdown.
 * Notes are one item `{ content, keypoints }`, and a lesson is one item `{ content, title }`.
 */
export type WrittenItem = { topic: string | null; fields: string };

/** Its message tells the reason in plain words. */
export class NothingToWrite extends Error {}

export function writeMethod(
  method: StudyMethod,
  material: Material,
  options?: StudyMethodOptions | null,
): WrittenItem[] {
  if (method === 'notes' || method === 'personalTutor') {
    const rest = method === 'notes' ? { keypoints: [] } : { title: material.name };
    return [{ topic: null, fields: JSON.stringify({ content: material.text, ...rest }) }];
  }
  const items = draftItems(method, material.text).map(({ topic, fields }) => ({
    topic,
    fields: JSON.stringify({ ...(JSON.parse(fields.replace('_____', '_')) as object), source: '' }),
  }));
  if (items.length === 0)
    throw new NothingToWrite('The material explains no terms and has no key sentences to ask about.');
  return options?.flashcards?.questionCount === 'few' ? items.slice(0, 10) : items;
}
