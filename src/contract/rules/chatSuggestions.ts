import { VISIBLE_CHAT_SUGGESTIONS } from '../constants.ts';

/** `roll`, from 0 to below 1, picks where the shown suggestions begin; they wrap around the end of the list. */
export function visibleChatSuggestions(suggestions: readonly string[], roll: number): string[] {
  const start = suggestions.length > VISIBLE_CHAT_SUGGESTIONS ? Math.floor(roll * suggestions.length) : 0;
  return [...suggestions.slice(start), ...suggestions.slice(0, start)].slice(0, VISIBLE_CHAT_SUGGESTIONS);
}
