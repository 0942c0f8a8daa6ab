import { useImperativeHandle, useRef } from 'react';
import YoutubeIframe, { type YoutubeIframeRef } from 'react-native-youtube-iframe';
import type { YoutubePlayerProps, YoutubeState } from '@/platform/media/video/YoutubePlayer.types';

// YouTube wants to know who embeds it; an app names itself by its package. Nothing is fetched from this address.
const EMBEDDER = 'https://app.kestova';

// Android hands the app's commands to the document, while the player's page listens on the window.
const PASS_COMMANDS_ON = `document.addEventListener('message', function (event) {
  window.dispatchEvent(new MessageEvent('message', { data: event.data }));
}); true;`;

const STATES: YoutubeState[] = ['playing', 'paused', 'ended'];

export function YoutubePlayer({ videoId, title, width, height, play, onStateChange, ref }: YoutubePlayerProps) {
  const player = useRef<YoutubeIframeRef>(null);
  useImperativeHandle(ref, () => ({ seekTo: (seconds) => player.current?.seekTo(seconds, true) }), []);

  return (
    <YoutubeIframe
      ref={player}
      videoId={videoId}
      width={width}
      height={height}
      play={play}
      // Otherwise the page around the player would come from its author's web site.
      useLocalHTML
      baseUrlOverride={EMBEDDER}
      webViewProps={{ 'aria-label': title, injectedJavaScript: PASS_COMMANDS_ON }}
      onChangeState={(state: string) => onStateChange(STATES.find((known) => known === state) ?? 'waiting')}
    />
  );
}
