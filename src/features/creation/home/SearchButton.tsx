import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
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

/** Floats in the home's bottom corner, at the start edge. */
export function SearchButton() {
  const translate = useTranslate();
  const navigation = useNavigation();
  const isDark = useIsDark();
  const { floatingButtonSize: size, floatingButtonBottom, floatingButtonEdgeOffset, plusIconSize } = usePillMetrics();
  const place = { width: size, height: size, bottom: floatingButtonBottom, start: floatingButtonEdgeOffset };

  function openSearch() {
    void impactAsync(ImpactFeedbackStyle.Light);
    navigation.navigate('Search');
  }

  return (
    <PressInButton
      ph-label="library.home.search_button"
      aria-label={translate('Search Study Sets')}
      onPress={openSearch}
      style={[styles.circle, place, floatingFill(isDark)]}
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
  );
}

const styles = StyleSheet.create({
  circle: { position: 'absolute', alignItems: 'center', justifyContent: 'center', borderRadius: RADIUS.pill },
});
