import { useEffect, useState } from 'react';
import { onSignOut } from '@/features/account/session/signOutTasks';
import { useAudioPlaybackOptional } from '@/features/audio/playback/AudioPlaybackProvider';
import { lazyLayer } from '@/ui/loading/lazyLayer';

const NowPlayingCard = lazyLayer(
  async () => (await import('@/features/audio/nowPlaying/NowPlayingCard')).NowPlayingCard,
);

/** The place of the now-playing card above the screens. Its code is fetched when something first plays. */
export function FloatingAudioIndicator() {
  const playback = useAudioPlaybackOptional();
  const activeSource = playback?.activeSource;

  // The card still shows its last source while it slides out.
  const [source, setSource] = useState(activeSource);
  if (activeSource && activeSource !== source) setSource(activeSource);
  useEffect(() => onSignOut(() => setSource(null)), []);

  return source ? <NowPlayingCard source={source} isVisible={!!playback?.isIndicatorVisible} /> : null;
}
