import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { hostedDocument, isLinkRequest } from '@/platform/media/hostedDocument.web';
import type { Hosting, WebFrameProps } from '@/platform/media/WebFrame.types';

const FILL = { width: '100%', height: '100%', border: 0 };
// Without "allow-same-origin" the page reaches neither the app's storage nor its session, and its origin reads "null".
const SANDBOX = 'allow-scripts';
const SANDBOXED_ORIGIN = 'null';
/** The page runs in a process of its own, so its last words may arrive after it has been left. */
const LAST_WORDS_MS = 1000;

type Props = WebFrameProps & { hosting: Hosting };

/** The browser's `WebFrame` for a hosted page. Each page that it moves to gets a frame of its own. */
export function HostedFrame({ url, style, ...props }: Props) {
  const [visit, setVisit] = useState({ url, number: 0 });

  function moveTo(next: string) {
    setVisit({ url: next, number: visit.number + 1 });
    props.hosting.onNavigate(next);
  }

  return (
    <View style={style}>
      <Visit key={visit.number} {...props} url={visit.url} onMove={moveTo} />
    </View>
  );
}

type FetchedPage = { address: string; markup: string };

async function fetchPage(url: string, signal: AbortSignal): Promise<FetchedPage> {
  const response = await fetch(url, { signal });
  if (!response.ok) throw new Error(`The page came with status ${response.status}`);
  return { address: response.url, markup: await response.text() };
}

function Visit({
  url,
  title,
  hosting,
  onMove,
  onMessage,
  onLoadStart,
  onLoadEnd,
  onError,
}: Props & { onMove: (url: string) => void }) {
  const frame = useRef<HTMLIFrameElement>(null);
  const hasLoaded = useRef(false);
  const [page, setPage] = useState<string | null>(null);

  function fail() {
    setPage(null);
    onError?.();
    onLoadEnd?.();
  }

  const reportLoadStart = useEffectEvent(() => onLoadStart?.());
  const show = useEffectEvent((fetched: FetchedPage | null) => {
    // A redirect may have led elsewhere.
    if (!fetched || !hosting.isOwnPage(fetched.address)) return fail();
    setPage(hostedDocument(fetched.markup, fetched.address, hosting.script));
  });

  useEffect(() => {
    const loading = new AbortController();
    reportLoadStart();
    void fetchPage(url, loading.signal)
      .catch(() => null)
      .then((fetched) => loading.signal.aborted || show(fetched));
    return () => loading.abort();
  }, [url]);

  const receive = useEffectEvent((data: unknown, wasLeft: boolean) => {
    if (!frame.current && !wasLeft) return;
    if (typeof data === 'string') onMessage?.(data);
    else if (!isLinkRequest(data) || wasLeft) return;
    else if (!data.inNewWindow && hosting.isOwnPage(data.link)) onMove(data.link);
    else hosting.onLinkOut(data.link);
  });

  // Whatever the frame may move to has the page's window and origin. The line that the page opens first is its alone.
  useLayoutEffect(() => {
    let line: MessagePort | undefined;
    let wasLeft = false;
    function connect({ source, origin, ports }: MessageEvent) {
      if (line || !frame.current || source !== frame.current.contentWindow || origin !== SANDBOXED_ORIGIN) return;
      line = ports[0];
      if (line) line.onmessage = ({ data }) => receive(data, wasLeft);
    }
    window.addEventListener('message', connect);
    return () => {
      window.removeEventListener('message', connect);
      wasLeft = true;
      setTimeout(() => line?.close(), LAST_WORDS_MS);
    };
  }, []);

  // After a second load the frame shows some other page. So it goes.
  function handleLoad() {
    if (hasLoaded.current) return fail();
    hasLoaded.current = true;
    onLoadEnd?.();
  }

  if (page === null) return null;
  return <iframe ref={frame} srcDoc={page} sandbox={SANDBOX} title={title} onLoad={handleLoad} style={FILL} />;
}
