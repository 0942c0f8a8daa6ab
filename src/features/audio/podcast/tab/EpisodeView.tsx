import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { StudySet } from '@/contract/models/studySet';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useOneAtATime } from '@/core/useOneAtATime';
import { useAuth } from '@/features/account/session/useAuth';
import { LiveControlsBar } from '@/features/audio/live/LiveControlsBar';
import { usePlayerOnScreen } from '@/features/audio/playback/usePlayerOnScreen';
import { speakerAt, type PlayableEpisode } from '@/features/audio/podcast/episode';
import { shareEpisode } from '@/features/audio/podcast/shareEpisode';
import { LiveTranscript, Script } from '@/features/audio/podcast/tab/Conversation';
import { MiniPlayerBar, type ScrollDirection } from '@/features/audio/podcast/tab/MiniPlayerBar';
import { RaiseHandButton } from '@/features/audio/podcast/tab/RaiseHandButton';
import { useLiveHandOver } from '@/features/audio/podcast/tab/useLiveHandOver';
import { usePodcastTransport, type TransportOptions } from '@/features/audio/podcast/tab/usePodcastTransport';
import { useToast } from '@/ui/toasts/useToast';

type Props = {
  studySet: StudySet;
  podcast: PlayableEpisode;
  isShown: boolean;
  onPodcastRefreshed: (podcast: PlayableEpisode) => void;
  onLoadFailed: () => void;
  onSignInNeeded: () => void;
};

/** The script above its player, or, while a hand is raised, the live conversation above its controls. */
export function EpisodeView({ studySet, podcast, isShown, onPodcastRefreshed, onLoadFailed, onSignInNeeded }: Props) {
  const { _id: studySetId, name } = studySet;
  const translate = useTranslate();
  const { showToast } = useToast();
  const { user } = useAuth();
  const { live, isLiveActive, startLive } = useLiveHandOver(studySetId);
  const [scrollDirection, setScrollDirection] = useState<ScrollDirection>();
  const share = useOneAtATime(() =>
    shareEpisode({ studySetId, studySetName: name, podcast, onPodcastRefreshed, showToast }),
  );

  function raiseHand(voice: string | undefined) {
    if (!user) return onSignInNeeded();
    const { audioUrl, title, avatars, speakers } = podcast;
    startLive(audioUrl, { studySetId, studySetName: name || title, voice, avatars, speakers });
  }

  return (
    <View style={styles.area}>
      {isLiveActive ? (
        <>
          <LiveTranscript live={live} podcast={podcast} />
          <LiveControlsBar isPlaceShown={isShown} />
        </>
      ) : (
        <Script podcast={podcast} onScrollDirection={setScrollDirection} />
      )}
      <Player
        options={{
          studySet,
          studySetId,
          podcast,
          fallbackTitle: name || translate('Podcast'),
          onPodcastRefreshed,
          onLoadFailed,
        }}
        isShown={isShown && !isLiveActive}
        isLiveActive={isLiveActive}
        scrollDirection={scrollDirection}
        onFocus={() => setScrollDirection('up')}
        onShare={() => void share.start()}
        onRaiseHand={raiseHand}
      />
    </View>
  );
}

type PlayerProps = {
  options: TransportOptions;
  isShown: boolean;
  isLiveActive: boolean;
  scrollDirection: ScrollDirection | undefined;
  onFocus: () => void;
  onShare: () => void;
  onRaiseHand: (voice: string | undefined) => void;
};

/** The only part that progress redraws. It stays mounted through a live conversation, to keep a held seek and speed. */
function Player({ options, isShown, isLiveActive, onRaiseHand, ...bar }: PlayerProps) {
  const { controls, isPlayerBusy } = usePodcastTransport(options, isShown);
  usePlayerOnScreen(options.studySetId, 'podcast', isShown);
  if (isLiveActive) return null;

  return (
    <MiniPlayerBar
      analyticsId="podcast.player"
      {...controls}
      {...bar}
      accessoryComponent={
        <RaiseHandButton
          disabled={isPlayerBusy}
          onPress={() => onRaiseHand(speakerAt(options.podcast, controls.currentTime, controls.duration))}
          containerStyle={styles.raiseHand}
        />
      }
    />
  );
}

const styles = StyleSheet.create({
  area: { flex: 1, overflow: 'hidden' },
  raiseHand: { alignSelf: 'flex-end', marginBottom: 15 },
});
