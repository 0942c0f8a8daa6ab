import { useState } from 'react';
import { Text } from 'react-native';
import { msg, type MessageKey, type Translate } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import { useOneAtATime } from '@/core/useOneAtATime';
import { runAccountDeletedTasks } from '@/features/account/session/signOutTasks';
import { askToDiscardRecording, hasUnsavedRecording } from '@/features/account/session/unsavedRecordings';
import { useAuth } from '@/features/account/session/useAuth';
import { showAlert } from '@/platform/view/alert';
import { authClient } from '@/service/auth/authClient';
import { Pressable } from '@/ui/controls/Pressable';
import { Dialog } from '@/ui/dialogs/Dialog';
import { DialogText } from '@/ui/dialogs/DialogText';
import { Spinner } from '@/ui/feedback/Spinner';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

const DIALOG = 'account.delete_account_link_dialog';
const REFUSED = msg(
  'Deletion could not be confirmed. Make sure you are signed in to the correct account and request a new confirmation email.',
);
const FAILED = msg('Failed to delete account. Please try again later.');

/** Answers what went wrong, or nothing when the account is gone. */
function requestDeletion(token: string) {
  return authClient.deleteUser({ token }).then(
    ({ error }) => (error ? REFUSED : undefined),
    () => FAILED,
  );
}

export function AccountDeletionConfirmationDialog({ token, onClose }: { token: string; onClose: () => void }) {
  const styles = useStyles();
  const { dangerText } = useThemeColors();
  const translate = useTranslate();
  const { isLoading, signOut } = useAuth();
  // The service's session, not the cached user: it decides whose account the token is tried on.
  const { data: session, isPending } = authClient.useSession();
  const [isWaitingForSignIn, setIsWaitingForSignIn] = useState(false);
  const [failure, setFailure] = useState<MessageKey>();

  const deletion = useOneAtATime(async (userId: string) => {
    setFailure(undefined);
    const outcome = await requestDeletion(token);
    if (outcome) return setFailure(outcome);

    onClose();
    showAlert(
      translate('Account deleted'),
      translate('Your account has been permanently deleted and cannot be restored.'),
    );
    await signOut();
    await runAccountDeletedTasks(userId);
  });

  /** The account's lectures go with it, and one that is no study set yet is on this device alone. */
  async function deleteFor(userId: string) {
    const start = () => deletion.start(userId);
    if (await hasUnsavedRecording(userId)) askToDiscardRecording(start);
    else await start();
  }

  const account = session?.user;
  const isDisabled = deletion.isRunning || isPending || isLoading;

  function confirm() {
    if (!token) return onClose();
    if (account) return void deleteFor(account.id);
    setIsWaitingForSignIn(true);
    rootNavigationRef.navigate('SignIn');
  }

  const { title, message, action } = describe(translate, token, account?.email);

  return (
    <Dialog
      analyticsId={DIALOG}
      accessibilityLabel={title}
      isVisible={!isWaitingForSignIn || !!account}
      onClose={onClose}
      hideCloseButton={deletion.isRunning}
      disableBackgroundClose={deletion.isRunning}
      renderContent={() => <DialogText title={title} text={failure ? translate(failure) : message} />}
      renderNextButton={() => (
        <Pressable
          ph-label={`${DIALOG}.confirm_button`}
          disabled={isDisabled}
          aria-busy={isDisabled}
          onPress={confirm}
          style={[styles.button, styles.confirm, isDisabled && styles.disabled]}
        >
          {isDisabled && <Spinner size={ICON_SIZE.control} color={dangerText} />}
          {!isDisabled && !!token && account && (
            <KestovaIcon name="trash" size={ICON_SIZE.control} color={dangerText} />
          )}
          <Text style={[styles.label, styles.confirmLabel]}>{action}</Text>
        </Pressable>
      )}
      renderBackButton={() => (
        <Pressable
          ph-label={`${DIALOG}.cancel_button`}
          disabled={isDisabled}
          onPress={onClose}
          style={[styles.button, styles.cancel, isDisabled && styles.disabled]}
        >
          <Text style={styles.label}>{translate('Cancel')}</Text>
        </Pressable>
      )}
    />
  );
}

function describe(translate: Translate, token: string, email: string | undefined) {
  if (!token) {
    return {
      title: translate('Invalid deletion link'),
      message: translate('Request a new confirmation email from your account settings.'),
      action: translate('Continue'),
    };
  }
  const title = translate('Confirm account deletion');
  if (email === undefined) {
    return {
      title,
      message: translate('Sign in to the account you want to delete, then confirm permanent deletion.'),
      action: translate('Sign in'),
    };
  }
  return {
    title,
    message: translate(
      'Permanently delete the account for {email}? Your study materials will be deleted and cannot be restored.',
      { email },
    ),
    action: translate('Permanently delete account'),
  };
}

const useStyles = themedStyles((colors) => ({
  button: {
    minHeight: 48,
    paddingHorizontal: SPACE.lg,
    paddingVertical: SPACE.sm,
    borderRadius: RADIUS.pill,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACE.sm,
  },
  confirm: { backgroundColor: '#FF3B3010' },
  cancel: { flexGrow: 1 },
  disabled: { opacity: 0.5 },
  label: { flexShrink: 1, fontSize: FONT_SIZE.control, fontWeight: '600', textAlign: 'center', color: colors.fg },
  confirmLabel: { color: colors.dangerText },
}));
