import { Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { ControlAttributes } from '@/platform/view/controlAttributes.types';
import { Pressable } from '@/ui/controls/Pressable';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

type Props = ControlAttributes & { onPress: () => void; disabled?: boolean };

export function AddStudyMethodsButton(props: Props) {
  const styles = useStyles();
  const colors = useThemeColors();
  const translate = useTranslate();

  return (
    <Pressable {...props} style={[styles.target, props.disabled && styles.inert]}>
      {({ pressed }) => (
        <View style={[styles.pill, pressed && styles.pressed]}>
          <KestovaIcon name="add" size={ICON_SIZE.inline} color={colors.fgMuted} />
          <Text numberOfLines={1} style={styles.label}>
            {translate('Add study methods')}
          </Text>
        </View>
      )}
    </Pressable>
  );
}

const useStyles = themedStyles((colors) => ({
  target: { flexShrink: 1, minHeight: MIN_TOUCH_SIZE, justifyContent: 'center', borderRadius: RADIUS.pill },
  inert: { pointerEvents: 'none' },
  pill: {
    minHeight: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingStart: 10,
    paddingEnd: SPACE.md,
    borderRadius: RADIUS.pill,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.lineStrong,
    pointerEvents: 'none',
  },
  pressed: { backgroundColor: colors.surfaceSunken },
  label: { flexShrink: 1, fontSize: FONT_SIZE.footnote, fontWeight: '600', color: colors.fgMuted },
}));
