import { Text, View } from 'react-native';
import Animated, { useReducedMotion } from 'react-native-reanimated';
import { useTranslate } from '@/core/localisation/useTranslate';
import { BALANCED_LINES_PROPS } from '@/platform/view/balancedLines';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MAX_TEXT_GROWTH, SPACE } from '@/ui/theme/tokens';

const FADE = { transitionProperty: 'opacity', transitionDuration: 300 } as const;

/** The greeting above the library. Its line keeps its height until there is one. */
export function LibraryHero({ greeting }: { greeting?: string }) {
  const translate = useTranslate();
  const styles = useStyles();
  const isStill = useReducedMotion();

  return (
    <View style={styles.hero}>
      <Animated.View aria-hidden={!greeting} style={[styles.line, { opacity: greeting ? 1 : 0 }, !isStill && FADE]}>
        <Text role="heading" maxFontSizeMultiplier={MAX_TEXT_GROWTH} {...BALANCED_LINES_PROPS} style={styles.greeting}>
          {greeting ?? ' '}
        </Text>
      </Animated.View>
      <Text style={styles.subtitle}>{translate('Turn anything into a study set')}</Text>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  // Room for a greeting of two lines, so that the list doesn't jump when one arrives.
  hero: {
    minHeight: 124,
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 6,
    paddingHorizontal: SPACE.xxxl,
    paddingTop: SPACE.sm,
    paddingBottom: SPACE.xxl,
  },
  // Breaks a long name rather than letting it leave the screen.
  line: { maxWidth: '100%' },
  greeting: {
    textAlign: 'center',
    fontSize: FONT_SIZE.headline,
    lineHeight: 30,
    fontWeight: '800',
    letterSpacing: -0.3,
    color: colors.fg,
  },
  subtitle: { textAlign: 'center', fontSize: FONT_SIZE.body, color: colors.fgMuted },
}));
