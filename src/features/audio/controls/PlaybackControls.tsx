import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { Easing, useSharedValue, withTiming } from 'react-native-reanimated';
import { analyticsContext } from '@/contract/analyticsContext';
import { analyticsLabel } from '@/core/analytics/analyticsLabel';
import { clamp } from '@/core/clamp';
import { formatDuration } from '@/core/clockTime';
import { useTranslate } from '@/core/localisation/useTranslate';
import { nextSpeed, SKIP_MS } from '@/features/audio/controls/playbackRules';
import { Scrubber } from '@/features/audio/controls/Scrubber';
import {
  createSeekKeeper,
  type OnSeek,
  type PlayerReport,
  type SeekMethod,
} from '@/features/audio/controls/seekKeeper';
import { Pressable, type PressableProps } from '@/ui/controls/Pressable';
import { Spinner } from '@/ui/feedback/Spinner';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { ON_FILL } from '@/ui/theme/palette';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

const GLIDE = { duration: 250, easing: Easing.linear };
const SPINNER_DELAY_MS = 300;

/** Times are in milliseconds. */
export type PlaybackControlsProps = PlayerReport & {
  analyticsId: string;
  duration: number;
  isLoading?: boolean;
  playbackSpeed?: number;
  onPlayPause: () => void;
  onSeek: OnSeek;
  onShare?: () => void;
  onPlaybackSpeedChange?: (speed: number) => void;
  onScrubStart?: () => void;
  onScrubEnd?: () => void;
};

const tapLightly = () => void impactAsync(ImpactFeedbackStyle.Light);

/** The transport bar. It owns no player: it shows what its owner reports, and passes the user's wishes on. */
export function PlaybackControls({
  analyticsId,
  currentTime,
  appliedSeek,
  duration,
  isPlaying,
  isLoading = false,
  playbackSpeed = 1,
  onPlayPause,
  onSeek,
  onShare,
  onPlaybackSpeedChange,
  onScrubStart,
  onScrubEnd,
}: PlaybackControlsProps) {
  const styles = useStyles();
  const translate = useTranslate();
  const position = useSharedValue(currentTime);
  const [keeper] = useState(() =>
    createSeekKeeper((time, options) => position.set(options?.glide ? withTiming(time, GLIDE) : time), {
      currentTime,
      isPlaying,
      appliedSeek,
    }),
  );

  useEffect(
    () => keeper.follow({ currentTime, isPlaying, appliedSeek }),
    [keeper, currentTime, isPlaying, appliedSeek],
  );
  useEffect(() => () => keeper.dropTarget(), [keeper]);

  function skip(deltaMs: number, method: SeekMethod) {
    void keeper.commit(clamp(position.get() + deltaMs, 0, duration), method, onSeek);
    tapLightly();
  }

  function startDrag() {
    keeper.startScrub();
    onScrubStart?.();
    tapLightly();
  }

  function endDrag(target?: number) {
    if (target === undefined) keeper.cancelScrub();
    else void keeper.commit(target, 'scrubber', onSeek);
    onScrubEnd?.();
    tapLightly();
  }

  return (
    <View style={styles.bar}>
      <Scrubber
        position={position}
        duration={duration}
        onDragStart={startDrag}
        onDragEnd={endDrag}
        onStep={(deltaMs) => skip(deltaMs, 'scrubber')}
      />
      <View style={styles.controls}>
        {onPlaybackSpeedChange ? (
          <SmallControl
            ph-label={analyticsLabel(analyticsId, 'speed_button')}
            onPress={() => {
              tapLightly();
              onPlaybackSpeedChange(nextSpeed(playbackSpeed));
            }}
          >
            <Text numberOfLines={1} maxFontSizeMultiplier={1.1} style={styles.speed}>{`${playbackSpeed}x`}</Text>
          </SmallControl>
        ) : (
          <View style={styles.small} />
        )}
        <SmallControl
          ph-label={analyticsLabel(analyticsId, 'skip_back_button')}
          aria-label={`${translate('Skip')} −${formatDuration(SKIP_MS)}`}
          onPress={() => skip(-SKIP_MS, 'skip_back')}
        >
          <KestovaIcon name="skip-back-blue" size={ICON_SIZE.control} />
        </SmallControl>
        <PlayPauseButton analyticsId={analyticsId} isPlaying={isPlaying} isLoading={isLoading} onPress={onPlayPause} />
        <SmallControl
          ph-label={analyticsLabel(analyticsId, 'skip_forward_button')}
          aria-label={`${translate('Skip')} +${formatDuration(SKIP_MS)}`}
          onPress={() => skip(SKIP_MS, 'skip_forward')}
        >
          <KestovaIcon name="skip-forward-blue" size={ICON_SIZE.control} />
        </SmallControl>
        {onShare ? (
          <SmallControl
            ph-label={analyticsLabel(analyticsId, 'share_button')}
            aria-label={translate('Share')}
            onPress={() => {
              tapLightly();
              onShare();
            }}
          >
            <KestovaIcon name="share-tray-blue" size={ICON_SIZE.control} />
          </SmallControl>
        ) : (
          <View style={styles.small} />
        )}
      </View>
    </View>
  );
}

function SmallControl(props: PressableProps) {
  const styles = useStyles();
  return <Pressable {...props} style={({ pressed }) => [styles.small, pressed && styles.pressed]} />;
}

type PlayPauseProps = { analyticsId: string; isPlaying: boolean; isLoading: boolean; onPress: () => void };

function PlayPauseButton({ analyticsId, isPlaying, isLoading, onPress }: PlayPauseProps) {
  const styles = useStyles();
  const translate = useTranslate();
  const [isSlow, setIsSlow] = useState(false);

  useEffect(() => {
    if (!isLoading) return;
    const timer = setTimeout(() => setIsSlow(true), SPINNER_DELAY_MS);
    return () => {
      clearTimeout(timer);
      setIsSlow(false);
    };
  }, [isLoading]);

  return (
    <Pressable
      ph-label={analyticsLabel(analyticsId, 'play_pause_button')}
      {...analyticsContext({ state: isPlaying ? 'playing' : 'paused' })}
      role="switch"
      aria-label={translate('Audio')}
      aria-checked={isPlaying}
      aria-busy={isLoading}
      disabled={isLoading}
      onPress={() => {
        void impactAsync(ImpactFeedbackStyle.Medium);
        onPress();
      }}
      style={({ pressed }) => [styles.playPause, pressed && styles.pressed]}
    >
      {isSlow ? (
        <Spinner size={ICON_SIZE.small} thickness={2} color={ON_FILL} />
      ) : (
        <KestovaIcon name={isPlaying ? 'pause-button' : 'play-button'} tone="on-color" size={ICON_SIZE.control} />
      )}
    </Pressable>
  );
}

const CENTRED = { alignItems: 'center', justifyContent: 'center', borderRadius: RADIUS.pill } as const;

const useStyles = themedStyles((colors) => ({
  bar: { gap: SPACE.xs },
  controls: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly' },
  small: { ...CENTRED, width: MIN_TOUCH_SIZE, height: MIN_TOUCH_SIZE },
  playPause: { ...CENTRED, width: 56, height: 56, backgroundColor: colors.action },
  pressed: { opacity: 0.7 },
  speed: { fontSize: FONT_SIZE.label, fontWeight: '700', color: colors.actionText },
}));
