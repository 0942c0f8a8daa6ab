import type { ComponentProps, ReactNode } from 'react';
import { Text } from 'react-native';
import { PressableScale } from '@/ui/controls/PressableScale';
import { Spinner } from '@/ui/feedback/Spinner';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { FILLS, ON_FILL } from '@/ui/theme/palette';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

type Props = Omit<ComponentProps<typeof PressableScale>, 'children' | 'style' | 'targetStyle'> & {
  label: string;
  variant?: 'filled' | 'outlined';
  icon?: ReactNode;
  /** Shows a spinner and ignores presses. Unlike a disabled button it keeps the keyboard's focus. */
  isBusy?: boolean;
};

/** A button of the bar below a question. */
export function BarButton({ label, variant = 'filled', icon, isBusy = false, onPress, ...props }: Props) {
  const styles = useStyles();
  const isFilled = variant === 'filled';
  const dimmed = isFilled ? styles.dimmedFill : styles.dimmedOutline;

  return (
    <PressableScale
      {...props}
      aria-busy={isBusy}
      onPress={isBusy ? () => {} : onPress}
      targetStyle={[styles.target, (isBusy || props.disabled) && dimmed]}
      style={[styles.face, styles[variant]]}
    >
      {isBusy ? <Spinner size={ICON_SIZE.small} thickness={2} color={isFilled ? ON_FILL : undefined} /> : icon}
      <Text style={[styles.label, isFilled && styles.onFill]}>{label}</Text>
    </PressableScale>
  );
}

const useStyles = themedStyles((colors) => ({
  target: { borderRadius: RADIUS.md },
  dimmedFill: { opacity: 0.5 },
  dimmedOutline: { opacity: 0.7 },
  face: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACE.sm,
    paddingHorizontal: SPACE.lg,
    paddingVertical: SPACE.sm,
    borderRadius: RADIUS.md,
  },
  filled: { minHeight: 55, backgroundColor: FILLS.action.face },
  outlined: { minHeight: 50, borderWidth: 1.3, borderColor: colors.border, backgroundColor: colors.light },
  label: { flexShrink: 1, fontSize: FONT_SIZE.control, fontWeight: '600', textAlign: 'center', color: colors.fg },
  onFill: { color: ON_FILL },
}));
