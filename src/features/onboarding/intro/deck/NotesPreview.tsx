import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { ramp } from '@/features/onboarding/intro/deck/deckMotion';
import { ACCENT, DeckText, type PreviewProps } from '@/features/onboarding/intro/deck/previewParts';
import { withAlpha } from '@/ui/theme/color';
import type { ThemeColors } from '@/ui/theme/palette';
import { RADIUS } from '@/ui/theme/tokens';

const LINE_WIDTHS = ['90%', '75%', '82%'] as const;
const LINE_SLIDE = 8;

export function NotesPreview({ local }: PreviewProps) {
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();
  const swept = useAnimatedStyle(() => ({ transform: [{ scaleX: ramp(local.get(), 0.45, 0.62) }] }));

  return (
    <View style={styles.notes}>
      <DeckText numberOfLines={1} style={styles.title}>
        {translate('Key ideas')}
      </DeckText>
      <View style={styles.keyTerm}>
        <Animated.View style={[styles.highlight, swept]} />
        <DeckText numberOfLines={3} style={styles.term}>
          {translate("Mitochondria are the cell's powerhouse")}
        </DeckText>
      </View>
      {LINE_WIDTHS.map((width, index) => (
        <NoteLine key={width} index={index} width={width} local={local} />
      ))}
    </View>
  );
}

function NoteLine({ index, width, local }: Pick<PreviewProps, 'local'> & { index: number; width: `${number}%` }) {
  const styles = useTabletStyles(describeStyles);

  const written = useAnimatedStyle(() => {
    const shown = ramp(local.get() - 0.08 * index, 0.12, 0.2);
    return { opacity: shown, transform: [{ translateX: (shown - 1) * LINE_SLIDE }] };
  });

  return (
    <Animated.View style={[styles.line, written]}>
      <View style={styles.bullet} />
      <View style={[styles.bar, { width }]} />
    </Animated.View>
  );
}

function describeStyles(s: SizeFunction, colors: ThemeColors) {
  return StyleSheet.create({
    notes: { gap: s(12) },
    title: { fontSize: s(19), lineHeight: s(26), fontWeight: '800' },
    keyTerm: { alignSelf: 'flex-start', maxWidth: '100%', marginTop: s(-4) },
    highlight: {
      position: 'absolute',
      top: s(2),
      bottom: 0,
      left: s(-3),
      right: s(-3),
      borderRadius: s(5),
      backgroundColor: withAlpha(ACCENT, 0.22),
      transformOrigin: 'left',
    },
    term: { fontSize: s(13), lineHeight: s(21), fontWeight: '600' },
    line: { flexDirection: 'row', alignItems: 'center', gap: s(8) },
    bullet: { width: s(5), height: s(5), borderRadius: RADIUS.pill, backgroundColor: colors.fgMuted },
    bar: { height: s(9), borderRadius: RADIUS.pill, backgroundColor: colors.line },
  });
}
