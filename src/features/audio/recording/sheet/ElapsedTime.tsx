import { Text } from 'react-native';
import { formatTime } from '@/core/clockTime';
import { useRecording } from '@/features/audio/recording/RecordingProvider';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE } from '@/ui/theme/tokens';

export function ElapsedTime() {
  const styles = useStyles();
  const seconds = useRecording(({ recordingState }) => recordingState?.duration ?? 0);
  return (
    <Text role="timer" style={styles.time}>
      {formatTime(seconds)}
    </Text>
  );
}

const useStyles = themedStyles((colors) => ({
  time: { fontSize: FONT_SIZE.lead, fontWeight: '600', fontVariant: ['tabular-nums'], color: colors.fg },
}));
