import { StyleSheet, View } from 'react-native';
import Animated, { FadeIn, useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useTabletSize, useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { useGliding } from '@/features/onboarding/scene/sceneMotion';
import { Pressable } from '@/ui/controls/Pressable';
import { ChevronBack } from '@/ui/icons/directional';
import { isRTL } from '@/ui/layout/direction';
import { withAlpha } from '@/ui/theme/color';
import { ON_FILL } from '@/ui/theme/palette';

const enterHeader = FadeIn.duration(140);
const BACK_REACH = 12;

type Props = { progress?: number; onBack?: () => void; sidePadding: number };

export function SceneHeader({ progress, onBack, sidePadding }: Props) {
  const s = useTabletSize();
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();
  const { top } = useSafeAreaInsets();

  return (
    <View style={[styles.header, { paddingTop: top + s(8), paddingHorizontal: sidePadding }]}>
      <Animated.View entering={enterHeader} style={styles.row}>
        {onBack && (
          <Pressable
            ph-label="onboarding.scene.back_button"
            aria-label={translate('Back')}
            onPress={() => onBack()}
            style={styles.back}
          >
            <ChevronBack size={s(26)} color={ON_FILL} />
          </Pressable>
        )}
        {progress !== undefined && <OnboardingProgressBar progress={progress} />}
      </Animated.View>
    </View>
  );
}

function OnboardingProgressBar({ progress }: { progress: number }) {
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();
  const shown = useGliding(progress);
  const stretched = useAnimatedStyle(() => ({ transform: [{ scaleX: shown.get() }] }));

  return (
    <View
      accessible
      role="progressbar"
      aria-label={translate('Your progress')}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(progress * 100)}
      style={styles.track}
    >
      <Animated.View style={[styles.fill, stretched]} />
    </View>
  );
}

function describeStyles(s: SizeFunction) {
  const backSize = s(32) + 2 * BACK_REACH;
  return StyleSheet.create({
    header: { minHeight: s(52) },
    row: { height: s(32), flexDirection: 'row', alignItems: 'center', gap: s(12) },
    back: {
      width: backSize,
      height: backSize,
      margin: -BACK_REACH,
      borderRadius: backSize / 2,
      alignItems: 'center',
      justifyContent: 'center',
    },
    track: {
      flex: 1,
      height: s(10),
      borderRadius: s(5),
      overflow: 'hidden',
      backgroundColor: withAlpha(ON_FILL, 0.28),
    },
    fill: { flex: 1, backgroundColor: ON_FILL, transformOrigin: isRTL ? 'right' : 'left' },
  });
}
