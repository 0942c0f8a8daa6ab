import { useState } from 'react';
import { Text, View } from 'react-native';
import { msg } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useDeletionEmail } from '@/features/account/settings/deleteAccount/useDeletionEmail';
import { SettingsPage } from '@/features/account/settings/layout/SettingsPage';
import { SpringPressable } from '@/features/account/settings/layout/SpringPressable';
import { useCardStyles } from '@/features/account/settings/layout/useCardStyles';
import { Pressable } from '@/ui/controls/Pressable';
import { Dialog } from '@/ui/dialogs/Dialog';
import { DialogText } from '@/ui/dialogs/DialogText';
import { Spinner } from '@/ui/feedback/Spinner';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { withAlpha } from '@/ui/theme/color';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

const DANGER_RED = '#FF3B30';

const CONSEQUENCES = [
  msg('Permanently delete your study sets, notes, solves, and chat history'),
  msg('Remove your personal information and sign you out everywhere'),
];
const BEFORE_SENDING = msg(
  'We will email you a confirmation link. Your account stays active until you confirm permanent deletion.',
);
const AFTER_SENDING = msg('Check your email to confirm account deletion. Your account is still active.');

/** Only asks for a mail: the link in it, and a confirmation there, delete the account. */
export function DeleteAccountScreen() {
  const styles = useStyles();
  const card = useCardStyles();
  const translate = useTranslate();
  const [isDialogVisible, setIsDialogVisible] = useState(false);
  const email = useDeletionEmail();
  const dialogTitle = translate(email.isSent ? 'Check your inbox' : 'Delete Account');

  return (
    <>
      <SettingsPage title={translate('Delete Account')}>
        <View style={[styles.information, card.raised]}>
          <Text role="heading" aria-level={2} style={styles.heading}>
            {translate('Deleting your account will:')}
          </Text>
          {CONSEQUENCES.map((consequence) => (
            <View key={consequence} style={styles.consequence}>
              <KestovaIcon name="incorrect" size={ICON_SIZE.control} />
              <Text style={styles.consequenceText}>{translate(consequence)}</Text>
            </View>
          ))}
          <Text style={styles.note}>{translate(BEFORE_SENDING)}</Text>
        </View>
        <SpringPressable
          ph-label="settings.delete_account.delete_button"
          onPress={() => setIsDialogVisible(true)}
          style={styles.button}
        >
          <KestovaIcon name="trash" size={ICON_SIZE.small} />
          <Text style={styles.buttonText}>{translate('Delete Account')}</Text>
        </SpringPressable>
      </SettingsPage>

      <Dialog
        analyticsId="settings.delete_account_dialog"
        accessibilityLabel={dialogTitle}
        isVisible={isDialogVisible}
        onClose={() => setIsDialogVisible(false)}
        renderContent={() => (
          <DialogText title={dialogTitle} text={translate(email.isSent ? AFTER_SENDING : BEFORE_SENDING)} />
        )}
        renderNextButton={() => <SendButton {...email} />}
      />
    </>
  );
}

function SendButton({ isBusy, isSent, secondsLeft, sendDeletionEmail }: ReturnType<typeof useDeletionEmail>) {
  const styles = useStyles();
  const translate = useTranslate();
  const isDisabled = isBusy || secondsLeft > 0;

  return (
    <Pressable
      ph-label="settings.delete_account_dialog.send_email_button"
      disabled={isDisabled}
      aria-busy={isBusy}
      onPress={() => void sendDeletionEmail()}
      style={[styles.button, isDisabled && styles.disabled]}
    >
      {isBusy ? (
        <Spinner size={ICON_SIZE.small} color={DANGER_RED} />
      ) : (
        <KestovaIcon name="contact" size={ICON_SIZE.small} />
      )}
      <Text style={styles.buttonText}>
        {secondsLeft > 0
          ? translate('Resend in {seconds}s', { seconds: String(secondsLeft) })
          : translate(isSent ? 'Resend email' : 'Send confirmation email')}
      </Text>
    </Pressable>
  );
}

const useStyles = themedStyles((colors) => ({
  information: {
    gap: SPACE.lg,
    marginVertical: 10,
    padding: SPACE.xl,
    borderRadius: RADIUS.lg,
    backgroundColor: colors.light,
  },
  heading: { fontSize: FONT_SIZE.heading, fontWeight: '700', color: colors.fg },
  consequence: { flexDirection: 'row', alignItems: 'center', gap: SPACE.md },
  consequenceText: { flex: 1, fontSize: FONT_SIZE.body, lineHeight: 21, color: colors.fg },
  note: {
    paddingTop: SPACE.lg,
    borderTopWidth: 1,
    borderTopColor: colors.line,
    fontSize: FONT_SIZE.label,
    lineHeight: 20,
    color: colors.fgMuted,
  },
  button: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACE.sm,
    paddingHorizontal: SPACE.lg,
    paddingVertical: SPACE.sm,
    borderRadius: RADIUS.lg,
    backgroundColor: withAlpha(DANGER_RED, 0.1),
  },
  // The pure red is too faint to read on its own tint.
  buttonText: {
    flexShrink: 1,
    fontSize: FONT_SIZE.control,
    fontWeight: '600',
    fontVariant: ['tabular-nums'],
    textAlign: 'center',
    color: colors.dangerText,
  },
  disabled: { opacity: 0.5 },
}));
