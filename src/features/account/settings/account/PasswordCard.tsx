import { msg } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useOneAtATime } from '@/core/useOneAtATime';
import { AccountCard } from '@/features/account/settings/account/AccountCard';
import { findAccount, type LinkedAccount } from '@/features/account/settings/account/accountRules';
import { reportFailure } from '@/features/account/settings/reportFailure';
import { showAlert } from '@/platform/view/alert';
import { api } from '@/service/api';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';

const CHANGING = {
  title: msg('Change password'),
  offer: msg("We'll email you a link to change your password."),
  sent: msg('Check your email for a link to change your password.'),
};
const SETTING = {
  title: msg('Set password'),
  offer: msg("We'll email you a link to set your password."),
  sent: msg('Check your email for a link to set your password.'),
};

/** A password is only ever set or changed through a mailed link. */
export function PasswordCard({ linkedAccounts }: { linkedAccounts: LinkedAccount[] | null }) {
  const translate = useTranslate();
  const hasPassword = !!findAccount(linkedAccounts, 'credential');
  const texts = hasPassword ? CHANGING : SETTING;

  const request = useOneAtATime(async () => {
    try {
      await api.users.requestPasswordLink();
      showAlert(translate('Password'), translate(texts.sent));
    } catch (error) {
      reportFailure(error, {
        log: 'ERROR - requesting password link:',
        message: 'Failed to send password link. Please try again later.',
      });
    }
  });

  function handlePasswordPress() {
    showAlert(translate(texts.title), translate(texts.offer), [
      { text: translate('Cancel'), style: 'cancel' },
      { text: translate('Send link'), onPress: request.start },
    ]);
  }

  return (
    <AccountCard
      ph-label="settings.account.password_item"
      icon={<KestovaIcon name="locked" size={ICON_SIZE.row} />}
      title={translate('Password')}
      subtitle={request.isRunning ? translate('Sending...') : hasPassword ? '••••••••' : translate('Not set')}
      isLoading={!linkedAccounts}
      onPress={linkedAccounts && !request.isRunning ? handlePasswordPress : undefined}
    />
  );
}
