import type { Ref } from 'react';
import { APP_LOCALES } from '@/contract/locales';
import { useTranslate } from '@/core/localisation/useTranslate';
import { SettingSelect, type SelectHandle } from '@/ui/selectors/SettingSelect';
import { useAppLocaleOptions, type AppLocaleOption } from '@/ui/selectors/useAppLocaleOptions';

type Props = {
  selectedLanguage: AppLocaleOption;
  onLanguageChange: (language: AppLocaleOption) => void;
  ref?: Ref<SelectHandle>;
};

function toSelectOption(language: AppLocaleOption) {
  return { id: language.code, label: language.name, flag: language.flag, searchAlias: language.englishName };
}

/** Offers every language. What a choice does is up to the caller. */
export function LanguageSelector({ selectedLanguage, onLanguageChange, ref }: Props) {
  const translate = useTranslate();
  const languages = useAppLocaleOptions(APP_LOCALES);

  return (
    <SettingSelect
      ref={ref}
      analyticsId="settings.preferences.language_select"
      title={translate('Select Language')}
      searchable
      options={languages.map(toSelectOption)}
      selectedOption={toSelectOption(selectedLanguage)}
      onOptionChange={({ id }) => {
        const chosen = languages.find(({ code }) => code === id);
        if (chosen) onLanguageChange(chosen);
      }}
    />
  );
}
