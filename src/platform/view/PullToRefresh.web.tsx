import { useEffect, useEffectEvent, useRef, type ComponentRef } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { swallowClickOfThisPress } from '@/platform/input/pressIn';
import type { PullToRefreshProps } from '@/platform/view/PullToRefresh.types';

const SLOP = 10;
/** How far the content has to be drawn down for a refresh, and where it rests during one. */
const REFRESH_DEPTH = 48;
const MAX_DEPTH = 140;
const SETTLE = 'transform 240ms ease-out';
const INDICATOR_PLACE = { position: 'absolute', top: 0, alignSelf: 'center', height: REFRESH_DEPTH } as const;

type Point = { clientX: number; clientY: number };

/** The content follows the pointer less and less. */
const depthAfter = (distance: number) => MAX_DEPTH * (1 - Math.exp(-Math.max(0, distance) / (1.5 * MAX_DEPTH)));

function drawDown(scroller: HTMLElement, depth: number, how: 'following' | 'settling') {
  const { style } = scroller.firstElementChild as HTMLElement;
  const isAnimated = how === 'settling' && !window.matchMedia('(prefers-reduced-motion: reduce)').matches;
  style.transition = isAnimated ? SETTLE : 'none';
  style.transform = depth > 0 ? `translateY(${depth}px)` : '';
}

/** Follows a finger or the mouse that pulls down at the scroller's top. Gives the way to stop. */
function watchPulls(scroller: HTMLElement, onPulled: () => void) {
  const watching = new AbortController();
  const options = { capture: true, passive: true, signal: watching.signal };
  let press: { from: Point; depth?: number } | undefined;

  function begin(point?: Point) {
    cancel();
    if (point && scroller.scrollTop <= 0) press = { from: { clientX: point.clientX, clientY: point.clientY } };
  }

  function move(point?: Point) {
    if (!press || !point) return;
    const down = point.clientY - press.from.clientY;
    const isAstray = down < -SLOP || Math.abs(point.clientX - press.from.clientX) > Math.max(SLOP, down);
    if (press.depth === undefined) {
      if (isAstray) return cancel();
      if (down <= SLOP) return;
      swallowClickOfThisPress();
    }
    if (scroller.scrollTop > 0) return cancel();
    press.depth = depthAfter(down - SLOP);
    drawDown(scroller, press.depth, 'following');
  }

  function release() {
    const isDeepEnough = (press?.depth ?? 0) >= REFRESH_DEPTH;
    cancel();
    if (isDeepEnough) onPulled();
  }

  function cancel() {
    if (press?.depth !== undefined) drawDown(scroller, 0, 'settling');
    press = undefined;
  }

  // A finger is followed by its touches: its pointer events end as soon as the browser takes it for a scroll.
  scroller.addEventListener('touchstart', ({ touches }) => begin(touches[0]), options);
  scroller.addEventListener('touchmove', ({ touches }) => move(touches[0]), options);
  scroller.addEventListener('touchend', release, options);
  scroller.addEventListener('touchcancel', cancel, options);
  scroller.addEventListener('mousedown', (event) => begin(event.button === 0 ? event : undefined), options);
  window.addEventListener('mousemove', move, options);
  window.addEventListener('mouseup', release, options);

  return () => {
    cancel();
    watching.abort();
  };
}

/** The toolkit's own control does nothing in a browser. */
export function PullToRefresh({ refreshing, enabled, onRefresh, indicator, style, children }: PullToRefreshProps) {
  const frame = useRef<ComponentRef<typeof View>>(null);
  const refresh = useEffectEvent(onRefresh);

  useEffect(() => {
    const scroller = (frame.current as unknown as HTMLElement).firstElementChild as HTMLElement;
    scroller.style.overscrollBehaviorY = 'none';
    drawDown(scroller, refreshing ? REFRESH_DEPTH : 0, 'settling');
    if (enabled && !refreshing) return watchPulls(scroller, () => refresh());
  }, [enabled, refreshing]);

  return (
    <View ref={frame} style={[{ flex: 1 }, style]}>
      {children}
      {refreshing && indicator && <ActivityIndicator aria-hidden color={indicator.color} style={INDICATOR_PLACE} />}
    </View>
  );
}
