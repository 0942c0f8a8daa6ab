import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import { HostedFrame } from '@/platform/media/HostedFrame.web';
import type { WebFrameProps } from '@/platform/media/WebFrame.types';

const FILL = { width: '100%', height: '100%', border: 0 };
// A frame whose colour scheme differs from its page's gets an opaque ground, so it must not inherit the app's.
const SEE_THROUGH = { ...FILL, colorScheme: 'light' };

function originOf(url: string) {
  return new URL(url, window.location.href).origin;
}

/** A frame reports "load" for failures too. The browser's own error page is one that we may not look into. */
function hasFailed({ contentDocument, contentWindow, src }: HTMLIFrameElement) {
  if (originOf(src) !== window.location.origin) return false;
  if (!contentDocument) return true;
  const [load] = (contentWindow?.performance.getEntriesByType('navigation') ?? []) as PerformanceNavigationTiming[];
  return (load?.responseStatus ?? 0) >= 400;
}

/** A web page on a transparent ground. */
export function WebFrame({ hosting, ...props }: WebFrameProps) {
  return hosting ? <HostedFrame key={props.url} hosting={hosting} {...props} /> : <PlainFrame {...props} />;
}

function PlainFrame({
  url,
  title,
  standalone = false,
  onMessage,
  onLoadStart,
  onLoadEnd,
  onError,
  style,
}: WebFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const reportLoadStart = useEffectEvent(() => onLoadStart?.());
  const receive = useEffectEvent(({ source, origin, data }: MessageEvent<unknown>) => {
    const isFromPage = source === frame.current?.contentWindow && origin === originOf(url);
    if (isFromPage && typeof data === 'string') onMessage?.(data);
  });

  // Before the paint, since a cached page may post sooner than an ordinary effect runs.
  useLayoutEffect(() => {
    reportLoadStart();
    const listener = (event: MessageEvent) => receive(event);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, [url]);

  return (
    <View style={style}>
      <iframe
        // A new frame for each address: a changed `src` would add to the browser's history.
        key={url}
        ref={frame}
        src={url}
        title={title}
        scrolling={standalone ? 'auto' : 'no'}
        onLoad={({ currentTarget }) => {
          if (hasFailed(currentTarget)) onError?.();
          onLoadEnd?.();
        }}
        style={standalone ? FILL : SEE_THROUGH}
      />
    </View>
  );
}
