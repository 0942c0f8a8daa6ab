import { Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { pauseRecording, resumeRecording, stopRecording } from '@/features/audio/recording/engine/recordingEngine';
import { useRecording } from '@/features/audio/recording/RecordingProvider';
import { isPaused as selectIsPaused } from '@/features/audio/recording/recordingStore';
import { ElapsedTime } from '@/features/audio/recording/sheet/ElapsedTime';
import { PAUSED_COLOR } from '@/features/audio/recording/sheet/recorderRules';
import { ButtonRow, RoundButton } from '@/features/audio/recording/sheet/RoundButton';
import { Waveform } from '@/features/audio/recording/sheet/Waveform';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

export function RunningRecording() {
  const translate = useTranslate();
  const colors = useThemeColors();
  const styles = useStyles();
  const isPaused = useRecording(selectIsPaused);

  return (
    <View style={styles.recorder}>
      <View style={styles.meter}>
        <Waveform isSampling={!isPaused} />
        <View style={styles.statusRow}>
          <View style={[styles.dot, { backgroundColor: isPaused ? PAUSED_COLOR : colors.redDark }]} />
          <Text style={styles.status}>{translate(isPaused ? 'Paused' : 'Recording')}</Text>
          <ElapsedTime />
        </View>
      </View>
      <ButtonRow>
        <RoundButton
          ph-label="library.record_dialog.pause_toggle"
          role="switch"
          aria-label={translate('Recording')}
          aria-checked={!isPaused}
          color={colors.grey1}
          onPress={isPaused ? resumeRecording : pauseRecording}
        >
          <KestovaIcon name={isPaused ? 'play-button' : 'pause-button'} size={ICON_SIZE.control} />
        </RoundButton>
        {/* A second press while the first stop runs gets null for an answer, which is no failure. */}
        <RoundButton
          ph-label="library.record_dialog.stop_button"
          aria-label={translate('Stop')}
          color={colors.redDark}
          onPress={() => void stopRecording()}
        >
          <KestovaIcon name="stop-button" tone="on-color" size={ICON_SIZE.control} />
        </RoundButton>
      </ButtonRow>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  recorder: { gap: SPACE.xxxl },
  meter: { gap: SPACE.md },
  statusRow: { flexDirection: 'row', alignItems: 'center', gap: SPACE.sm, marginHorizontal: SPACE.xl },
  dot: { width: 10, height: 10, borderRadius: RADIUS.pill },
  status: { flex: 1, fontSize: FONT_SIZE.body, fontWeight: '600', color: colors.fgMuted },
}));
