import { useImperativeHandle, useState } from 'react';
import type { ForeignPageProps } from '@/platform/media/ForeignPage.types';

// Without "allow-same-origin", even a page that leads to the app's own address reaches neither its storage nor its session.
const SANDBOX = 'allow-scripts allow-forms allow-popups';
// Most pages take a white ground for granted.
const FILL = { flex: 1, width: '100%', border: 0, colorScheme: 'light', background: 'white' };

export function ForeignPage({ url, title, onLoadStart, onLoadEnd, ref }: ForeignPageProps) {
  const [loads, setLoads] = useState(0);

  useImperativeHandle(ref, () => ({
    goBack() {},
    reload() {
      onLoadStart();
      setLoads(loads + 1);
    },
  }));

  return (
    <iframe
      key={loads}
      src={url}
      title={title}
      sandbox={SANDBOX}
      referrerPolicy="no-referrer"
      onLoad={onLoadEnd}
      style={FILL}
    />
  );
}
