import { useEffect, useEffectEvent, useRef } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import type { CardsProps } from '@/features/library/collection/collectionLayout';
import { checkForEnd, NOTHING_REQUESTED, type ScrollGeometry } from '@/features/library/collection/gridPaging';

/** In heights of the visible part. */
const END_ZONE = 0.4;

type Options = Pick<CardsProps, 'isLoadingMore' | 'hasPageFailed' | 'onEndReached'> & {
  /** Hears how much of the list lies above the window. */
  onLookAt: (part: number) => void;
};

/**
 * The props with which the list asks for the next page. The list's own signal stays out when a fling ends before the
 * last rows are drawn. A page that has failed is asked for again only by a scroll towards the end.
 */
export function useRowPaging({ isLoadingMore, hasPageFailed, onEndReached, onLookAt }: Options) {
  const geometry = useRef<ScrollGeometry>({ offset: 0, visibleHeight: 0, contentHeight: 0 });
  const requestedHeight = useRef(NOTHING_REQUESTED);

  function check(measured: Partial<ScrollGeometry>) {
    const isHeadingDown = (measured.offset ?? 0) > geometry.current.offset;
    geometry.current = { ...geometry.current, ...measured };
    if (hasPageFailed && !isHeadingDown) return;
    const lastRequest = hasPageFailed ? NOTHING_REQUESTED : requestedHeight.current;
    const outcome = checkForEnd(geometry.current, lastRequest, !isLoadingMore, END_ZONE);
    requestedHeight.current = outcome.requestedHeight;
    if (outcome.asks) onEndReached?.();
  }

  // A tall window may have nothing to scroll, so the end is also looked for after a layout and after a page.
  const checkAgain = useEffectEvent(() => check({}));
  useEffect(() => checkAgain(), [isLoadingMore]);

  return {
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      const { contentOffset, layoutMeasurement, contentSize } = nativeEvent;
      onLookAt(Math.max(0, contentOffset.y / contentSize.height));
      check({ offset: contentOffset.y, visibleHeight: layoutMeasurement.height, contentHeight: contentSize.height });
    },
    // A browser measures a covered screen as empty.
    onLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
      layout.height > 0 && check({ visibleHeight: layout.height }),
    onContentSizeChange: (_width: number, contentHeight: number) => contentHeight > 0 && check({ contentHeight }),
  };
}
