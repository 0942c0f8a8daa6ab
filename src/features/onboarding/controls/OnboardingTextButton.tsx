import { StyleSheet, Text } from 'react-native';
import { useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import type { ControlAttributes } from '@/platform/view/controlAttributes.types';
import { Pressable } from '@/ui/controls/Pressable';
import type { ThemeColors } from '@/ui/theme/palette';

/** How far the touch area reaches out. It is a margin, since a browser knows no hit slop. */
const REACH = 8;

type Props = ControlAttributes & { label: string; onPress: () => void };

/** The quiet way on, under the main button. */
export function OnboardingTextButton({ label, onPress, ...attributes }: Props) {
  const styles = useTabletStyles(describeStyles);

  return (
    <Pressable {...attributes} onPress={() => onPress()} style={styles.button}>
      <Text style={styles.label}>{label}</Text>
    </Pressable>
  );
}

function describeStyles(s: SizeFunction, colors: ThemeColors) {
  return StyleSheet.create({
    button: { margin: -REACH, padding: REACH + s(4), borderRadius: s(18) },
    label: { fontSize: s(16), lineHeight: s(20), fontWeight: '700', textAlign: 'center', color: colors.fgMuted },
  });
}
