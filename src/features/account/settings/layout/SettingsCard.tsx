import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SpringPressable } from '@/features/account/settings/layout/SpringPressable';
import { useCardStyles } from '@/features/account/settings/layout/useCardStyles';
import { ChevronForward } from '@/ui/icons/directional';
import type { IconName } from '@/ui/icons/iconMap';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

type Props = {
  icon?: IconName;
  /** Drawn instead of `icon`. */
  iconComponent?: ReactNode;
  title: string;
  subtitle?: string;
  /** Takes the chevron's place. */
  rightContent?: ReactNode;
  /** `rightContent` is a control that does what `onPress` does. It alone meets the keyboard and screen readers. */
  holdsControl?: boolean;
  showChevron?: boolean;
  firstItem?: boolean;
  disabled?: boolean;
  onPress?: () => void;
  'ph-label'?: string;
};

const TOUCH_ONLY = { role: undefined, accessible: false, tabIndex: -1 } as const;

export function SettingsCard({
  icon,
  iconComponent,
  title,
  subtitle,
  rightContent,
  holdsControl = false,
  showChevron = true,
  firstItem = false,
  disabled = false,
  onPress,
  'ph-label': label,
}: Props) {
  const card = useCardStyles();
  const colors = useThemeColors();
  const isValueRow = !!rightContent && !subtitle;
  const surface = [card.card, card.raised];

  const content = (
    <>
      <View aria-hidden style={card.iconBox}>
        {iconComponent ?? (icon && <KestovaIcon name={icon} size={ICON_SIZE.row} />)}
      </View>
      <View style={[card.texts, isValueRow && styles.valueRow]}>
        <Text style={card.title}>{title}</Text>
        {!!subtitle && <Text style={card.detail}>{subtitle}</Text>}
        {isValueRow && <View style={styles.value}>{rightContent}</View>}
      </View>
      {!isValueRow && rightContent}
      {!rightContent && showChevron && <ChevronForward size={ICON_SIZE.small} color={colors.grey3} />}
    </>
  );

  return (
    <View style={firstItem && styles.first}>
      {onPress ? (
        <SpringPressable
          ph-label={label}
          {...(holdsControl && TOUCH_ONLY)}
          disabled={disabled}
          onPress={onPress}
          style={surface}
        >
          {content}
        </SpringPressable>
      ) : (
        <View style={surface}>{content}</View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  first: { marginTop: 10 },
  // Large text leaves no room for the value beside the title. It then goes below.
  valueRow: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: SPACE.md },
  value: { flexGrow: 1, flexShrink: 1 },
});
