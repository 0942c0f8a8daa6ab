import { useDerivedValue, useSharedValue, type SharedValue } from 'react-native-reanimated';
import { keyboardRoom } from '@/features/onboarding/scene/sceneLayout';
import { useAnimatedKeyboardHeight, useKeyboardMotion } from '@/platform/input/keyboard';

type Geometry = {
  contentTop: SharedValue<number>;
  /** Where the footer's top would be on an open keyboard of no height. */
  footerTop: number;
  collapsiblePanel: number;
  fieldGap: number;
};

export type KeyboardRoom = ReturnType<typeof useKeyboardRoom>;

/** Follows the keyboard frame by frame: the panel folds first, and the scroll area takes the rest. */
export function useKeyboardRoom({ contentTop, footerTop, collapsiblePanel, fieldGap }: Geometry) {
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
      collapsiblePanel,
    }),
  );
  const collapse = useDerivedValue(() => needed.get().collapse * openness.get());
  const scroll = useDerivedValue(() => needed.get().scroll * openness.get());
  const spacerHeight = useDerivedValue(() => height.get() + fieldGap * openness.get());

  return { height, openness, collapse, scroll, spacerHeight, fieldBottomInContent, restingScrollOffset };
}
