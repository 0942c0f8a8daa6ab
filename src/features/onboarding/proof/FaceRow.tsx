import { StyleSheet, View } from 'react-native';
import { useTabletSize } from '@/features/onboarding/controls/useTabletSize';
import { Picture } from '@/platform/media/Picture';
import { RADIUS } from '@/ui/theme/tokens';

type Props = { faces: readonly number[]; size: number; ringColor: string };

/** Round pictures, each over the last third of the one before. `size` is the phone's. */
export function FaceRow({ faces, size, ringColor }: Props) {
  const side = useTabletSize()(size);
  const ring = { width: side, height: side, backgroundColor: ringColor };

  return (
    <View aria-hidden accessibilityIgnoresInvertColors style={styles.row}>
      {faces.map((face, index) => (
        <View key={index} style={[styles.ring, ring, index > 0 && { marginStart: -side / 3 }]}>
          <Picture source={face} style={styles.face} />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  ring: { padding: 2, borderRadius: RADIUS.pill },
  face: { flex: 1, borderRadius: RADIUS.pill },
});
