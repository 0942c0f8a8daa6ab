import { Text, type TextProps } from 'react-native';
import type { DerivedValue } from 'react-native-reanimated';
import { SCENE_COLORS } from '@/features/onboarding/scene/sceneColors';
import { useThemeColors } from '@/ui/theme/useTheme';

export const ACCENT = SCENE_COLORS.flame.fill;
export const BORDER_WIDTH = 1.5;

export type PreviewProps = {
  /** Runs from 0 to 1 while the card lies in front. */
  local: DerivedValue<number>;
  /** The whole deck's loop. */
  clock: DerivedValue<number>;
};

/** The deck is a picture of fixed size, so its words don't follow the system's text size. */
export function DeckText({ style, ...props }: TextProps) {
  const { fg } = useThemeColors();
  return <Text allowFontScaling={false} {...props} style={[{ color: fg }, style]} />;
}
