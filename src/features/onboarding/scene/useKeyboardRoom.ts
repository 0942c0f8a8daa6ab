import { useDerivedValue, useSharedValue, type SharedValue } from 'react-native-reanimated';
import { useTabletSize } from '@/features/onboarding/controls/useTabletSize';
import { keyboardRoom } from '@/features/onboarding/scene/sceneLayout';
import { useAnimatedKeyboardHeight, useKeyboardMotion } from '@/platform/input/keyboard';

type Geometry = {
  contentTop: SharedValue<number>;
  /** Where the footer's top would be on an open keyboard of no height. */
  footerTop: number;
  panelHeight: number;
  collapsiblePanel: number;
};

export type KeyboardRoom = ReturnType<typeof useKeyboardRoom>;

/** Follows the keyboard frame by frame, and keeps the focused field above the footer that rides on it. */
export function useKeyboardRoom({ contentTop, footerTop, panelHeight, collapsiblePanel }: Geometry) {
  const s = useTabletSize();
  const fieldGap = s(16);
  const fieldRoom = s(64) + 2 * fieldGap;
  const height = useAnimatedKeyboardHeight();
  const targetHeight = useSharedValue(0);
  const fieldBottomInContent = useSharedValue(0);
  const restingScrollOffset = useSharedValue(0);

  useKeyboardMotion({
    onStart(keyboard) {
      'worklet';
      if (keyboard.height > 0) targetHeight.set(keyboard.height);
    },
  });

  const openness = useDerivedValue(() => (height.get() > 0 ? Math.min(1, height.get() / targetHeight.get()) : 0));
  const needed = useDerivedValue(() =>
    keyboardRoom({
      fieldBottom: contentTop.get() + fieldBottomInContent.get() - restingScrollOffset.get() + fieldGap,
      footerTop: footerTop - targetHeight.get(),
      fieldRoom,
      panelHeight,
      collapsiblePanel,
    }),
  );
  const collapse = useDerivedValue(() => needed.get().collapse * openness.get());
  const rise = useDerivedValue(() => needed.get().rise * openness.get());
  const scroll = useDerivedValue(() => needed.get().scroll * openness.get());
  const spacerHeight = useDerivedValue(() => height.get() + fieldGap * openness.get());

  return { height, openness, collapse, rise, scroll, spacerHeight, fieldBottomInContent, restingScrollOffset };
}
