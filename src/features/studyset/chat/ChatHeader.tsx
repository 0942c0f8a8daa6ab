import { StyleSheet, Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { ConversationState } from '@/features/studyset/chat/conversation/conversation';
import { showAlert } from '@/platform/view/alert';
import { IconButton } from '@/ui/controls/IconButton';
import { Spinner } from '@/ui/feedback/Spinner';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { textAlignStart } from '@/ui/layout/direction';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, SPACE } from '@/ui/theme/tokens';

type Props = {
  studySetName: string;
  hasMessages: boolean;
  status: ConversationState['activity']['status'];
  onReset: () => unknown;
  onClose: () => void;
};

export function ChatHeader({ studySetName, hasMessages, status, onReset, onClose }: Props) {
  const styles = useStyles();
  const translate = useTranslate();

  function confirmReset() {
    void impactAsync(ImpactFeedbackStyle.Light);
    showAlert(translate('Reset chat?'), translate('This will permanently delete all messages in this chat.'), [
      { text: translate('Cancel'), style: 'cancel' },
      { text: translate('Reset'), style: 'destructive', onPress: onReset },
    ]);
  }

  return (
    <View style={styles.header}>
      <View style={styles.titles}>
        <Text role="heading" numberOfLines={1} style={styles.title}>
          {translate('Chat')}
        </Text>
        {!!studySetName && (
          <Text numberOfLines={1} style={styles.subtitle}>
            {studySetName}
          </Text>
        )}
      </View>
      {hasMessages && (
        <IconButton
          ph-label="tutor.chat_sheet.reset_button"
          aria-label={translate('Reset chat')}
          aria-busy={status === 'resetting'}
          disabled={status !== 'idle'}
          onPress={confirmReset}
        >
          {status === 'resetting' ? (
            <Spinner size={ICON_SIZE.control} thickness={2} />
          ) : (
            <KestovaIcon name="reset-loop" size={ICON_SIZE.control} />
          )}
        </IconButton>
      )}
      <IconButton ph-label="tutor.chat_sheet.close_button" aria-label={translate('Close')} onPress={onClose}>
        <KestovaIcon name="close" size={ICON_SIZE.control} />
      </IconButton>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingStart: SPACE.lg,
    paddingEnd: SPACE.sm,
    paddingVertical: SPACE.sm,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.line,
  },
  titles: { flex: 1, paddingEnd: SPACE.sm },
  title: { fontSize: FONT_SIZE.title, fontWeight: '700', color: colors.fg, textAlign: textAlignStart },
  subtitle: { fontSize: FONT_SIZE.footnote, color: colors.fgMuted, textAlign: textAlignStart },
}));
