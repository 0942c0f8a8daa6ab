// Speaks to the embedded player by messages, so that none of YouTube's scripts runs with the app's origin.
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import type { YoutubePlayerProps, YoutubeState } from '@/platform/media/video/YoutubePlayer.types';

const YOUTUBE = 'https://www.youtube-nocookie.com';
const GREETING_INTERVAL_MS = 250;
const STATES: Record<number, YoutubeState> = { 0: 'ended', 1: 'playing', 2: 'paused' };

function send(frame: HTMLIFrameElement | null, message: object) {
  frame?.contentWindow?.postMessage(JSON.stringify({ ...message, id: 1, channel: 'widget' }), YOUTUBE);
}

const command = (frame: HTMLIFrameElement | null, func: string, ...args: unknown[]) =>
  send(frame, { event: 'command', func, args });

function parse(data: unknown) {
  try {
    return JSON.parse(String(data)) as { event?: unknown; info?: unknown } | null;
  } catch {
    return null;
  }
}

export function YoutubePlayer({ videoId, title, width, height, play, onStateChange, ref }: YoutubePlayerProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [stage, setStage] = useState<'loading' | 'greeting' | 'ready'>('loading');
  useImperativeHandle(ref, () => ({ seekTo: (seconds) => command(frame.current, 'seekTo', seconds, true) }), []);

  const receive = useEffectEvent(({ source, origin, data }: MessageEvent<unknown>) => {
    if (origin !== YOUTUBE || source !== frame.current?.contentWindow) return;
    const message = parse(data);
    if (message?.event === 'onReady') {
      command(frame.current, 'addEventListener', 'onStateChange');
      setStage('ready');
    } else if (message?.event === 'onStateChange' && typeof message.info === 'number') {
      onStateChange(STATES[message.info] ?? 'waiting');
    }
  });

  useEffect(() => {
    const listener = (event: MessageEvent) => receive(event);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);

  // The player reports only once it has been greeted, and misses a greeting that comes too early.
  useEffect(() => {
    if (stage !== 'greeting') return;
    const timer = setInterval(() => send(frame.current, { event: 'listening' }), GREETING_INTERVAL_MS);
    return () => clearInterval(timer);
  }, [stage]);

  useEffect(() => {
    if (stage === 'ready') command(frame.current, play ? 'playVideo' : 'pauseVideo');
  }, [stage, play]);

  const query = new URLSearchParams({ enablejsapi: '1', playsinline: '1', origin: window.location.origin });
  return (
    <iframe
      ref={frame}
      src={`${YOUTUBE}/embed/${encodeURIComponent(videoId)}?${query}`}
      title={title}
      allow="autoplay; encrypted-media; fullscreen; picture-in-picture"
      referrerPolicy="strict-origin-when-cross-origin"
      onLoad={() => setStage('greeting')}
      style={{ width, height, border: 0 }}
    />
  );
}
