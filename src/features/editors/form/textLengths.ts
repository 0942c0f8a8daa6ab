import { MAX_QUIZ_OPTION_LENGTH } from '@/contract/constants';
import type { AppLocale } from '@/contract/locales';
import { formatNumber } from '@/core/localisation/numbers';
import type { ItemForm } from '@/features/editors/form/formRules';

/** As the service counts it, which drops the blanks around a text. */
const lengthOf = (text: string) => text.trim().length;

export const isTooLong = (text: string, limit: number) => lengthOf(text) > limit;

/** "1,043 / 1,000" */
export function usedLength(text: string, limit: number, locale: AppLocale) {
  return `${formatNumber(lengthOf(text), locale)} / ${formatNumber(limit, locale)}`;
}

/** Which text the service would refuse for its length, the options being counted after the fields. -1 for none. */
export function findTooLong({ texts, options }: ItemForm, fields: readonly { maxLength: number }[]) {
  return [
    ...fields.map(({ maxLength }, index) => isTooLong(texts[index] ?? '', maxLength)),
    ...options.map(({ text }) => isTooLong(text, MAX_QUIZ_OPTION_LENGTH)),
  ].indexOf(true);
}
