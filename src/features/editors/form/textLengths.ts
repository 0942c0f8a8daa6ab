import { MAX_QUIZ_OPTION_LENGTH } from '@/contract/constants';
import type { AppLocale } from '@/contract/locales';
import { formatNumber } from '@/core/localisation/numbers';
import type { MessageKey, Translate } from '@/core/localisation/translate';
import type { ItemForm } from '@/features/editors/form/formRules';

type Field = { label: MessageKey; maxLength: number };
type Input = { name: string; text: string; maxLength: number };

/** As the service counts it, which drops the blanks around a text. */
const lengthOf = (text: string) => text.trim().length;

export const isTooLong = ({ text, maxLength }: Omit<Input, 'name'>) => lengthOf(text) > maxLength;

/** "1,043 / 1,000" */
export function usedLength({ text, maxLength }: Omit<Input, 'name'>, locale: AppLocale) {
  return `${formatNumber(lengthOf(text), locale)} / ${formatNumber(maxLength, locale)}`;
}

/** The first text that the service would refuse for its length. */
export function findTooLong({ texts, options }: ItemForm, fields: readonly Field[], translate: Translate) {
  const inputs: Input[] = [
    ...fields.map(({ label, maxLength }, index) => ({ name: translate(label), text: texts[index] ?? '', maxLength })),
    ...options.map(({ text }, index) => ({
      name: translate('Option {number}', { number: index + 1 }),
      text,
      maxLength: MAX_QUIZ_OPTION_LENGTH,
    })),
  ];
  return inputs.find(isTooLong);
}
