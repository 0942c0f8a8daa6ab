import type { Ref } from 'react';
import { useTranslate } from '@/core/localisation/useTranslate';
import { SettingSelect, type SelectHandle } from '@/ui/selectors/SettingSelect';
import { useIsDark, type ThemeOption } from '@/ui/theme/useTheme';

type Props = { selectedTheme: ThemeOption; onThemeChange: (theme: ThemeOption) => void; ref?: Ref<SelectHandle> };

export function ThemeSelector({ selectedTheme, onThemeChange, ref }: Props) {
  const translate = useTranslate();
  const isDark = useIsDark();
  const themes: ThemeOption[] = [
    { id: 'system', label: translate('System'), icon: isDark ? 'theme-system-silver' : 'theme-system-graphite' },
    { id: 'light', label: translate('Light'), icon: 'theme-light' },
    { id: 'dark', label: translate('Dark'), icon: 'theme-dark' },
  ];
  const themeWithId = (id: string) => themes.find((theme) => theme.id === id) ?? selectedTheme;

  return (
    <SettingSelect
      ref={ref}
      analyticsId="settings.preferences.theme_select"
      title={translate('Select Theme')}
      options={themes}
      selectedOption={themeWithId(selectedTheme.id)}
      onOptionChange={({ id }) => onThemeChange(themeWithId(id))}
    />
  );
}
