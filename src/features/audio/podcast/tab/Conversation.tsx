import { useRef } from 'react';
import { FlatList, ScrollView, StyleSheet, type NativeScrollEvent, type ScrollViewInstance } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useAuth } from '@/features/account/session/useAuth';
import { LiveMessageItem } from '@/features/audio/live/LiveMessageItem';
import type { LivePodcastState } from '@/features/audio/live/liveState';
import type { PodcastEpisode, PodcastMessage } from '@/features/audio/podcast/episode';
import type { ScrollDirection } from '@/features/audio/podcast/tab/MiniPlayerBar';
import { DEFAULT_AVATARS, placeOf, speakerAvatar } from '@/features/audio/podcast/tab/speakerAvatar';
import { getSpeakerImage, getSpeakerLabel } from '@/features/audio/speakers';
import { SpeechRow } from '@/features/audio/SpeechRow';
import { SPACE } from '@/ui/theme/tokens';

/** A smaller step is a finger at rest. */
const LEAST_SCROLL_STEP = 5;
const ROOM_FOR_PLAYER = 140;

function PodcastMessageItem({ item, podcast }: { item: PodcastMessage; podcast: PodcastEpisode }) {
  const isFirstSpeaker = podcast.speakers.length === 0 || placeOf(item.speaker, podcast) === 0;
  return (
    <SpeechRow
      side={isFirstSpeaker ? 'start' : 'end'}
      name={getSpeakerLabel(item.speaker)}
      avatar={speakerAvatar(item.speaker, podcast)}
      text={item.message}
    />
  );
}

type ScriptProps = { podcast: PodcastEpisode; onScrollDirection: (direction: ScrollDirection) => void };

export function Script({ podcast, onScrollDirection }: ScriptProps) {
  const { bottom } = useSafeAreaInsets();
  const lastOffset = useRef(0);

  function followScroll({ contentOffset }: NativeScrollEvent) {
    const step = contentOffset.y - lastOffset.current;
    lastOffset.current = contentOffset.y;
    if (Math.abs(step) > LEAST_SCROLL_STEP) onScrollDirection(step > 0 ? 'down' : 'up');
  }

  return (
    <FlatList
      testID="podcast-script"
      tabIndex={0}
      data={podcast.conversation}
      keyExtractor={(item, index) => item._id ?? `message-${index}`}
      renderItem={({ item }) => <PodcastMessageItem item={item} podcast={podcast} />}
      onScroll={({ nativeEvent }) => followScroll(nativeEvent)}
      scrollEventThrottle={16}
      contentContainerStyle={[styles.column, { paddingBottom: ROOM_FOR_PLAYER + bottom }]}
    />
  );
}

/** Keeps the newest words in view. */
export function LiveTranscript({ live, podcast }: { live: LivePodcastState; podcast: PodcastEpisode }) {
  const translate = useTranslate();
  const { user, profilePhoto } = useAuth();
  const list = useRef<ScrollViewInstance>(null);
  const [chosenVoice = '', firstSpeaker = ''] = [live.podcastData?.voice, podcast.speakers[0]];
  const people = {
    aiName: getSpeakerLabel(chosenVoice || firstSpeaker) || 'AI',
    aiAvatar: getSpeakerImage(chosenVoice) ?? getSpeakerImage(firstSpeaker) ?? DEFAULT_AVATARS[0],
    userName: user?.name.trim() || translate('You'),
    userAvatarUri: profilePhoto ?? user?.photoUrl ?? null,
  };

  return (
    <ScrollView
      ref={list}
      testID="live-transcript"
      tabIndex={0}
      onContentSizeChange={() => list.current?.scrollToEnd()}
      contentContainerStyle={[styles.column, styles.liveColumn]}
    >
      {live.transcripts.map((entry, index) => (
        <LiveMessageItem key={`live-${index}`} entry={entry} {...people} />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  column: { width: '100%', maxWidth: 760, alignSelf: 'center', paddingTop: SPACE.lg, paddingHorizontal: SPACE.lg },
  liveColumn: { paddingBottom: SPACE.xxxl },
});
