import { use, type ReactNode } from 'react';
import { ScrollView, View, type StyleProp, type ViewStyle } from 'react-native';
import { analyticsLabel } from '@/core/analytics/analyticsLabel';
import { trackDialogDismissed } from '@/core/analytics/events';
import { useTranslate } from '@/core/localisation/useTranslate';
import { PressInButton } from '@/ui/controls/PressInButton';
import { RecordingActiveContext } from '@/ui/dialogs/recordingActivity';
import { SpringDialog, type SpringDialogProps } from '@/ui/dialogs/SpringDialog';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';
import { MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';
import { DialogToast } from '@/ui/toasts/DialogToast';
import type { ToastOptions } from '@/ui/toasts/toastOptions';

export type DialogProps = Pick<SpringDialogProps, 'opensKeyboard' | 'analyticsId' | 'accessibilityLabel'> & {
  isVisible: boolean;
  onClose: () => void;
  /** Replaces `onClose` while a lecture is being recorded. */
  onMinimize?: () => void;
  /** What the corner button does, instead of closing or minimising. */
  onForceClose?: () => void;
  renderContent: () => ReactNode;
  renderNextButton?: () => ReactNode;
  renderBackButton?: () => ReactNode;
  renderSkipButton?: () => ReactNode;
  /** Back and next in one row, instead of next above back and skip. */
  useHorizontalButtons?: boolean;
  /** Neither a tap outside nor the system's back request closes the dialog. */
  disableBackgroundClose?: boolean;
  hideCloseButton?: boolean;
  customModalStyle?: StyleProp<ViewStyle>;
  customCloseButtonStyle?: StyleProp<ViewStyle>;
  /** Keep it in state: each new record is a new toast. */
  toast?: ToastOptions | null;
  onToastDismissed?: () => void;
};

/** The standard dialog: a corner button, the caller's body, a button area and a toast layer of its own. */
export function Dialog({
  isVisible,
  onClose,
  onMinimize,
  onForceClose,
  renderContent,
  renderNextButton,
  renderBackButton,
  renderSkipButton,
  useHorizontalButtons: isRow = false,
  disableBackgroundClose = false,
  hideCloseButton = false,
  customModalStyle,
  customCloseButtonStyle,
  toast,
  onToastDismissed,
  opensKeyboard,
  analyticsId,
  accessibilityLabel,
}: DialogProps) {
  const styles = useStyles();
  const colors = useThemeColors();
  const translate = useTranslate();
  const isRecording = use(RecordingActiveContext);
  const minimize = isRecording ? onMinimize : undefined;
  const close = minimize ?? onClose;

  function pressCornerButton() {
    trackDialogDismissed(analyticsId, minimize && !onForceClose ? 'minimize' : 'close_button');
    (onForceClose ?? close)();
  }

  return (
    <SpringDialog
      visible={isVisible}
      onClose={close}
      dismissible={!disableBackgroundClose}
      overlay={<DialogToast toast={toast} onDismissed={() => onToastDismissed?.()} />}
      cardStyle={[styles.card, customModalStyle]}
      opensKeyboard={opensKeyboard}
      analyticsId={analyticsId}
      accessibilityLabel={accessibilityLabel}
    >
      {!hideCloseButton && (
        <View style={[styles.corner, customCloseButtonStyle]}>
          <PressInButton
            ph-label={analyticsLabel(analyticsId, isRecording ? 'minimize_button' : 'close_button')}
            aria-label={translate('Close')}
            onPress={pressCornerButton}
            style={styles.cornerTarget}
          >
            <KestovaIcon
              name={isRecording ? 'minimize-arrows' : 'close'}
              size={ICON_SIZE.control}
              color={colors.dark}
            />
          </PressInButton>
        </View>
      )}
      {isVisible && (
        <ScrollView keyboardShouldPersistTaps="handled" style={styles.scroller} contentContainerStyle={styles.body}>
          {renderContent()}
          <ButtonArea
            isRow={isRow}
            next={renderNextButton?.()}
            back={renderBackButton?.()}
            skip={renderSkipButton?.()}
          />
        </ScrollView>
      )}
    </SpringDialog>
  );
}

type ButtonAreaProps = { isRow: boolean; next: ReactNode; back: ReactNode; skip: ReactNode };

function ButtonArea({ isRow, next, back, skip }: ButtonAreaProps) {
  const styles = useStyles();

  if (isRow) {
    return (
      <View style={[styles.row, styles.onlyRow, !back && styles.centred]}>
        {back}
        {next}
      </View>
    );
  }
  return (
    <>
      {next && <View style={styles.nextBlock}>{next}</View>}
      <View style={[styles.row, !back && styles.atEnd]}>
        {back}
        {skip}
      </View>
    </>
  );
}

const useStyles = themedStyles((colors) => ({
  card: { padding: SPACE.xl, maxWidth: 420 },
  corner: {
    position: 'absolute',
    top: SPACE.xl,
    end: SPACE.xl,
    zIndex: 1,
    width: 32,
    height: 32,
    borderRadius: RADIUS.pill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surfaceCard,
  },
  cornerTarget: {
    width: MIN_TOUCH_SIZE,
    height: MIN_TOUCH_SIZE,
    borderRadius: RADIUS.pill,
    alignItems: 'center',
    justifyContent: 'center',
    opacity: 0.8,
    outlineOffset: -2,
  },
  // The body scrolls when large text outgrows the screen. The slack keeps focus rings from being clipped.
  scroller: { margin: -SPACE.xs },
  body: { flexGrow: 1, padding: SPACE.xs },
  nextBlock: { marginTop: SPACE.md, marginBottom: SPACE.sm },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', gap: SPACE.sm },
  onlyRow: { marginVertical: 6 },
  centred: { justifyContent: 'center' },
  atEnd: { justifyContent: 'flex-end' },
}));
