import { useRef, useState } from 'react';
import { SettingsCard } from '@/account/settings/layout/SettingsCard';
import { SettingsPage } from '@/account/settings/layout/SettingsPage';
import { changeLanguage } from '@/account/settings/preferences/changeLanguage';
import { ThemeSelector } from '@/account/settings/preferences/ThemeSelector';
import { useEmailNotifications } from '@/account/settings/preferences/useEmailNotifications';
import { reportFailure } from '@/account/settings/reportFailure';
import { LanguageSelector } from '@/onboarding/selectors/LanguageSelector';
import type { SelectHandle } from '@/onboarding/selectors/SettingSelect';
import { appLocaleOption } from '@/onboarding/selectors/useAppLocaleOptions';
import { analyticsContext } from '@/service/contract/analyticsContext';
import { DEFAULT_LOCALE } from '@/service/contract/locales';
import { isMobileLocaleAvailable } from '@/shell/localisation/i18n';
import { useLocale, useTranslate } from '@/shell/localisation/useTranslate';
import { useSoundEffects } from '@/study/sound/useSoundEffects';
import { Switch } from '@/ui/controls/Switch';
import { hapticsManager } from '@/ui/haptics/hapticsManager';
import type { IconName } from '@/ui/icons/iconMap';
import { useTheme, type ThemeOption } from '@/ui/theme/useTheme';

export function PreferencesScreen() {
  const translate = useTranslate();
  const locale = useLocale();
  const { theme, setTheme } = useTheme();
  const { soundEnabled, setSoundEnabled } = useSoundEffects();
  const [isHapticsOn, setIsHapticsOn] = useState(() => hapticsManager.isHapticsEnabled());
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

  function handleHapticsToggle(on: boolean) {
    setIsHapticsOn(on);
    void hapticsManager.setHapticsEnabled(on);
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
        description={translate('Feel vibrations when interacting with the app')}
        value={isHapticsOn}
        onValueChange={handleHapticsToggle}
      />
      <SwitchCard
        ph-label="settings.preferences.sound_effects_switch"
        icon="speaker"
        title={translate('Sound Effects')}
        description={translate('Play sounds when you answer questions correctly or incorrectly')}
        value={soundEnabled}
        onValueChange={(on) => void setSoundEnabled(on)}
      />
      <SwitchCard
        ph-label="settings.preferences.email_notifications_switch"
        icon="contact"
        title={translate('Email Notifications')}
        description={translate('Receive emails about updates, tips, and new features')}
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
  description: string;
  value: boolean;
  disabled?: boolean;
  onValueChange: (on: boolean) => void;
};

function SwitchCard({ icon, title, description, ...control }: SwitchCardProps) {
  return (
    <SettingsCard
      icon={icon}
      title={title}
      description={description}
      rightContent={<Switch {...control} {...analyticsContext({ turned_on: !control.value })} aria-label={title} />}
    />
  );
}
