import { useEffect, useState } from 'react';
import { View } from 'react-native';
import type { SlidingViewProps } from '@/platform/view/SlidingView.types';

function slideOnMoves(element: HTMLElement, duration: number) {
  let lastTop: number | undefined;
  const observer = new ResizeObserver(() => {
    // On a hidden screen it has no place to come from.
    const top = element.offsetParent ? element.offsetTop : undefined;
    const distance = top === undefined || lastTop === undefined ? 0 : lastTop - top;
    lastTop = top;
    if (distance === 0 || window.matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    const frames = { transform: [`translateY(${distance}px)`, 'translateY(0)'] };
    element.animate(frames, { duration, easing: 'ease-in-out', composite: 'add' });
  });
  observer.observe(element);
  if (element.parentElement) observer.observe(element.parentElement);
  return () => observer.disconnect();
}

/** Slides to its new place when a sibling above it grows or shrinks. The library's transition would stretch its text. */
export function SlidingView({ duration, ...props }: SlidingViewProps) {
  const [view, setView] = useState<unknown>(null);
  useEffect(() => (view instanceof HTMLElement ? slideOnMoves(view, duration) : undefined), [view, duration]);
  return <View {...props} ref={setView} />;
}
