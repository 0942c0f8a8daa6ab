import { useEffect, useRef, type ComponentRef, type RefObject } from 'react';
import type { ScrollView, View } from 'react-native';

/** What the header covers of the conversation, and what the bottom controls do. */
const COVERED = { top: 85, bottom: 160 };
const MARGIN = 16;
/** Time for what has just opened to be laid out. */
const DELAY_MS = 150;

export type ScrollRef = RefObject<ComponentRef<typeof ScrollView> | null>;

/** `top` counts from the start of the scrolled content. */
type Span = { top: number; height: number };

/** The offset that brings the card clear of header and controls, or null when it is. Of a tall card the start shows. */
export function offsetToShow(card: Span, visible: Span): number | null {
  const startAtTop = card.top - COVERED.top - MARGIN;
  if (card.top < visible.top + COVERED.top) return Math.max(0, startAtTop);

  const overhang = card.top + card.height - (visible.top + visible.height - COVERED.bottom);
  return overhang > 0 ? Math.max(0, Math.min(visible.top + overhang + MARGIN, startAtTop)) : null;
}

/** Does nothing when something can't be measured. */
function scrollIntoView(card: ComponentRef<typeof View> | null, area: ScrollRef['current'] | undefined) {
  const content = area?.getInnerViewRef();
  if (!area || !content) return;

  area.getNativeScrollRef()?.measureInWindow((_x, areaTop, _width, areaHeight) => {
    content.measureInWindow((_x, contentTop) => {
      card?.measureLayout(content, (_x, top, _width, height) => {
        const y = offsetToShow({ top, height }, { top: areaTop - contentTop, height: areaHeight });
        if (y !== null) area.scrollTo({ y, animated: true });
      });
    });
  });
}

/** The `ref` for a view to which the conversation scrolls when it opens. */
export function useScrollIntoView(isOpen: boolean, parentScrollRef?: ScrollRef) {
  const view = useRef<ComponentRef<typeof View>>(null);

  useEffect(() => {
    if (!isOpen) return;
    const timer = setTimeout(() => scrollIntoView(view.current, parentScrollRef?.current), DELAY_MS);
    return () => clearTimeout(timer);
  }, [isOpen, parentScrollRef]);

  return view;
}
