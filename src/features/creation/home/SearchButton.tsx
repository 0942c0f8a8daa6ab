import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, withTiming } from 'react-native-reanimated';
import { useTranslate } from '@/core/localisation/useTranslate';
import { GlassView } from '@/platform/view/glass';
import { PressInButton } from '@/ui/controls/PressInButton';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { usePillMetrics } from '@/ui/layout/usePillMetrics';
import { floatingFill } from '@/ui/theme/floating';
import { ON_FILL } from '@/ui/theme/palette';
import { RADIUS } from '@/ui/theme/tokens';
import { useIsDark } from '@/ui/theme/useTheme';

const FADE = { duration: 200 };

/** Floats in the home's bottom corner, at the start edge. */
export function SearchButton({ isHidden }: { isHidden: boolean }) {
  const translate = useTranslate();
  const navigation = useNavigation();
  const isDark = useIsDark();
  const { floatingButtonSize: size, floatingButtonBottom, floatingButtonEdgeOffset, plusIconSize } = usePillMetrics();
  const place = { width: size, height: size, bottom: floatingButtonBottom, start: floatingButtonEdgeOffset };
  const fade = useAnimatedStyle(() => ({
    opacity: withTiming(isHidden ? 0 : 1, FADE),
    transform: [{ scale: withTiming(isHidden ? 0.85 : 1, FADE) }],
  }));

  function openSearch() {
    void impactAsync(ImpactFeedbackStyle.Light);
    navigation.navigate('Search');
  }

  return (
    <Animated.View aria-hidden={isHidden} style={[styles.circle, place, fade]}>
      <PressInButton
        ph-label="library.home.search_button"
        aria-label={translate('Search Study Sets')}
        disabled={isHidden}
        onPress={openSearch}
        style={[StyleSheet.absoluteFill, styles.circle, floatingFill(isDark)]}
      >
        {GlassView ? (
          <GlassView
            isInteractive
            glassEffectStyle="regular"
            colorScheme={isDark ? 'dark' : 'light'}
            style={[StyleSheet.absoluteFill, styles.circle]}
          >
            <KestovaIcon name="search-glass" size={plusIconSize} />
          </GlassView>
        ) : (
          <KestovaIcon name="search-glass" size={plusIconSize} tone="on-color" color={ON_FILL} />
        )}
      </PressInButton>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  circle: { position: 'absolute', alignItems: 'center', justifyContent: 'center', borderRadius: RADIUS.pill },
});
