import { APP_LOCALES } from '@/contract/locales';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useAppLocaleOptions, type AppLocaleOption } from '@/ui/selectors/useAppLocaleOptions';
import { useModalActions } from '@/ui/sheets/useModal';

/** Asks in which language methods are to be written. The app's own language stays as it is. */
export function useLanguagePicker() {
  const translate = useTranslate();
  const { showModal } = useModalActions();
  const languages = useAppLocaleOptions(APP_LOCALES);

  return (current: AppLocaleOption, onChange: (language: AppLocaleOption) => void) =>
    showModal('select', {
      title: translate('Select Language'),
      options: languages.map(({ code, name, flag, englishName }) => ({
        id: code,
        label: name,
        flag,
        searchAlias: englishName,
      })),
      selectedId: current.code,
      searchable: true,
      onSelect({ id }) {
        const language = languages.find(({ code }) => code === id);
        if (language) onChange(language);
      },
    });
}
