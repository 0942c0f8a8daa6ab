import { useLayoutEffect, useState } from 'react';
import type { TextProps } from 'react-native';

function fit(line: HTMLElement, minimumScale: number) {
  line.style.fontSize = '';
  const fullSize = parseFloat(getComputedStyle(line).fontSize);
  const text = new Range();
  text.selectNodeContents(line);
  // `scrollWidth` is rounded, and a fraction too much brings the ellipsis. The rectangles fail while a line is scaled to nothing.
  const overflow =
    text.getBoundingClientRect().width / line.getBoundingClientRect().width || line.scrollWidth / line.clientWidth;
  if (!(overflow > 1.0001)) return;
  const scale = (1 - 2 / line.clientWidth) / overflow;
  line.style.fontSize = `${fullSize * Math.max(minimumScale, scale)}px`;
}

function keepFitted(line: HTMLElement, minimumScale: number) {
  let frame = 0;
  // Resizing inside the observer's own callback is reported as an error, so it waits for a frame.
  const observer = new ResizeObserver(() => {
    cancelAnimationFrame(frame);
    frame = requestAnimationFrame(() => fit(line, minimumScale));
  });
  fit(line, minimumScale);
  observer.observe(line);
  return () => {
    observer.disconnect();
    cancelAnimationFrame(frame);
  };
}

/** The props that shrink a one-line text until it fits, down to `minimumScale` of its size. */
export function useFitText(text: string, minimumScale: number): TextProps {
  const [line, setLine] = useState<HTMLElement | null>(null);
  useLayoutEffect(() => (line ? keepFitted(line, minimumScale) : undefined), [line, text, minimumScale]);
  return { numberOfLines: 1, ref: setLine } as TextProps;
}
