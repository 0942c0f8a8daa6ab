import { useEffect } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { useAnimatedScrollHandler, useSharedValue, type SharedValue } from 'react-native-reanimated';
import { scheduleOnRN, scheduleOnUI } from 'react-native-worklets';

export type ScrollGeometry = { offset: number; visibleHeight: number; contentHeight: number };

export const NOTHING_REQUESTED = -1;

/**
 * Each content height asks for a page once; leaving the end and coming back asks again.
 * The end's zone is given in heights of the visible part.
 */
export function checkForEnd(geometry: ScrollGeometry, requestedHeight: number, mayRequest: boolean, zone = 1) {
  'worklet';
  const { offset, visibleHeight, contentHeight } = geometry;
  const isMeasured = visibleHeight > 0 && contentHeight > 0;
  const isNearEnd = isMeasured && offset + (1 + zone) * visibleHeight >= contentHeight;
  if (!isNearEnd) return { asks: false, requestedHeight: NOTHING_REQUESTED };

  const asks = mayRequest && contentHeight !== requestedHeight;
  return { asks, requestedHeight: asks ? contentHeight : requestedHeight };
}

/** The props with which the grid's scroll view asks for the next page. They keep `geometry` up to date. */
export function useGridPaging(
  geometry: SharedValue<ScrollGeometry>,
  isLoadingMore: boolean,
  onEndReached?: () => void,
) {
  const requestedHeight = useSharedValue(NOTHING_REQUESTED);

  const check = (measured: Partial<ScrollGeometry>) => {
    'worklet';
    geometry.set({ ...geometry.get(), ...measured });
    const outcome = checkForEnd(geometry.get(), requestedHeight.get(), !isLoadingMore);
    requestedHeight.set(outcome.requestedHeight);
    if (outcome.asks && onEndReached) scheduleOnRN(onEndReached);
  };

  const onScroll = useAnimatedScrollHandler(({ contentOffset, layoutMeasurement, contentSize }) => {
    // A browser measures a covered screen as empty and scrolled to its top.
    if (layoutMeasurement.height === 0) return;
    check({ offset: contentOffset.y, visibleHeight: layoutMeasurement.height, contentHeight: contentSize.height });
  });

  // A tall window may have nothing to scroll, so the end is also looked for after a layout and after a page.
  useEffect(() => scheduleOnUI(check, {}));

  return {
    onScroll,
    scrollEventThrottle: 16,
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => scheduleOnUI(check, { visibleHeight: nativeEvent.layout.height }),
    onContentSizeChange: (_width: number, contentHeight: number) => scheduleOnUI(check, { contentHeight }),
  };
}
