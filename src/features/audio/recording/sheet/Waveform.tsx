import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { getMeteringLevel } from '@/features/audio/recording/engine/ticker';
import { BAR_COUNT, barLook, normalizeMetering } from '@/features/audio/recording/sheet/recorderRules';
import { themedStyles } from '@/ui/theme/themedStyles';
import { RADIUS } from '@/ui/theme/tokens';

const SAMPLE_MS = 150;
const SILENCE = Array.from({ length: BAR_COUNT }, () => 0);

/** The last ten seconds of loudness, the newest at the end. */
export function Waveform({ isSampling }: { isSampling: boolean }) {
  const styles = useStyles();
  const [levels, setLevels] = useState(SILENCE);

  useEffect(() => {
    if (!isSampling) return;
    const timer = setInterval(() => {
      const level = normalizeMetering(getMeteringLevel());
      setLevels((earlier) => [...earlier.slice(1), level]);
    }, SAMPLE_MS);
    return () => clearInterval(timer);
  }, [isSampling]);

  return (
    <View aria-hidden testID="recording.waveform" style={styles.row}>
      {levels.map((level, index) => (
        <View key={index} style={[styles.bar, barLook(level, index)]} />
      ))}
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  row: { height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly' },
  bar: { width: 3, borderRadius: RADIUS.pill, backgroundColor: colors.grey3 },
}));
