// Stand-ins for the phone's audio graph and its socket. Import it before the app starts.
import { WebSocket as NodeSocket } from 'ws';

type Format = { bufferLength: number };
type OnBlock = (event: { buffer: { getChannelData: () => Float32Array } }) => void;

const mockGraph = {
  /** The recorders that run. */
  microphones: new Set<(level: number) => void>(),
  /** The sources that were started and not stopped. In this graph time stands still, so none ends by itself. */
  sounding: new Set<{ loop: boolean }>(),
  openContexts: 0,

  /** Feeds every open microphone with that many blocks of one loudness. */
  hear(level: number, blocks: number) {
    for (let block = 0; block < blocks; block++) mockGraph.microphones.forEach((feed) => feed(level));
  },
};
export const audioGraph = mockGraph;

jest.mock('react-native-audio-api', () => {
  const success = { status: 'success' };

  function AudioContext({ sampleRate }: { sampleRate: number }) {
    mockGraph.openContexts++;
    return {
      sampleRate,
      currentTime: 0,
      createGain: () => ({ gain: { value: 1 }, connect() {} }),
      createBuffer: () => ({ copyToChannel() {} }),
      createBufferSource() {
        const source = {
          loop: false,
          connect() {},
          start: (): void => void mockGraph.sounding.add(source),
          stop: (): void => void mockGraph.sounding.delete(source),
        };
        return source;
      },
      decodeAudioData: () => Promise.resolve({ getChannelData: () => new Float32Array(sampleRate) }),
      close: () => Promise.resolve(void mockGraph.openContexts--),
    };
  }

  function AudioRecorder() {
    let deliver: ((level: number) => void) | undefined;
    const feed = (level: number) => deliver?.(level);
    return {
      onAudioReady({ bufferLength }: Format, onBlock: OnBlock) {
        deliver = (level) => onBlock({ buffer: { getChannelData: () => new Float32Array(bufferLength).fill(level) } });
        return success;
      },
      clearOnAudioReady: () => (deliver = undefined),
      onError() {},
      clearOnError() {},
      start: () => Promise.resolve(mockGraph.microphones.add(feed) && success),
      stop: () => Promise.resolve(mockGraph.microphones.delete(feed) && success),
    };
  }

  return { AudioContext, AudioRecorder, AudioManager: { setAudioSessionActivity: () => Promise.resolve() } };
});

/** Like the phone's, it takes headers, and names the service's own address as its origin. */
class PhoneSocket extends NodeSocket {
  constructor(url: string, protocols: undefined, { headers }: { headers: Record<string, string> }) {
    super(url, protocols, { headers, origin: new URL(url.replace('ws', 'http')).origin });
  }
}
Object.assign(globalThis, { WebSocket: PhoneSocket });
