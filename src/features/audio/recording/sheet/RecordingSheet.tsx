import { useEffect } from 'react';
import { Text, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { formatPercent } from '@/core/localisation/numbers';
import { useLocale, useTranslate } from '@/core/localisation/useTranslate';
import { hasUsableSession } from '@/features/audio/recording/engine/storedAudioUrl';
import { useRecording } from '@/features/audio/recording/RecordingProvider';
import { AudioInput, type AudioInputProps } from '@/features/audio/recording/sheet/AudioInput';
import { Picture } from '@/platform/media/Picture';
import { NativeSheet } from '@/ui/sheets/NativeSheet';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import textLogo from '@assets/kestova-branding/text_logo_orange.png';

export type RecordingSheetProps = Omit<AudioInputProps, 'isConfirming'> & {
  isVisible: boolean;
  /** The user dismissed the sheet. A recording goes on. */
  onClose: () => void;
  /** The caller waits for the service's copy, or uploads the file whole. */
  isUploading: boolean;
  /** Of a whole upload, in percent. */
  uploadProgress: number;
  isCreating: boolean;
};

export function RecordingSheet({
  isVisible,
  onClose,
  isUploading,
  uploadProgress,
  isCreating,
  ...input
}: RecordingSheetProps) {
  const translate = useTranslate();
  const styles = useStyles();
  const isStopping = useRecording((recording) => recording.isStopping);
  const hasSession = useRecording(({ persistence }) => hasUsableSession(persistence));

  return (
    <NativeSheet visible={isVisible} onDismiss={onClose} dismissible={!isStopping} surface="solid">
      <View style={styles.sheet}>
        <Text role="heading" style={styles.spokenTitle}>
          {translate('Record your audio')}
        </Text>
        <Picture source={textLogo} contentFit="contain" style={styles.logo} />
        <View style={styles.body}>
          {isUploading && !hasSession ? (
            <UploadProgress percent={uploadProgress} />
          ) : (
            <AudioInput {...input} isConfirming={isCreating || isUploading} />
          )}
        </View>
      </View>
    </NativeSheet>
  );
}

function UploadProgress({ percent }: { percent: number }) {
  const translate = useTranslate();
  const locale = useLocale();
  const styles = useStyles();
  const filled = useSharedValue(0);
  useEffect(() => filled.set(withTiming(percent, { duration: 300 })), [filled, percent]);
  const fill = useAnimatedStyle(() => ({ width: `${filled.get()}%` }));

  return (
    <View role="progressbar" aria-label={translate('Your recording')} aria-valuenow={percent} style={styles.upload}>
      <View style={styles.track}>
        <Animated.View style={[styles.fill, fill]} />
      </View>
      <Text style={styles.percent}>{formatPercent(percent, locale)}</Text>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  sheet: { minHeight: 340, paddingTop: SPACE.xxxl, paddingBottom: SPACE.xxl },
  spokenTitle: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', color: 'transparent' },
  logo: { width: 110, height: 40, alignSelf: 'center' },
  body: { flexGrow: 1, justifyContent: 'center' },
  upload: { gap: SPACE.lg, marginHorizontal: SPACE.xxxl },
  track: { height: 6, borderRadius: RADIUS.pill, overflow: 'hidden', backgroundColor: colors.grey1 },
  fill: { height: '100%', backgroundColor: colors.primary },
  percent: {
    textAlign: 'center',
    fontSize: FONT_SIZE.display,
    fontWeight: '700',
    fontVariant: ['tabular-nums'],
    color: colors.primary,
  },
}));
