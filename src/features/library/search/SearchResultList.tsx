import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect, type ReactElement } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSequence, withTiming } from 'react-native-reanimated';
import type { StudySet } from '@/contract/models/studySet';
import { trackEvent } from '@/core/analytics/events';
import { useTranslate } from '@/core/localisation/useTranslate';
import { STUDY_METHOD_TAB, type ShownStudyMethod } from '@/features/library/model/studyMethods';
import { SearchResultRow } from '@/features/library/search/SearchResultRow';
import { dismissKeyboard, useKeyboard } from '@/platform/input/keyboard';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, SPACE } from '@/ui/theme/tokens';

type Props = { studySets: readonly StudySet[]; isRecents: boolean; whenEmpty?: ReactElement };

export function SearchResultList({ studySets, isRecents, whenEmpty }: Props) {
  const styles = useStyles();
  const translate = useTranslate();
  const navigation = useNavigation();
  const keyboard = useKeyboard();
  const { motion, blink } = useListMotion(studySets);

  function open(studySetData: StudySet, position: number, method?: ShownStudyMethod) {
    if (!isRecents) trackEvent('search_result_opened', { result_type: 'study_set', position });
    navigation.navigate('StudySet', method ? { studySetData, initialTab: STUDY_METHOD_TAB[method] } : { studySetData });
    blink();
  }

  const heading = (
    <Text role="heading" aria-level={2} style={styles.heading}>
      {translate('Recents')}
    </Text>
  );

  return (
    <View style={styles.area}>
      <Animated.View style={[styles.area, motion]}>
        <FlatList
          data={studySets}
          keyExtractor={({ _id }) => _id}
          renderItem={({ item, index }) => (
            <SearchResultRow
              studySet={item}
              position={index}
              isRecent={isRecents}
              onOpen={(method) => open(item, index, method)}
            />
          )}
          ListHeaderComponent={isRecents && studySets.length > 0 ? heading : undefined}
          ListEmptyComponent={whenEmpty}
          ItemSeparatorComponent={Hairline}
          initialNumToRender={14}
          windowSize={7}
          keyboardShouldPersistTaps="handled"
          // Not `keyboardDismissMode`: in a browser that leaves the field on any scroll, as when the list shrinks.
          onScrollBeginDrag={dismissKeyboard}
          onTouchMove={dismissKeyboard}
          contentContainerStyle={{ paddingBottom: keyboard.isShown ? 100 : 40 }}
        />
      </Animated.View>
    </View>
  );
}

/** The rows rise into view whenever they are others, and blink when one of them is opened. */
function useListMotion(studySets: readonly StudySet[]) {
  const arrival = useSharedValue(1);
  const brightness = useSharedValue(1);

  useLayoutEffect(() => {
    if (studySets.length === 0) return;
    arrival.set(0);
    arrival.set(withTiming(1, { duration: 300 }));
  }, [studySets, arrival]);

  const motion = useAnimatedStyle(() => ({
    opacity: arrival.get() * brightness.get(),
    transform: [{ translateY: 20 * (1 - arrival.get()) }],
  }));
  const blink = () =>
    brightness.set(withSequence(withTiming(0.7, { duration: 100 }), withTiming(1, { duration: 150 })));

  return { motion, blink };
}

function Hairline() {
  return <View style={useStyles().hairline} />;
}

const useStyles = themedStyles((colors) => ({
  area: { flex: 1, overflow: 'hidden' },
  heading: {
    marginHorizontal: SPACE.lg,
    marginTop: SPACE.md,
    marginBottom: SPACE.xxs,
    fontSize: FONT_SIZE.label,
    fontWeight: '600',
    color: colors.fgMuted,
  },
  hairline: { height: StyleSheet.hairlineWidth, marginHorizontal: SPACE.lg, backgroundColor: colors.line },
}));
