import { usePanGesture } from '@/platform/input/panGesture';
import { isSelectingInField } from '@/platform/input/textSelection';
import { directionSign } from '@/ui/layout/direction';

const SLOP = 20;
const SWIPE_BACK_DISTANCE = 80;
const SWIPE_BACK_VELOCITY = 600;

export function useBackSwipe(enabled: boolean, onBack: () => void) {
  return usePanGesture({
    enabled,
    runOnJS: true,
    activeOffsetX: SLOP * directionSign,
    failOffsetY: [-SLOP, SLOP],
    onDeactivate: ({ canceled, translationX, velocityX }) => {
      const isFarEnough = translationX * directionSign > SWIPE_BACK_DISTANCE;
      const isFlicked = velocityX * directionSign > SWIPE_BACK_VELOCITY;
      if (!canceled && (isFarEnough || isFlicked) && !isSelectingInField()) onBack();
    },
  });
}
