import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useTranslate } from '@/core/localisation/useTranslate';
import { PODCAST_SPEAKERS } from '@/features/audio/speakers';
import { useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { ACCENT, DeckText, type PreviewProps } from '@/features/onboarding/intro/deck/previewParts';
import { FaceRow } from '@/features/onboarding/proof/FaceRow';
import type { ThemeColors } from '@/ui/theme/palette';
import { RADIUS } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

const SPEAKERS = PODCAST_SPEAKERS.filter(({ key }) => key === 'zorra' || key === 'tovik');
const WAVE_BARS = 16;
/** A whole number, so that the wave doesn't jump when the loop starts again. */
const WAVE_CYCLES = 8;

export function PodcastPreview({ local, clock }: PreviewProps) {
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();
  const colors = useThemeColors();
  const [first = '', second = ''] = SPEAKERS.map(({ label }) => label);
  const played = useAnimatedStyle(() => ({ transform: [{ translateX: `${18 + 44 * local.get() - 100}%` }] }));

  return (
    <View style={styles.player}>
      <View style={styles.episode}>
        <FaceRow faces={SPEAKERS.map(({ image }) => image)} size={44} ringColor={colors.surfaceCard} />
        <View style={styles.names}>
          <DeckText numberOfLines={2} style={styles.title}>
            {translate('Cell biology, explained')}
          </DeckText>
          <DeckText numberOfLines={2} style={styles.speakers}>
            {translate('{first} & {second} · 8 min', { first, second })}
          </DeckText>
        </View>
      </View>
      <View style={styles.wave}>
        {Array.from({ length: WAVE_BARS }, (_, index) => (
          <WaveBar key={index} index={index} clock={clock} />
        ))}
      </View>
      <View style={styles.track}>
        <Animated.View style={[styles.fill, played]} />
      </View>
    </View>
  );
}

function WaveBar({ index, clock }: Pick<PreviewProps, 'clock'> & { index: number }) {
  const styles = useTabletStyles(describeStyles);
  const swung = useAnimatedStyle(() => {
    const swing = Math.sin(2 * Math.PI * WAVE_CYCLES * clock.get() + 0.7 * index);
    return { transform: [{ scaleY: 0.25 + 0.75 * Math.abs(swing) }] };
  });

  return <Animated.View style={[styles.bar, swung]} />;
}

function describeStyles(s: SizeFunction, colors: ThemeColors) {
  return StyleSheet.create({
    player: { gap: s(18) },
    episode: { flexDirection: 'row', alignItems: 'center', gap: s(10) },
    names: { flex: 1, gap: s(2) },
    title: { fontSize: s(15), lineHeight: s(20), fontWeight: '800' },
    speakers: { fontSize: s(12), lineHeight: s(16), color: colors.fgMuted },
    wave: { flexDirection: 'row', justifyContent: 'space-between' },
    bar: { width: s(6), height: s(34), borderRadius: s(3), backgroundColor: ACCENT },
    track: { height: s(6), borderRadius: RADIUS.pill, overflow: 'hidden', backgroundColor: colors.line },
    fill: { flex: 1, borderRadius: RADIUS.pill, backgroundColor: ACCENT },
  });
}
