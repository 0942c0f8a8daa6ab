import { Fragment, useEffect, useRef, useState, type ComponentRef } from 'react';
import { ScrollView, Text, View } from 'react-native';
import Animated, { useAnimatedStyle, withTiming } from 'react-native-reanimated';
import { analyticsContext } from '@/contract/analyticsContext';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { StudySetTab } from '@/features/library/model/studyMethods';
import type { StudySetTabItem } from '@/features/studyset/tabs/tabList';
import { EDGE, hiddenBeyond, offsetToReveal, type TabBox } from '@/features/studyset/tabs/tabScroll';
import { ARROW_FOCUS } from '@/platform/input/arrowFocus';
import { Pressable } from '@/ui/controls/Pressable';
import { Spinner } from '@/ui/feedback/Spinner';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

const FADE = { duration: 200 };

type Props = { tabs: readonly StudySetTabItem[]; activeTab: StudySetTab; onTabPress: (tab: StudySetTab) => void };

export function StudySetTabBar({ tabs, activeTab, onTabPress }: Props) {
  const styles = useStyles();
  const row = useRef<ComponentRef<typeof ScrollView>>(null);
  const latestOffset = useRef(0);
  const [offset, setOffset] = useState(0);
  const [viewportWidth, setViewportWidth] = useState(0);
  const [contentWidth, setContentWidth] = useState(0);
  const [boxes, setBoxes] = useState<Partial<Record<StudySetTab, TabBox>>>({});
  const activeBox = boxes[activeTab];
  const hidden = hiddenBeyond(offset, viewportWidth, contentWidth);

  useEffect(() => {
    if (!activeBox || viewportWidth === 0) return;
    const x = offsetToReveal(activeBox, latestOffset.current, viewportWidth);
    if (x === undefined) return;
    latestOffset.current = x;
    row.current?.scrollTo({ x, animated: true });
  }, [activeBox, viewportWidth]);

  return (
    <View style={styles.bar}>
      <ScrollView
        ref={row}
        role="tablist"
        {...ARROW_FOCUS.row}
        horizontal
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => setOffset((latestOffset.current = nativeEvent.contentOffset.x))}
        onLayout={({ nativeEvent }) => setViewportWidth(nativeEvent.layout.width)}
        onContentSizeChange={setContentWidth}
        contentContainerStyle={styles.row}
      >
        {tabs.map((tab, index) => (
          // A browser reports a change of size but not of place, so a tab that moves is measured as a new one.
          <Fragment key={`${index}:${tab.id}`}>
            {tab.id === 'content' && index > 0 && <View style={styles.separator} />}
            <Tab
              tab={tab}
              isActive={tab.id === activeTab}
              onPress={() => onTabPress(tab.id)}
              onMeasured={(box) => setBoxes((known) => ({ ...known, [tab.id]: box }))}
            />
          </Fragment>
        ))}
      </ScrollView>
      <EdgeChevron side="left" isShown={hidden.left} />
      <EdgeChevron side="right" isShown={hidden.right} />
    </View>
  );
}

type TabProps = { tab: StudySetTabItem; isActive: boolean; onPress: () => void; onMeasured: (box: TabBox) => void };

function Tab({ tab: { id, icon, label, state }, isActive, onPress, onMeasured }: TabProps) {
  const styles = useStyles();
  const colors = useThemeColors();
  const translate = useTranslate();

  return (
    <Pressable
      ph-label="study_set.tab_bar.method_tab"
      {...analyticsContext({ tab: id, state })}
      role="tab"
      aria-selected={isActive}
      aria-busy={state === 'generating'}
      onLayout={({ nativeEvent: { layout } }) => onMeasured({ x: layout.x, width: layout.width })}
      onPress={() => {
        void impactAsync(ImpactFeedbackStyle.Light);
        onPress();
      }}
      style={[styles.tab, isActive && styles.activeTab]}
    >
      {state === 'generating' ? (
        <Spinner size={ICON_SIZE.small} thickness={2} color={colors.action} />
      ) : (
        <KestovaIcon name={icon} size={ICON_SIZE.small} />
      )}
      <Text numberOfLines={1} style={[styles.label, isActive && styles.activeLabel]}>
        {translate(label)}
      </Text>
    </Pressable>
  );
}

function EdgeChevron({ side, isShown }: { side: 'left' | 'right'; isShown: boolean }) {
  const styles = useStyles();
  const colors = useThemeColors();
  const fade = useAnimatedStyle(() => ({ opacity: withTiming(isShown ? 1 : 0, FADE) }));

  return (
    <Animated.View aria-hidden style={[styles.edge, { [side]: 0 }, fade]}>
      <KestovaIcon name={`chevron-${side}`} size={ICON_SIZE.small} color={colors.fgMuted} />
    </Animated.View>
  );
}

const useStyles = themedStyles((colors) => ({
  bar: { maxHeight: 64, borderBottomWidth: 1, borderBottomColor: colors.line, backgroundColor: colors.surfacePage },
  row: {
    alignItems: 'center',
    gap: SPACE.xs,
    paddingHorizontal: SPACE.md,
    paddingTop: SPACE.xs,
    paddingBottom: SPACE.sm,
  },
  separator: { width: 1, height: 24, marginHorizontal: 6, backgroundColor: colors.lineStrong },
  tab: {
    minHeight: MIN_TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.sm,
    paddingHorizontal: SPACE.md,
    borderRadius: RADIUS.md,
  },
  activeTab: {
    backgroundColor: colors.surfaceCard,
    boxShadow: colors.isDark ? undefined : '0 1px 3px rgba(30, 24, 34, 0.14)',
  },
  label: { fontSize: FONT_SIZE.label, fontWeight: '500', color: colors.fgMuted },
  activeLabel: { fontWeight: '600', color: colors.fg },
  edge: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    width: EDGE,
    paddingBottom: SPACE.xs,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
    backgroundColor: colors.surfacePage,
  },
}));
