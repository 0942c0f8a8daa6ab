import { StyleSheet, Text } from 'react-native';
import { useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import type { ControlAttributes } from '@/platform/view/controlAttributes.types';
import { PressableScale } from '@/ui/controls/PressableScale';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ON_FILL } from '@/ui/theme/palette';

type Props = ControlAttributes & {
  label: string;
  onPress: () => void;
  color: string;
  shade: string;
  disabled?: boolean;
};

/** The big main button of every onboarding footer. */
export function OnboardingButton({ label, onPress, color, shade, disabled = false, ...attributes }: Props) {
  const styles = useTabletStyles(describeStyles);

  return (
    <PressableScale
      {...attributes}
      disabled={disabled}
      onPress={() => {
        void impactAsync(ImpactFeedbackStyle.Medium);
        onPress();
      }}
      targetStyle={styles.corners}
      style={[
        styles.corners,
        styles.button,
        { backgroundColor: color, borderColor: shade },
        disabled && styles.disabled,
      ]}
    >
      <Text style={styles.label}>{label}</Text>
    </PressableScale>
  );
}

function describeStyles(s: SizeFunction) {
  return StyleSheet.create({
    corners: { borderRadius: s(18) },
    button: {
      minHeight: s(56),
      justifyContent: 'center',
      paddingHorizontal: s(20),
      paddingVertical: s(4),
      borderBottomWidth: s(4),
    },
    disabled: { opacity: 0.45 },
    label: { fontSize: s(18), fontWeight: '700', textAlign: 'center', color: ON_FILL },
  });
}
