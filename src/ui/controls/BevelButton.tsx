import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import type { ControlAttributes } from '@/platform/view/controlAttributes.types';
import { LoadingButtonContent } from '@/ui/controls/LoadingButtonContent';
import { Pressable } from '@/ui/controls/Pressable';
import type { IconName } from '@/ui/icons/iconMap';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { FILLS, ON_FILL } from '@/ui/theme/palette';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

const BEVEL = 3;

export type BevelButtonProps = ControlAttributes & {
  label: string;
  onPress: () => void;
  variant?: keyof typeof FILLS;
  icon?: IconName;
  disabled?: boolean;
  isLoading?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** The standard pill button: a face that sinks onto its shade while pressed. */
export function BevelButton({
  label,
  onPress,
  variant = 'brand',
  icon,
  disabled = false,
  isLoading = false,
  style,
  ...attributes
}: BevelButtonProps) {
  const { face, shade } = FILLS[variant];

  return (
    <Pressable
      {...attributes}
      disabled={disabled}
      aria-busy={isLoading}
      // Busy is not disabled: a disabled button would drop the keyboard's focus.
      onPress={isLoading ? undefined : () => onPress()}
      style={[styles.shape, disabled && styles.disabled, style]}
    >
      {({ pressed }) => (
        <>
          <View style={[styles.shade, { backgroundColor: shade }]} />
          <View style={[styles.face, { backgroundColor: face }, pressed && !isLoading && styles.sunken]}>
            <LoadingButtonContent isLoading={isLoading} color={ON_FILL}>
              <View style={styles.content}>
                {icon && <KestovaIcon name={icon} size={ICON_SIZE.control} tone="on-color" color={ON_FILL} />}
                <Text numberOfLines={2} style={styles.label}>
                  {label}
                </Text>
              </View>
            </LoadingButtonContent>
          </View>
        </>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  shape: { maxWidth: '100%', borderRadius: RADIUS.pill, paddingBottom: BEVEL },
  disabled: { opacity: 0.5 },
  shade: { position: 'absolute', top: BEVEL, bottom: 0, start: 0, end: 0, borderRadius: RADIUS.pill },
  face: {
    minHeight: 48,
    paddingVertical: SPACE.xs,
    paddingHorizontal: SPACE.xxl,
    borderRadius: RADIUS.pill,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  sunken: { transform: [{ translateY: BEVEL }] },
  content: { flexDirection: 'row', alignItems: 'center', gap: SPACE.sm },
  label: { flexShrink: 1, fontSize: FONT_SIZE.control, fontWeight: '600', textAlign: 'center', color: ON_FILL },
});
