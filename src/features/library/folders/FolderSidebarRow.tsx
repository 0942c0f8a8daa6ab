import { useState, type ReactNode } from 'react';
import { Text, View } from 'react-native';
import { currentChoiceProps } from '@/platform/view/currentChoice';
import { Pressable } from '@/ui/controls/Pressable';
import { textAlignStart } from '@/ui/layout/direction';
import { withAlpha } from '@/ui/theme/color';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

type FolderSidebarRowProps = {
  'ph-label': string;
  icon: ReactNode;
  title: string;
  studySetCount: number;
  isSelected: boolean;
  /** Tints the row while it is selected. */
  accentColor?: string;
  onPress: () => void;
  actions?: ReactNode;
};

export function FolderSidebarRow({
  'ph-label': analyticsLabel,
  icon,
  title,
  studySetCount,
  isSelected,
  accentColor,
  onPress,
  actions,
}: FolderSidebarRowProps) {
  const styles = useStyles();
  const [isPressed, setIsPressed] = useState(false);
  const tint = isSelected && !!accentColor && { backgroundColor: withAlpha(accentColor, 0.12) };

  return (
    <View style={[styles.row, (isSelected || isPressed) && styles.sunken, tint]}>
      <Pressable
        ph-label={analyticsLabel}
        {...currentChoiceProps(isSelected)}
        onPress={onPress}
        onPressIn={() => setIsPressed(true)}
        onPressOut={() => setIsPressed(false)}
        style={[styles.choice, !actions && styles.withoutActions]}
      >
        {icon}
        <Text numberOfLines={1} style={[styles.title, isSelected && styles.selectedTitle]}>
          {title}
        </Text>
        <Text style={styles.count}>{studySetCount}</Text>
      </Pressable>
      {actions}
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  row: { minHeight: MIN_TOUCH_SIZE, flexDirection: 'row', borderRadius: RADIUS.md },
  sunken: { backgroundColor: colors.surfaceSunken },
  choice: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.md,
    paddingStart: SPACE.md,
    paddingEnd: SPACE.xs,
    borderRadius: RADIUS.md,
    outlineOffset: -2,
  },
  withoutActions: { paddingEnd: SPACE.lg },
  title: { flex: 1, fontSize: FONT_SIZE.body, textAlign: textAlignStart, fontWeight: '500', color: colors.fg },
  selectedTitle: { fontWeight: '700' },
  count: { fontSize: FONT_SIZE.label, fontVariant: ['tabular-nums'], color: colors.fgMuted },
}));
