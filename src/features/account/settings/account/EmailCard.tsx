import { useTranslate } from '@/core/localisation/useTranslate';
import { AccountCard } from '@/features/account/settings/account/AccountCard';
import { requestEmailChange } from '@/features/account/settings/account/accountRequests';
import { isNewEmail } from '@/features/account/settings/account/accountRules';
import { reportFailure } from '@/features/account/settings/reportFailure';
import { copyText } from '@/platform/otherApps/clipboard';
import { showAlert } from '@/platform/view/alert';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { useModalActions } from '@/ui/sheets/useModal';
import { useToast } from '@/ui/toasts/useToast';

/** The address changes only once the links in two mails have been opened. */
export function EmailCard({ email, isLoading }: { email: string; isLoading: boolean }) {
  const translate = useTranslate();
  const { showModal } = useModalActions();
  const { showToast } = useToast();

  async function handleEmailSave(typed: string) {
    const newEmail = typed.toLowerCase();
    await requestEmailChange(newEmail).catch((error: unknown) => {
      reportFailure(error, {
        log: 'ERROR - requesting email change:',
        message: 'Failed to request email change. Please try again later.',
      });
      // Keeps the sheet open.
      throw error;
    });
    showAlert(
      translate('Check your inbox'),
      translate("We sent a confirmation link to {email}. Didn't get it? {newEmail} may already be in use.", {
        email,
        newEmail,
      }),
    );
  }

  async function handleCopyEmail(text: string) {
    const isCopied = await copyText(text).catch(() => false);
    showToast(
      isCopied ? { type: 'success', title: translate('Copied') } : { type: 'error', title: translate('Error') },
    );
    return isCopied;
  }

  function handleEmailPress() {
    showModal('textPrompt', {
      title: translate('Update email'),
      readOnlyField: { label: translate('Current email address'), value: email, onCopy: handleCopyEmail },
      label: translate('New email address'),
      placeholder: translate('Enter new email'),
      keyboardType: 'email-address',
      autoCapitalize: 'none',
      isValid: (text) => isNewEmail(text, email),
      confirmText: translate('Send link'),
      onConfirm: handleEmailSave,
    });
  }

  return (
    <AccountCard
      ph-label="settings.account.email_item"
      icon={<KestovaIcon name="contact" size={ICON_SIZE.row} />}
      title={translate('Email')}
      subtitle={email}
      isLoading={isLoading}
      loadingWidth={168}
      onPress={handleEmailPress}
    />
  );
}
