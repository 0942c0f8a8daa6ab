import { PROGRESS_METHODS, type ProgressMethod } from '../../../../src/contract/constants.ts';
import { ITEM_KINDS, type FieldsOf } from '../../../ground/itemKinds.ts';
import { foldText } from '../../../ground/language/foldText.ts';
import { itemsOf } from '../items.ts';
import type { Place } from '../methods.ts';

/** A card may add to a term of what it speaks, and to a meaning what else is true of the thing. */
function says(text: string, option: string) {
  const [said, wanted] = [text, option].map(foldText) as [string, string];
  return said === wanted || (wanted !== '' && [' (', '. ', ': ', ' : '].some((end) => said.startsWith(wanted + end)));
}

/** The passage that another item of the set was written from, whose answer this option is. */
export function passageOn(option: string, place: Place) {
  for (const method of PROGRESS_METHODS) {
    const own = itemsOf({ ...place, method }).find(
      ({ fields }) => fields.source && says(answerOf(method, fields), option),
    );
    if (own) return own.fields.source;
  }
  return undefined;
}

/**
 * A term and its meaning, of which this option is one, as another item of the set has them. Terms are shorter than their
 * meanings, which tells them from questions and from sentences with a gap.
 */
export function termAndMeaning(option: string, place: Place) {
  const cards = itemsOf({ ...place, method: 'flashcards' }).map(({ fields }) => [fields.front, fields.back] as const);
  const questions = itemsOf({ ...place, method: 'quiz' }).map(
    ({ fields }) => [ITEM_KINDS.quiz.answer(fields), fields.question.split('\n\n')[1] ?? ''] as const,
  );
  const found = [...cards, ...questions].find(
    ([term, meaning]) =>
      term.length < meaning.length && !/[?？؟]/.test(term) && [term, meaning].some((each) => says(each, option)),
  );
  return found && { term: found[0], meaning: found[1] };
}

function answerOf<Method extends ProgressMethod>(method: Method, fields: FieldsOf[Method]) {
  // What a card asks for is the term, and its back the meaning.
  return method === 'flashcards' ? ITEM_KINDS[method].asks(fields) : ITEM_KINDS[method].answer(fields);
}
