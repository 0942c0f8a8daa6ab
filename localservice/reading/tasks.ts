// What reading does in a child process. Each reader is loaded only when its kind of file comes.
import { findPrimer } from '../primers/findPrimer.ts';
import { chatSuggestions } from '../writing/chatSuggestions.ts';
import type { Material } from '../writing/material.ts';
import { isBareTopic } from './sourceKinds.ts';

/** The text to study from: the given one, or the primer for a bare topic. */
export function prepare(given: Material, { mayBeTopic }: { mayBeTopic: boolean }) {
  const material = mayBeTopic && isBareTopic(given.text) ? findPrimer(given.text) : given;
  if (!material) {
    throw new Error(
      "This service knows nothing about that topic. Paste a text about it, or add a file or a page's address.",
    );
  }
  return { text: material.text, suggestions: chatSuggestions(material) };
}
