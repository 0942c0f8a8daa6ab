import { useOneAtATime } from '@/core/useOneAtATime';
import { useAuth } from '@/features/account/session/useAuth';
import { SettingsCard } from '@/features/account/settings/layout/SettingsCard';
import { SignOutIcon } from '@/features/account/settings/layout/SignOutIcon';
import { askToReset, resetDevelopmentApp } from '@/features/account/settings/menu/developmentReset';
import { showAlert } from '@/platform/view/alert';
import { ICON_SIZE } from '@/ui/icons/iconSize';

/** Only developers see it, so its texts aren't translated. */
export function DevelopmentResetCard() {
  const { signOut } = useAuth();
  const reset = useOneAtATime(() =>
    resetDevelopmentApp(signOut).catch((error) => {
      console.error('ERROR - Failed to reset development app:', error);
      showAlert('Reset failed', 'Could not reset local data. Please try again.');
    }),
  );

  return (
    <SettingsCard
      ph-label="settings.menu.reset_app_item"
      iconComponent={<SignOutIcon size={ICON_SIZE.row} />}
      title={reset.isRunning ? 'Resetting app…' : 'Sign out & reset onboarding'}
      subtitle="Clear local data and restart onboarding. Dev / preview only."
      showChevron={false}
      disabled={reset.isRunning}
      onPress={() => void askToReset(reset.start)}
    />
  );
}
