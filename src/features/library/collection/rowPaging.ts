import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/** In heights of the visible part. */
const END_ZONE = 0.4;

/**
 * The props with which the list asks for the next page. It signals its end anew whenever its spinner goes,
 * so a page that has failed is asked for again only by a scroll towards the end.
 */
export function useRowPaging(
  hasPageFailed: boolean,
  onEndReached?: () => void,
  /** Hears how much of the list lies above the window. */
  onLookAt?: (part: number) => void,
) {
  const lastOffset = useRef(0);

  function onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    const { contentOffset, layoutMeasurement, contentSize } = nativeEvent;
    const isHeadingDown = contentOffset.y > lastOffset.current;
    const isNearEnd = contentOffset.y + (1 + END_ZONE) * layoutMeasurement.height >= contentSize.height;
    lastOffset.current = contentOffset.y;
    onLookAt?.(Math.max(0, contentOffset.y / contentSize.height));
    if (hasPageFailed && isHeadingDown && isNearEnd) onEndReached?.();
  }

  return {
    onScroll,
    onEndReachedThreshold: END_ZONE,
    onEndReached() {
      if (!hasPageFailed) onEndReached?.();
    },
  };
}
