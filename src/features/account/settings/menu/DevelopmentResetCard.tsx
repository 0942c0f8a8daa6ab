import { useRef, useState } from 'react';
import { useAuth } from '@/features/account/session/useAuth';
import { SettingsCard } from '@/features/account/settings/layout/SettingsCard';
import { SignOutIcon } from '@/features/account/settings/layout/SignOutIcon';
import { resetDevelopmentApp } from '@/features/account/settings/menu/developmentReset';
import { showAlert } from '@/platform/view/alert';
import { ICON_SIZE } from '@/ui/icons/iconSize';

/** Only developers see it, so its texts aren't translated. */
export function DevelopmentResetCard() {
  const { signOut } = useAuth();
  const [isResetting, setIsResetting] = useState(false);
  const hasStarted = useRef(false);

  function handleDevelopmentReset() {
    if (hasStarted.current) return;
    hasStarted.current = true;
    setIsResetting(true);

    resetDevelopmentApp(signOut).catch((error) => {
      console.error('ERROR - Failed to reset development app:', error);
      showAlert('Reset failed', 'Could not reset local data. Please try again.');
      hasStarted.current = false;
      setIsResetting(false);
    });
  }

  return (
    <SettingsCard
      ph-label="settings.menu.reset_app_item"
      iconComponent={<SignOutIcon size={ICON_SIZE.row} />}
      title={isResetting ? 'Resetting app…' : 'Sign out & reset onboarding'}
      subtitle="Clear local data and restart onboarding. Dev / preview only."
      showChevron={false}
      disabled={isResetting}
      onPress={handleDevelopmentReset}
    />
  );
}
