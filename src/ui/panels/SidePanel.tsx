import { useState, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedReaction, useAnimatedStyle } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useFocusTrap } from '@/platform/input/focusTrap';
import { useBackHandler } from '@/platform/input/useBackHandler';
import { withControlAttributes } from '@/platform/view/controlAttributes';
import { Pressable } from '@/ui/controls/Pressable';
import { useRootNavigationState } from '@/ui/focus/useRootNavigationState';
import { directionSign } from '@/ui/layout/direction';
import { useIsSidePanelOpen, type SidePanelMotion } from '@/ui/panels/useSidePanelMotion';
import { SHEETS_COVER_ROOT_PORTAL } from '@/ui/sheets/sheetOptions';
import { isSheetRoute } from '@/ui/sheets/sheetRoutes';

/** How far out the panel has to be before it takes touches from the screen. */
const INTERACTIVE_SHARE = 0.05;

type SidePanelProps = {
  motion: SidePanelMotion;
  /** The panel's own name, for assistive technology. */
  accessibilityLabel?: string;
  closeLabel: string;
  backdropAnalyticsId: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A drawer at the start edge. Draw it through a `RootPortal`, so that it covers the tab bar too. */
export function SidePanel({
  motion,
  accessibilityLabel,
  closeLabel,
  backdropAnalyticsId,
  style,
  children,
}: SidePanelProps) {
  const { shift, panelWidth, gestures, close } = motion;
  const isOpen = useIsSidePanelOpen(motion);
  const isBeneathSheet = useRootNavigationState((state) => isSheetRoute(state?.routes[state.index]?.name));

  const [isOut, setIsOut] = useState(false);
  useAnimatedReaction(
    () => shift.get() > INTERACTIVE_SHARE * panelWidth,
    (now, before) => {
      if (now !== before) scheduleOnRN(setIsOut, now);
    },
  );

  const trapRef = useFocusTrap(isOpen && isOut);
  useBackHandler(isOut && !isBeneathSheet, () => close());

  const fade = useAnimatedStyle(() => ({ opacity: panelWidth > 0 ? shift.get() / panelWidth : 0 }));
  const slide = useAnimatedStyle(() => ({ transform: [{ translateX: (shift.get() - panelWidth) * directionSign }] }));

  return (
    <GestureDetector gesture={gestures.drag} touchAction="pan-y">
      <View
        ref={trapRef}
        role="dialog"
        aria-label={accessibilityLabel ?? closeLabel}
        aria-modal={isOpen}
        aria-hidden={!isOpen}
        pointerEvents={isOut ? 'auto' : 'none'}
        style={[StyleSheet.absoluteFill, styles.layer, isBeneathSheet && !SHEETS_COVER_ROOT_PORTAL && styles.aside]}
      >
        <View {...inertUnless(isOut)} style={StyleSheet.absoluteFill}>
          <GestureDetector gesture={gestures.closeTap}>
            <Animated.View
              {...withControlAttributes({ 'ph-label': backdropAnalyticsId })}
              style={[StyleSheet.absoluteFill, styles.backdrop, fade]}
            >
              {/* For screen readers only: to a button, the end of a drag would be a press. */}
              <Pressable aria-label={closeLabel} tabIndex={-1} onPress={() => close()} style={styles.closeAction} />
            </Animated.View>
          </GestureDetector>
          <Animated.View style={[styles.panel, { width: panelWidth }, style, slide]}>{children}</Animated.View>
        </View>
      </View>
    </GestureDetector>
  );
}

/** Keeps a browser's Tab key out of a closed panel. A phone ignores it. */
const inertUnless = (isUsable: boolean): object => ({ inert: !isUsable });

const styles = StyleSheet.create({
  layer: { overflow: 'hidden' },
  // Where a sheet can't rise above the panel, the panel steps aside for as long as the sheet is there.
  aside: { display: 'none' },
  backdrop: { backgroundColor: 'rgba(0, 0, 0, 0.3)' },
  closeAction: { flex: 1, pointerEvents: 'none' },
  panel: { position: 'absolute', top: 0, bottom: 0, start: 0 },
});
