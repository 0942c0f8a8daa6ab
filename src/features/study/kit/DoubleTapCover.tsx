import {
  createContext,
  use,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
  type ReactNode,
} from 'react';
import { StyleSheet, View, type GestureResponderEvent, type ViewProps } from 'react-native';
import type { ViewRef } from '@/features/study/kit/focus';

/** Two taps any further apart are meant as two. */
const DOUBLE_TAP_MS = 300;
/** A second tap that came while the screen was being drawn is heard right after that. */
const LATE_TAP_MS = 50;
/** What comes up later doesn't come up under the finger. */
const LATEST_ARRIVAL_MS = 2000;
/** How far from the first tap the second may land. */
const REACH = 24;

const CoverContext = createContext(() => {});

/** Covers the place of the last tap, when asked to, for as long as a double tap lasts. All else stays free. */
export function DoubleTapCover({ children, ...props }: ViewProps & { children: ReactNode }) {
  const area = useRef<ViewRef>(null);
  const corner = useRef({ left: 0, top: 0 });
  const lastTap = useRef({ at: -Infinity, x: 0, y: 0 });
  const [cover, setCover] = useState<{ left: number; top: number } | null>(null);

  const findCorner = () => area.current?.measureInWindow((left, top) => (corner.current = { left, top }));

  function noteTap({ nativeEvent }: GestureResponderEvent) {
    lastTap.current = { at: Date.now(), x: nativeEvent.pageX, y: nativeEvent.pageY };
    findCorner();
    return false;
  }

  function coverLastTap() {
    const { at, x, y } = lastTap.current;
    if (Date.now() - at < LATEST_ARRIVAL_MS)
      setCover({ left: x - corner.current.left - REACH, top: y - corner.current.top - REACH });
  }

  useEffect(() => {
    if (!cover) return;
    const timer = setTimeout(
      () => setCover(null),
      Math.max(lastTap.current.at + DOUBLE_TAP_MS - Date.now(), LATE_TAP_MS),
    );
    return () => clearTimeout(timer);
  }, [cover]);

  return (
    <View ref={area} onLayout={findCorner} onStartShouldSetResponderCapture={noteTap} {...props}>
      <CoverContext value={coverLastTap}>{children}</CoverContext>
      {cover && <View onStartShouldSetResponder={() => true} style={[styles.cover, cover]} />}
    </View>
  );
}

/** For controls that come up under the finger: a second tap there is meant for what stood in their place. */
export function useDoubleTapCover(arrival: unknown = true) {
  const coverLastTap = useEffectEvent(use(CoverContext));
  // Before the next tap can be heard.
  useLayoutEffect(() => {
    if (arrival) coverLastTap();
  }, [arrival]);
}

export const useCoverLastTap = () => use(CoverContext);

const styles = StyleSheet.create({ cover: { position: 'absolute', width: 2 * REACH, height: 2 * REACH } });
