import type { QuizOption } from '@/contract/models/studyItems';
import { msg, type MessageKey } from '@/core/localisation/translate';

/** What is typed of an item: a text for each of its kind's fields, and a quiz question's options. */
export type ItemForm = { texts: readonly string[]; options: QuizOption[] };

/** A new item is written in the add sheet, a stored one inside its card. */
export type FormPlace = 'sheet' | 'card';

/** Why a form can't be sent. "silent" keeps it open without a word. */
type Refusal = { title: MessageKey; message: MessageKey } | 'silent';
export type Check = (form: ItemForm, place: FormPlace) => Refusal | undefined;

export const withText = (form: ItemForm, index: number, text: string): ItemForm => ({
  ...form,
  texts: form.texts.map((old, at) => (at === index ? text : old)),
});

export const withOptionText = (form: ItemForm, index: number, text: string): ItemForm => ({
  ...form,
  options: form.options.map((option, at) => (at === index ? { ...option, text } : option)),
});

/** Until this is used, a stored question keeps all of its correct options. */
export const withCorrectOption = (form: ItemForm, index: number): ItemForm => ({
  ...form,
  options: form.options.map(({ text }, at) => ({ text, isCorrect: at === index })),
});

export const trimmed = ({ texts, options }: ItemForm): ItemForm => ({
  texts: texts.map((text) => text.trim()),
  options: options.map(({ text, isCorrect }) => ({ text: text.trim(), isCorrect })),
});

const isBlank = (text = '') => text.trim() === '';

const missing = (place: FormPlace, message: MessageKey): Refusal => ({
  title: place === 'sheet' ? msg('Missing Info') : msg('Error'),
  message,
});

export const checkFlashcard: Check = ({ texts }, place) => {
  if (!texts.some(isBlank)) return undefined;
  return missing(
    place,
    place === 'sheet' ? 'Please enter both question and answer' : 'Please fill in both question and answer',
  );
};

export const checkQuestion: Check = ({ texts: [question], options }, place) => {
  if (isBlank(question)) return place === 'sheet' ? missing(place, 'Please enter a question') : 'silent';
  const gap = options.some(({ text }) => isBlank(text)) ? missing(place, 'Please fill in all options') : undefined;
  const noChoice = options.some(({ isCorrect }) => isCorrect)
    ? undefined
    : missing(place, 'Please select a correct answer');
  return place === 'sheet' ? (gap ?? noChoice) : (noChoice ?? gap);
};

export const checkWrittenTest: Check = ({ texts }, place) => {
  if (!texts.some(isBlank)) return undefined;
  if (place === 'card') return missing(place, 'Please fill in both question and model answer');
  return missing(place, isBlank(texts[0]) ? 'Please enter a question' : 'Please enter a model answer');
};

export const checkFillInTheBlank: Check = ({ texts: [text = '', answer] }, place) => {
  if (isBlank(text) || isBlank(answer)) return missing(place, 'Please enter both question and answer');
  const blanks = text.split('_').length - 1;
  if (blanks === 1) return undefined;
  return {
    title: 'Invalid Question Format',
    message:
      blanks === 0
        ? 'Your question must include an underscore (_) to indicate the blank space.'
        : 'Your question can only include one underscore (_) to indicate the blank space.',
  };
};
