import { draftItems } from '../library/draftItems.ts';
import type { Material } from './material.ts';

/** Questions about the top terms. Without any, the app shows its own. */
export function chatSuggestions(material: Material): string[] {
  return draftItems('flashcards', material.text)
    .slice(0, 6)
    .map(({ fields }) => `Explain: ${(JSON.parse(fields) as { front: string }).front}`);
}
