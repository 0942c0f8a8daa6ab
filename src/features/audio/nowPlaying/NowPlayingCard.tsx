/*
 * Draws a card above the screens that names the current source, leads to where it plays, and
 * pauses or resumes it. The source comes in as a prop; the pause button writes to the shared
 * playback state and calls the source's own callbacks. A hidden card stays mounted, but it is made
 * inert and its bars stop. Pausing from the card also sets a hold, which ends after a few seconds
 * or at the next navigation.
 */
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { formatDuration } from '@/core/clockTime';
import { useTranslate } from '@/core/localisation/useTranslate';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import { CARD_HEIGHT } from '@/features/audio/nowPlaying/dockGeometry';
import { NowPlayingBars } from '@/features/audio/nowPlaying/NowPlayingBars';
import { useCardMotion } from '@/features/audio/nowPlaying/useCardMotion';
import { useOpenSource } from '@/features/audio/nowPlaying/useOpenSource';
import { useAudioPlaybackActions } from '@/features/audio/playback/AudioPlaybackProvider';
import type { AudioSource } from '@/features/audio/playback/audioSource';
import { inertProps } from '@/platform/input/inert';
import { IconButton } from '@/ui/controls/IconButton';
import { Pressable } from '@/ui/controls/Pressable';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { withAlpha } from '@/ui/theme/color';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';
import { GlassMaterial } from '@/ui/toasts/GlassMaterial';

const CORNER = 22;
/**
 * Keyed by the type of the source, which also names the icon, so a new type needs both an entry
 * here and an icon.
 */
const KINDS = { podcast: 'Podcast', youtube: 'Video', audio: 'Audio' } as const;
/**
 * A card narrower than this leaves the bars out, so that the texts keep the room.
 */
const ROOM_FOR_BARS = 230;
const HELD_MS = 5000;
/**
 * The card has a fixed height, so each text stays on one line and grows with the user's font size
 * by 1.3 times at most.
 */
const LINE = { numberOfLines: 1, maxFontSizeMultiplier: 1.3 };

/** Tells what plays without its player on screen, pauses it, and leads there. */
export function NowPlayingCard({ source, isVisible }: { source: AudioSource; isVisible: boolean }) {
  const translate = useTranslate();
  const colors = useThemeColors();
  const styles = useStyles();
  // `cardWidth` sets the card's width and also decides below whether the bars fit.
  const { drag, motion, cardWidth } = useCardMotion(isVisible);
  const openSource = useOpenSource();

  const { type, studySetName: title, position } = source;
  // At position zero the kind stands alone, without a time. The same text is shown on the card and
  // read out in its label.
  const detail = translate(KINDS[type]) + (position > 0 ? ` · ${formatDuration(position)}` : '');

  // The layer fills its parent, and the card moves within it. The pause button lies beside the
  // pressable row and not inside it, so pressing it doesn't open the source as well. Both are
  // inside the gesture detector, so a drag can begin on either.
  return (
    <View style={[StyleSheet.absoluteFill, styles.layer]}>
      <GestureDetector gesture={drag}>
        <Animated.View
          aria-hidden={!isVisible}
          {...inertProps(!isVisible)}
          style={[styles.card, { width: cardWidth }, motion]}
        >
          <GlassMaterial borderRadius={CORNER} tintColor={withAlpha(colors.surfaceCard, 0.7)} />
          <Pressable
            ph-no-capture
            aria-label={translate('Now playing: {title}. {detail}', { title, detail })}
            accessibilityHint={translate("Opens where it's playing. Drag to move it.")}
            accessibilityActions={[{ name: 'activate' }]}
            onAccessibilityAction={openSource}
            onPress={openSource}
            style={styles.row}
          >
            <View>
              <KestovaIcon name={type} size={ICON_SIZE.row} />
            </View>
            <View style={styles.texts}>
              <Text {...LINE} style={styles.title}>
                {title}
              </Text>
              <Text {...LINE} style={styles.detail}>
                {detail}
              </Text>
            </View>
            {cardWidth >= ROOM_FOR_BARS && (
              <NowPlayingBars color={colors.brand} isMoving={isVisible && source.isPlaying} />
            )}
          </Pressable>
          <PauseButton source={source} />
        </Animated.View>
      </GestureDetector>
    </View>
  );
}

/**
 * Pauses or resumes the source, and ends the hold that a pause from here begins. The hold lives in
 * the shared playback state, so the effect follows `isHeld` and not the press itself.
 */
function PauseButton({ source: { isPlaying, isHeld, onPause, onResume } }: { source: AudioSource }) {
  const translate = useTranslate();
  const { updatePlaybackState } = useAudioPlaybackActions();

  // The paused card stays a moment for whoever wants to play on, unless they move on.
  useEffect(() => {
    if (!isHeld) return;
    // The timer and the navigation both call this. Once `isHeld` is false the effect is cleaned
    // up, which removes whichever of the two has not fired.
    const letGo = () => updatePlaybackState({ isHeld: false });
    const timer = setTimeout(letGo, HELD_MS);
    const stopListening = rootNavigationRef.addListener('state', letGo);
    // Runs on unmount too, and when something else ends the hold, so that an old timer can't cut a
    // later hold short.
    return () => {
      clearTimeout(timer);
      stopListening();
    };
  }, [isHeld, updatePlaybackState]);

  function togglePlayback() {
    void impactAsync(ImpactFeedbackStyle.Medium);
    // Resuming leaves the playback state to the source. One without `onResume` gives the haptic
    // tap and nothing more.
    if (!isPlaying) return onResume?.();
    // Both flags change in one update, so this press never leaves the source paused without its
    // hold.
    updatePlaybackState({ isPlaying: false, isHeld: true });
    onPause();
  }

  return (
    <IconButton
      ph-label="app.now_playing_card.play_pause_button"
      role="switch"
      aria-label={translate('Audio')}
      aria-checked={isPlaying}
      onPress={togglePlayback}
    >
      <KestovaIcon name={isPlaying ? 'pause-button' : 'play-button'} size={ICON_SIZE.control} />
    </IconButton>
  );
}

/**
 * `box-none` lets touches beside the card reach the screen below, though the layer covers it. The
 * row takes all the width that the pause button leaves, and tabular digits keep the time from
 * shifting as it counts.
 */
const useStyles = themedStyles((colors) => ({
  layer: { overflow: 'hidden', pointerEvents: 'box-none' },
  card: {
    position: 'absolute',
    top: 0,
    left: 0,
    height: CARD_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    paddingEnd: SPACE.xs,
    borderRadius: CORNER,
    boxShadow: `0 6px 18px rgba(0, 0, 0, ${colors.isDark ? 0.5 : 0.16})`,
  },
  row: {
    flex: 1,
    height: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.md,
    paddingStart: SPACE.md,
    paddingEnd: SPACE.xs,
    borderRadius: CORNER,
    overflow: 'hidden',
  },
  texts: { flex: 1 },
  title: { fontSize: FONT_SIZE.body, fontWeight: '600', color: colors.fg },
  detail: { fontSize: FONT_SIZE.footnote, fontVariant: ['tabular-nums'], color: colors.fgMuted },
}));
