// Stand-in for the phone's socket. Import it before the app starts.
import { WebSocket as NodeSocket } from 'ws';

/** Like the phone's, it takes headers, and names the service's own address as its origin. */
class PhoneSocket extends NodeSocket {
  constructor(url: string, protocols: undefined, { headers }: { headers: Record<string, string> }) {
    super(url, protocols, { headers, origin: new URL(url.replace('ws', 'http')).origin });
  }
}
Object.assign(globalThis, { WebSocket: PhoneSocket });
