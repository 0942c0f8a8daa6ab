import { useNavigation } from '@react-navigation/native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useOneAtATime } from '@/core/useOneAtATime';
import { SettingsCard } from '@/features/account/settings/layout/SettingsCard';
import { SettingsPage } from '@/features/account/settings/layout/SettingsPage';
import { SignOutIcon } from '@/features/account/settings/layout/SignOutIcon';
import { TERMS_URL } from '@/features/account/settings/productAddresses';
import { reportFailure } from '@/features/account/settings/reportFailure';
import { openLink } from '@/platform/otherApps/links';
import { showAlert } from '@/platform/view/alert';
import { authClient } from '@/service/auth/authClient';
import { Spinner } from '@/ui/feedback/Spinner';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { useThemeColors } from '@/ui/theme/useTheme';

function openTerms() {
  openLink(TERMS_URL).catch((error) => console.warn('WARN - Could not open the terms page:', error));
}

async function endOtherSessions() {
  const { error } = await authClient.revokeOtherSessions();
  if (error) throw new Error(error.message);
}

export function DataControlScreen() {
  const translate = useTranslate();
  const colors = useThemeColors();
  const navigation = useNavigation();

  const revocation = useOneAtATime(async () => {
    try {
      await endOtherSessions();
      showAlert(translate('Signed out of all other devices.'));
    } catch (error) {
      reportFailure(error, {
        log: 'ERROR - signing out of other devices:',
        message: 'Failed to sign out of other devices. Please try again later.',
      });
    }
  });

  function handleSignOutOtherDevices() {
    showAlert(
      translate('Sign out of all other devices?'),
      translate('End your sessions on every device except this one.'),
      [
        { text: translate('Cancel'), style: 'cancel' },
        { text: translate('Sign out'), style: 'destructive', onPress: revocation.start },
      ],
    );
  }

  return (
    <SettingsPage title={translate('Data Control')}>
      <SettingsCard
        ph-label="settings.data_control.terms_item"
        firstItem
        icon="file"
        title={translate('Terms of Use')}
        subtitle={translate('Read our terms of service')}
        onPress={openTerms}
      />
      <SettingsCard
        ph-label="settings.data_control.sign_out_other_devices_item"
        iconComponent={<SignOutIcon size={ICON_SIZE.row} />}
        title={translate('Sign out of all other devices')}
        subtitle={translate("You'll stay signed in on this device")}
        showChevron={false}
        rightContent={revocation.isRunning && <Spinner size={ICON_SIZE.small} color={colors.grey3} />}
        disabled={revocation.isRunning}
        onPress={handleSignOutOtherDevices}
      />
      <SettingsCard
        ph-label="settings.data_control.delete_account_item"
        icon="trash"
        title={translate('Delete Account')}
        subtitle={translate('Permanently delete your account and all data')}
        onPress={() => navigation.navigate('DeleteAccount')}
      />
    </SettingsPage>
  );
}
