import { useLayoutEffect, useState } from 'react';
import type { TextProps } from 'react-native';

const STEP = 0.98;

/** How many times wider the text is than its line. */
function overflowOf(line: HTMLElement) {
  const text = new Range();
  text.selectNodeContents(line);
  // `scrollWidth` is rounded, and a fraction too much brings the ellipsis. It serves while the line is scaled to nothing.
  return text.getBoundingClientRect().width / line.getBoundingClientRect().width || line.scrollWidth / line.clientWidth;
}

function fit(line: HTMLElement, minimumScale: number) {
  line.style.fontSize = '';
  if (line.clientWidth === 0) return;
  const fullSize = parseFloat(getComputedStyle(line).fontSize);
  // Letters snap to whole pixels, so one step may fall short.
  for (let scale = 1; scale > minimumScale;) {
    const overflow = overflowOf(line);
    if (overflow <= 1.0001) return;
    scale = Math.max(minimumScale, (STEP * scale) / overflow);
    line.style.fontSize = `${fullSize * scale}px`;
  }
}

function keepFitted(line: HTMLElement, minimumScale: number) {
  let frame = 0;
  // Just before the paint, when the page is laid out anyway. Each measuring before would lay it out once more.
  // Resizing inside the observer's own callback would be reported as an error.
  function fitNextFrame() {
    cancelAnimationFrame(frame);
    frame = requestAnimationFrame(() => fit(line, minimumScale));
  }

  fitNextFrame();
  const observer = new ResizeObserver(fitNextFrame);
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
