import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import type { StudySet } from '@/contract/models/studySet';
import { useTranslate } from '@/core/localisation/useTranslate';
import {
  generatingStudyMethods,
  isStudySetReadingMaterial,
  methodsShownBeingCreated,
} from '@/features/library/model/generation';
import { studySetGeneratingLabel } from '@/features/library/model/generationLabels';
import { STUDY_METHOD_ICONS, studyMethodTint } from '@/features/library/model/studyMethods';
import { useGenerationViewedEvent } from '@/features/library/model/useStudySetEvents';
import { lazyLayer } from '@/ui/loading/lazyLayer';
import { SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

const ZubMakingScene = lazyLayer(async () => (await import('@/features/library/card/ZubMakingScene')).ZubMakingScene);

export const SCENE_EXIT_MS = 350;
const ENTER = { duration: 400, easing: Easing.out(Easing.cubic) };
const EXIT = { duration: SCENE_EXIT_MS, easing: Easing.in(Easing.cubic) };

/** Covers a card's rows while the material is read or the set's first methods are made. While leaving it keeps what it showed last. */
export function StudySetCreatingScene({ studySet, isLeaving = false }: { studySet: StudySet; isLeaving?: boolean }) {
  const translate = useTranslate();
  const colors = useThemeColors();
  const [shown, setShown] = useState(studySet);
  if (!isLeaving && shown !== studySet) setShown(studySet);
  useGenerationViewedEvent(shown, 'library', 'library');

  const opacity = useSharedValue(0);
  const scale = useSharedValue(0.96);
  useEffect(() => {
    opacity.set(isLeaving ? withTiming(0, EXIT) : withTiming(1, ENTER));
    scale.set(isLeaving ? withTiming(0.9, EXIT) : withTiming(1, ENTER));
  }, [isLeaving, opacity, scale]);
  const presence = useAnimatedStyle(() => ({ opacity: opacity.get(), transform: [{ scale: scale.get() }] }));

  const methods = isStudySetReadingMaterial(shown) ? generatingStudyMethods(shown) : methodsShownBeingCreated(shown);
  const items = methods.map((method) => ({
    icon: STUDY_METHOD_ICONS[method],
    tint: studyMethodTint(method, colors),
  }));

  return (
    <View style={[StyleSheet.absoluteFill, styles.cover]}>
      <Animated.View style={[styles.centre, presence]}>
        <ZubMakingScene pose="write" items={items} label={studySetGeneratingLabel(shown, translate)} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  cover: { pointerEvents: 'none' },
  centre: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: SPACE.xl },
});
