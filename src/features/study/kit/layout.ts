import { Dimensions, useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SPACE } from '@/ui/theme/tokens';

type Size = { width: number; height: number };

const PORTRAIT = { verticalPadding: 16, buttonSize: 48, baseMargin: 16 };
const LANDSCAPE = { verticalPadding: 10, buttonSize: 44, baseMargin: 8 };
const FOOTER_BORDER = 1;

/** From here on cards keep to a column, and a quiz's options stand in two. */
export const WIDE_WINDOW = 768;
const MAX_CARD_WIDTH = 600;

export function arrowNavigationLayout(size: Size, bottomInset: number) {
  const { verticalPadding, buttonSize, baseMargin } = size.width > size.height ? LANDSCAPE : PORTRAIT;
  const bottomMargin = Math.max(baseMargin, bottomInset);
  return {
    verticalPadding,
    buttonSize,
    bottomMargin,
    /** How far above the screen's bottom edge a bar rests. */
    height: 2 * verticalPadding + buttonSize + bottomMargin - baseMargin,
    /** How much of the footer a resting bar hides. */
    overlap: baseMargin + FOOTER_BORDER,
  };
}

export function useArrowNavigationLayout() {
  return arrowNavigationLayout(useWindowDimensions(), useSafeAreaInsets().bottom);
}

export function cardWidth({ width, height }: Size): number {
  return Math.min(width, height) >= WIDE_WINDOW ? Math.min(0.85 * width, MAX_CARD_WIDTH) : width - 2 * SPACE.lg;
}

export function useCardWidth(): number {
  const { width, height } = useWindowDimensions();
  // A browser's window loses height to its keyboard, which must not widen the card.
  return cardWidth({ width, height: Math.max(height, Dimensions.get('screen').height) });
}
