import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { SpringPressable } from '@/features/account/settings/layout/SpringPressable';
import { useCardStyles } from '@/features/account/settings/layout/useCardStyles';
import type { ControlAttributes } from '@/platform/view/controlAttributes.types';
import { SkeletonBar } from '@/ui/feedback/SkeletonBar';
import { ChevronForward } from '@/ui/icons/directional';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { themedStyles } from '@/ui/theme/themedStyles';
import { useThemeColors } from '@/ui/theme/useTheme';

type Props = ControlAttributes & {
  icon: ReactNode;
  title: string;
  subtitle: string;
  /** A placeholder of `loadingWidth` stands in for the subtitle. */
  isLoading?: boolean;
  loadingWidth?: number;
  showChevron?: boolean;
  onPress?: () => void;
};

export function AccountCard({
  icon,
  title,
  subtitle,
  isLoading = false,
  loadingWidth = 88,
  showChevron = true,
  onPress,
  ...attributes
}: Props) {
  const styles = useStyles();
  const card = useCardStyles();
  const colors = useThemeColors();

  return (
    <SpringPressable
      {...attributes}
      role={onPress && 'button'}
      aria-busy={isLoading}
      disabled={!onPress}
      onPress={() => onPress?.()}
      style={card.card}
    >
      <View aria-hidden style={card.iconBox}>
        {icon}
      </View>
      <View style={card.texts}>
        <Text style={card.title}>{title}</Text>
        {isLoading ? (
          <SkeletonBar width={loadingWidth} height={11} style={styles.placeholder} />
        ) : (
          <Text numberOfLines={2} style={card.detail}>
            {subtitle}
          </Text>
        )}
      </View>
      {showChevron && <ChevronForward size={ICON_SIZE.small} color={colors.grey3} />}
    </SpringPressable>
  );
}

const useStyles = themedStyles((colors) => ({
  // As tall as the line it stands for, so that the title doesn't move.
  placeholder: { marginVertical: 3.5, backgroundColor: colors.lineStrong },
}));
