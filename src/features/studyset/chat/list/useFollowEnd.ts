import { useRef, useState, type ComponentRef } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';

/** Distances from the list's end. */
const FOLLOWS_WITHIN = 80;
const FAR_FROM = 120;

/** Keeps a growing list at its end, unless the reader has scrolled away from there. */
export function useFollowEnd() {
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const place = useRef({ follows: true, offset: 0, viewportHeight: 0, contentHeight: 0 });
  const [isPositioned, setIsPositioned] = useState(false);
  const [isFarFromEnd, setIsFarFromEnd] = useState(false);

  function scrollToEnd(animated: boolean) {
    // Past the end, where the list stops by itself: a height that is a frame old must not move it back.
    scroller.current?.scrollTo({ y: place.current.contentHeight, animated });
  }

  function handleResize(size: { viewportHeight: number } | { contentHeight: number }) {
    const { follows, contentHeight, viewportHeight } = Object.assign(place.current, size);
    if (follows) scrollToEnd(false);
    if (contentHeight > 0 && viewportHeight > 0) requestAnimationFrame(() => setIsPositioned(true));
  }

  /** Only the reader moves the list back, be it by finger, wheel or key. A browser tells of no drag. */
  function onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    const offset = nativeEvent.contentOffset.y;
    const distance = nativeEvent.contentSize.height - nativeEvent.layoutMeasurement.height - offset;
    const follows = distance <= FOLLOWS_WITHIN || (place.current.follows && offset >= place.current.offset);
    Object.assign(place.current, { follows, offset });
    setIsFarFromEnd(!follows && distance > FAR_FROM);
  }

  function bringToEnd() {
    place.current.follows = true;
    setIsFarFromEnd(false);
    requestAnimationFrame(() => scrollToEnd(true));
  }

  const scrollProps = {
    ref: scroller,
    scrollEventThrottle: 16,
    onScroll,
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => handleResize({ viewportHeight: nativeEvent.layout.height }),
    onContentSizeChange: (_width: number, contentHeight: number) => handleResize({ contentHeight }),
  };
  return { scrollProps, isPositioned, isFarFromEnd, bringToEnd };
}
