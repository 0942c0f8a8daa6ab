/*
 * Draws the subjects as a scrolling strip and connects it to the controller from
 * `createSubjectScroll`, which decides what scrolling, dragging and pressing do. Item widths come
 * in through layout events and become the stops, the offsets that centre each subject. After each
 * render the controller gets the current stops, selection and callbacks, and it answers by calling
 * `onSelect` or `scrollTo`. The strip stays transparent until all widths are known.
 */
import { useEffect, useLayoutEffect, useRef, useState, type ComponentRef, type ReactNode } from 'react';
import { ScrollView, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';
import { analyticsContext, type AnalyticsProperties } from '@/contract/analyticsContext';
import { SUBJECT_OPTIONS, type Subject } from '@/features/solve/subjects/subjects';
import {
  createSubjectScroll,
  stopsOf,
  type ItemWidths,
  type StripLayout,
} from '@/features/solve/subjects/subjectScroll';
import { currentChoiceProps } from '@/platform/view/currentChoice';
import { Pressable } from '@/ui/controls/Pressable';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { MIN_TOUCH_SIZE, RADIUS } from '@/ui/theme/tokens';

export type Fade = { delay: number; duration: number };

type Props = StripLayout & {
  selected: Subject;
  onSelect: (subject: Subject) => void;
  /** On screen and in use. Only then does scrolling select, and the selected subject return to the middle. */
  isLive: boolean;
  /**
   * Milliseconds to wait, after the strip goes live or the selected stop moves, before centring
   * again.
   */
  recentreDelay: number;
  /** How the strip appears once it is centred. */
  fade: Fade;
  itemLabel: string;
  itemContext: (subject: Subject, position: number) => AnalyticsProperties;
  itemStyle: StyleProp<ViewStyle>;
  renderItem: (subject: Subject) => ReactNode;
};

/** The nine subjects in a row. The one in the middle is the selected one. */
export function SubjectScroller(props: Props) {
  const { selected, onSelect, isLive, recentreDelay, fade, width, edgeSpace, gap } = props;
  const { itemLabel, itemContext, itemStyle, renderItem } = props;
  const area = useRef<ComponentRef<typeof ScrollView>>(null);
  // React calls the function once, so one controller with its motion and timers lasts as long as
  // the strip is mounted.
  const [scroll] = useState(createSubjectScroll);
  const [widths, setWidths] = useState<ItemWidths>({});
  const opacity = useSharedValue(0);
  const shown = useAnimatedStyle(() => ({ opacity: opacity.get() }));

  // Null until each subject has a width; one missing item holds back the whole strip.
  const stops = stopsOf(widths, { width, edgeSpace, gap });
  // A plain number, so an effect can depend on it by value, whereas `stops` is a new object on
  // each render.
  const selectedStop = stops?.[selected];
  const isMeasured = stops !== null;

  // Has no dependency list on purpose: the controller must not keep old callbacks or stops. As a
  // layout effect it runs before the effects below, whose `recentre` needs the current strip. The
  // `selected` prop also replaces the selection that the controller noted for itself.
  useLayoutEffect(() => {
    scroll.update({
      stops,
      selected,
      isLive,
      onSelect(subject) {
        // The controller calls this only when the subject changes, so there is one tap for each
        // subject passed and none for small movements.
        void impactAsync(ImpactFeedbackStyle.Light);
        onSelect(subject);
      },
      scrollTo: (x, animated) => area.current?.scrollTo({ x, animated }),
    });
  });
  // Returns `stop` as the cleanup, which clears the timer and drops the callbacks on unmount.
  useEffect(() => scroll.stop, [scroll]);

  // Depends on whether the strip is measured, not on the stops, so a changed width doesn't start
  // the fade again. The jump to the selected subject comes first and isn't animated, so it happens
  // while the strip is still transparent.
  useEffect(() => {
    if (!isMeasured) return;
    scroll.recentre();
    opacity.set(withDelay(fade.delay, withTiming(1, { duration: fade.duration })));
  }, [isMeasured, scroll, opacity, fade]);

  // Brings the selected subject back to the middle when its width, the pane or the selection
  // changes. A newer change cancels the pending timer, and `recentre` does nothing if the strip is
  // moving by then.
  useEffect(() => {
    if (!isLive || selectedStop === undefined) return;
    const timer = setTimeout(scroll.recentre, recentreDelay);
    return () => clearTimeout(timer);
  }, [isLive, selectedStop, recentreDelay, scroll]);

  // Merges into the latest widths, because several items can report before the next render and
  // would otherwise overwrite one another.
  function measure(subject: Subject, itemWidth: number) {
    // A browser reports the items of a hidden screen as having no size.
    if (itemWidth > 0) setWidths((known) => ({ ...known, [subject]: itemWidth }));
  }

  return (
    <Animated.View style={[styles.strip, shown]}>
      <ScrollView
        ref={area}
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="always"
        decelerationRate={0.985}
        scrollEventThrottle={16}
        contentContainerStyle={{ paddingHorizontal: edgeSpace, gap }}
        onScroll={({ nativeEvent }) => scroll.scrolled(nativeEvent.contentOffset.x)}
        onScrollBeginDrag={scroll.dragStarted}
        onScrollEndDrag={({ nativeEvent }) => scroll.dragEnded(nativeEvent.velocity?.x ?? 0)}
        onMomentumScrollEnd={scroll.flingEnded}
      >
        {SUBJECT_OPTIONS.map((subject, position) => (
          <Pressable
            key={subject}
            ph-label={itemLabel}
            {...analyticsContext(itemContext(subject, position))}
            {...currentChoiceProps(subject === selected)}
            onLayout={({ nativeEvent }) => measure(subject, nativeEvent.layout.width)}
            onPress={() => scroll.pressed(subject)}
            style={[styles.item, itemStyle]}
          >
            {renderItem(subject)}
          </Pressable>
        ))}
      </ScrollView>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  strip: { alignSelf: 'stretch', height: MIN_TOUCH_SIZE },
  item: {
    height: MIN_TOUCH_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RADIUS.md,
    outlineOffset: -2,
  },
});
