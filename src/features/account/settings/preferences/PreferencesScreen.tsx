import { useRef, useSyncExternalStore } from 'react';
import { analyticsContext } from '@/contract/analyticsContext';
import { DEFAULT_LOCALE } from '@/contract/locales';
import { isMobileLocaleAvailable } from '@/core/localisation/i18n';
import { useLocale, useTranslate } from '@/core/localisation/useTranslate';
import { SettingsCard } from '@/features/account/settings/layout/SettingsCard';
import { SettingsPage } from '@/features/account/settings/layout/SettingsPage';
import { changeLanguage } from '@/features/account/settings/preferences/changeLanguage';
import { ThemeSelector } from '@/features/account/settings/preferences/ThemeSelector';
import { useEmailNotifications } from '@/features/account/settings/preferences/useEmailNotifications';
import { reportFailure } from '@/features/account/settings/reportFailure';
import { Switch } from '@/ui/controls/Switch';
import { hapticsManager } from '@/ui/haptics/hapticsManager';
import type { IconName } from '@/ui/icons/iconMap';
import { LanguageSelector } from '@/ui/selectors/LanguageSelector';
import type { SelectHandle } from '@/ui/selectors/SettingSelect';
import { appLocaleOption } from '@/ui/selectors/useAppLocaleOptions';
import { useSoundEffects } from '@/ui/sound/useSoundEffects';
import { useTheme, type ThemeOption } from '@/ui/theme/useTheme';

export function PreferencesScreen() {
  const translate = useTranslate();
  const locale = useLocale();
  const { theme, setTheme } = useTheme();
  const { soundEnabled, setSoundEnabled } = useSoundEffects();
  const isHapticsOn = useSyncExternalStore(hapticsManager.setting.subscribe, hapticsManager.setting.get);
  const emailNotifications = useEmailNotifications();
  const themeSelector = useRef<SelectHandle>(null);
  const languageSelector = useRef<SelectHandle>(null);

  function handleThemeChange(option: ThemeOption) {
    setTheme(option).catch((error) =>
      reportFailure(error, {
        log: 'ERROR - Failed to update user theme:',
        title: 'Theme update failed',
        message: 'Your theme could not be saved. Please try again.',
      }),
    );
  }

  return (
    <SettingsPage title={translate('Preferences')}>
      <SettingsCard
        ph-label="settings.preferences.theme_item"
        firstItem
        icon="theme-dark"
        title={translate('Theme')}
        holdsControl
        rightContent={<ThemeSelector ref={themeSelector} selectedTheme={theme} onThemeChange={handleThemeChange} />}
        onPress={() => themeSelector.current?.openModal()}
      />
      <SettingsCard
        ph-label="settings.preferences.language_item"
        icon="world-globe"
        title={translate('Language')}
        holdsControl
        rightContent={
          <LanguageSelector
            ref={languageSelector}
            selectedLanguage={appLocaleOption(isMobileLocaleAvailable(locale) ? locale : DEFAULT_LOCALE)}
            onLanguageChange={({ code }) => void changeLanguage(code)}
          />
        }
        onPress={() => languageSelector.current?.openModal()}
      />
      <SwitchCard
        ph-label="settings.preferences.haptics_switch"
        icon="get-app"
        title={translate('Haptic Feedback')}
        subtitle={translate('Feel vibrations when interacting with the app')}
        value={isHapticsOn}
        onValueChange={(on) => void hapticsManager.setHapticsEnabled(on)}
      />
      <SwitchCard
        ph-label="settings.preferences.sound_effects_switch"
        icon="speaker"
        title={translate('Sound Effects')}
        subtitle={translate('Play sounds when you answer questions correctly or incorrectly')}
        value={soundEnabled}
        onValueChange={(on) => void setSoundEnabled(on)}
      />
      <SwitchCard
        ph-label="settings.preferences.email_notifications_switch"
        icon="contact"
        title={translate('Email Notifications')}
        subtitle={translate('Receive emails about updates, tips, and new features')}
        value={emailNotifications.isOn}
        disabled={!emailNotifications.isKnown}
        onValueChange={emailNotifications.toggle}
      />
    </SettingsPage>
  );
}

type SwitchCardProps = {
  'ph-label': string;
  icon: IconName;
  title: string;
  subtitle: string;
  value: boolean;
  disabled?: boolean;
  onValueChange: (on: boolean) => void;
};

function SwitchCard({ icon, title, subtitle, ...control }: SwitchCardProps) {
  return (
    <SettingsCard
      icon={icon}
      title={title}
      subtitle={subtitle}
      rightContent={<Switch {...control} {...analyticsContext({ turned_on: !control.value })} aria-label={title} />}
    />
  );
}
