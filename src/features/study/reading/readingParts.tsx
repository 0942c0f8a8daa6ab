import { StyleSheet } from 'react-native';
import { TEXT_SIZE_CONTROLS_CLEARANCE, TextSizeControls } from '@/features/study/reading/TextSizeControls';
import type { useAdjustableTextSize } from '@/features/study/reading/useAdjustableTextSize';
import { MAX_PAGE_WIDTH, SPACE } from '@/ui/theme/tokens';

export const readingStyles = StyleSheet.create({
  fill: { flex: 1 },
  page: {
    width: '100%',
    maxWidth: MAX_PAGE_WIDTH,
    alignSelf: 'center',
    padding: SPACE.xl,
    paddingBottom: TEXT_SIZE_CONTROLS_CLEARANCE,
  },
});

export function ReadingSizeControls({ size }: { size: ReturnType<typeof useAdjustableTextSize> }) {
  return (
    <TextSizeControls
      onIncrease={size.increaseTextSize}
      onDecrease={size.decreaseTextSize}
      canIncrease={size.canIncreaseTextSize}
      canDecrease={size.canDecreaseTextSize}
    />
  );
}
