import { StyleSheet, Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { cardLook } from '@/features/onboarding/controls/cardLook';
import { useTabletSize, useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { BALANCED_LINES_PROPS } from '@/platform/view/balancedLines';
import { Path, Svg } from '@/platform/view/svg';
import type { ThemeColors } from '@/ui/theme/palette';
import { useThemeColors } from '@/ui/theme/useTheme';

// A plain drawing of our own: a shield with an open book, and the name in single strokes.
const CRIMSON = '#a51c30';
const SHIELD = 'M6 8H134V84C134 122 106 146 70 159C34 146 6 122 6 84Z';
const BOOK = 'M32 46C45 42 58 44 67 51V105C58 98 45 96 32 100ZM108 46C95 42 82 44 73 51V105C82 98 95 96 108 100Z';
const LETTERING = [
  'M168 52V112M208 52V112M168 82H208',
  'M228 112L252 52L276 112M237 93H267',
  'M296 112V52H316C339 52 339 84 316 84H296M316 84L336 112',
  'M350 52L374 112L398 52',
  'M406 112L430 52L454 112M415 93H445',
  'M474 112V52H494C517 52 517 84 494 84H474M494 84L514 112',
  'M538 52V112H556C596 112 596 52 556 52Z',
].join('');

export function HarvardQuote() {
  const s = useTabletSize();
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();
  const { fg } = useThemeColors();
  const quote = translate(
    'Students with access to an AI tutor achieved twice the improvement in less time compared to those learning in a traditional classroom.',
  );

  return (
    <View style={styles.card}>
      <View accessible role="img" aria-label="Harvard University">
        <Svg width={s(132)} height={s(36.3)} viewBox="0 0 600 165">
          <Path d={SHIELD} fill={CRIMSON} />
          <Path d={BOOK} fill="#FFFFFF" />
          <Path d={LETTERING} fill="none" stroke={fg} strokeWidth={9} strokeLinecap="round" strokeLinejoin="round" />
        </Svg>
      </View>
      <Text style={styles.quote}>“{quote}”</Text>
      <Text {...BALANCED_LINES_PROPS} style={styles.source}>
        {translate('Harvard study: AI Tutoring Outperforms In-Class Active Learning')}
      </Text>
    </View>
  );
}

function describeStyles(s: SizeFunction, colors: ThemeColors) {
  return StyleSheet.create({
    card: { ...cardLook(s, colors), alignItems: 'center', gap: s(10), padding: s(18) },
    quote: { fontSize: s(15), lineHeight: s(21), fontWeight: '600', textAlign: 'center', color: colors.fg },
    source: { fontSize: s(12), lineHeight: s(16), textAlign: 'center', color: colors.fgMuted },
  });
}
