import { useEffect } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { msg, type MessageKey } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { LiveSessionState } from '@/features/audio/live/liveState';
import { useLiveLevels, useLivePodcast } from '@/features/audio/live/useLivePodcast';
import { Pressable } from '@/ui/controls/Pressable';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { RootPortal } from '@/ui/portal/RootPortal';
import { FILLS, lightColours, ON_FILL } from '@/ui/theme/palette';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

const BAR_WIDTH = 4;
const BAR_GROWTH = 24;

const STATUS = {
  idle: { text: msg('Ready'), colour: 'grey3' },
  connecting: { text: msg('Connecting...'), colour: 'grey3' },
  listening: { text: msg('Listening...'), colour: 'correctDark' },
  speaking: { text: msg('Speaking...'), colour: 'tertiary' },
  error: { text: msg('Connection error'), colour: 'dangerText' },
} as const satisfies Record<LiveSessionState, { text: MessageKey; colour: string }>;

/** The microphone is never open without this bar: it floats above the screen while its own place is out of sight. */
export function LiveControlsBar({ isPlaceShown }: { isPlaceShown: boolean }) {
  const styles = useStyles();
  const { endLiveConversation } = useLivePodcast();
  useEffect(() => endLiveConversation, [endLiveConversation]);

  if (isPlaceShown) return <Panel />;
  return (
    <RootPortal id="live-controls">
      <View style={styles.floating}>
        <Panel />
      </View>
    </RootPortal>
  );
}

/** The status of the live conversation, the user's voice as a waveform, and the way out. */
function Panel() {
  const styles = useStyles();
  const colors = useThemeColors();
  const translate = useTranslate();
  const insets = useSafeAreaInsets();
  const { state: live, endLiveConversation, resetError } = useLivePodcast();
  const showsError = live.state === 'error' || live.error !== null;
  const status = STATUS[showsError ? 'error' : live.state];

  function end() {
    void impactAsync(ImpactFeedbackStyle.Medium);
    if (showsError) resetError();
    endLiveConversation();
  }

  return (
    <View style={[styles.panel, { paddingBottom: SPACE.xl + insets.bottom }]}>
      <Text aria-live="polite" style={[styles.status, { color: colors[status.colour] }]}>
        {live.error?.message ?? translate(status.text)}
      </Text>
      <View aria-hidden style={[styles.waveform, live.state === 'speaking' && styles.faint]}>
        {(live.state === 'listening' || live.state === 'speaking') && <WaveformBars />}
      </View>
      <Pressable
        ph-label="podcast.live_controls.end_call_button"
        onPress={end}
        style={({ pressed }) => [styles.button, showsError && styles.dismiss, pressed && styles.pressed]}
      >
        <View style={[styles.icon, !showsError && styles.lyingDown]}>
          <KestovaIcon name="phone-call" tone="on-color" size={ICON_SIZE.control} />
        </View>
        <Text style={styles.label}>{showsError ? translate('OK') : translate('End call')}</Text>
      </Pressable>
    </View>
  );
}

/** Mirrored around the middle bar. */
function WaveformBars() {
  const styles = useStyles();
  const { frequencyBins } = useLiveLevels();
  const middle = Math.floor(frequencyBins.length / 2);

  return frequencyBins.map((_, index) => {
    const level = frequencyBins[Math.abs(index - middle)] ?? 0;
    const height = BAR_WIDTH + Math.round(level * BAR_GROWTH);
    return <View key={index} testID="live-waveform-bar" style={[styles.bar, { height }]} />;
  });
}

const useStyles = themedStyles((colors) => ({
  floating: { position: 'absolute', start: 0, end: 0, bottom: 0 },
  panel: {
    paddingTop: SPACE.lg,
    paddingHorizontal: SPACE.xl,
    borderTopLeftRadius: RADIUS.lg,
    borderTopRightRadius: RADIUS.lg,
    backgroundColor: colors.light,
    ...(!colors.isDark && { boxShadow: '0 -2px 12px rgba(0, 0, 0, 0.1)' }),
  },
  status: { fontSize: FONT_SIZE.label, fontWeight: '600', textAlign: 'center' },
  waveform: {
    height: 36,
    marginBottom: 14,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACE.xs,
    opacity: 0.85,
  },
  faint: { opacity: 0.5 },
  bar: { width: BAR_WIDTH, borderRadius: RADIUS.pill, backgroundColor: '#22C55E' },
  button: {
    minHeight: MIN_TOUCH_SIZE,
    paddingVertical: 14,
    paddingHorizontal: SPACE.xl + ICON_SIZE.control,
    justifyContent: 'center',
    borderRadius: RADIUS.pill,
    backgroundColor: FILLS.danger.face,
  },
  // The dark theme's grey is too light for white text.
  dismiss: { backgroundColor: lightColours.grey3 },
  pressed: { opacity: 0.8 },
  icon: { position: 'absolute', start: SPACE.xl },
  lyingDown: { transform: [{ rotate: '135deg' }] },
  label: { fontSize: FONT_SIZE.body, fontWeight: '700', textAlign: 'center', color: ON_FILL },
}));
