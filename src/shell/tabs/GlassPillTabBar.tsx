import type { BottomTabBarProps, BottomTabNavigationOptions } from '@react-navigation/bottom-tabs';
import { StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, withTiming } from 'react-native-reanimated';
import { analyticsContext } from '@/contract/analyticsContext';
import type { MainTabParams } from '@/core/navigation/routes';
import { ARROW_FOCUS } from '@/platform/input/arrowFocus';
import { useKeyboard } from '@/platform/input/keyboard';
import { indicatorGeometry } from '@/shell/tabs/indicatorGeometry';
import { createPillStyles } from '@/shell/tabs/pillStyles';
import { TabItem } from '@/shell/tabs/TabItem';
import { useIndicator } from '@/shell/tabs/useIndicator';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import type { IconName } from '@/ui/icons/iconMap';
import { withRoomFor } from '@/ui/layout/pillMetrics';
import { usePillMetrics } from '@/ui/layout/usePillMetrics';
import { useIsDark } from '@/ui/theme/useTheme';

const TAB_ICONS: Record<keyof MainTabParams, IconName> = {
  StudySets: 'study-sets',
  SubjectSolver: 'solve',
  Lab: 'lab',
};
const FADE = { duration: 200 };

type TabRoute = BottomTabBarProps['state']['routes'][number];

export function GlassPillTabBar({ state: { routes, index }, descriptors, navigation }: BottomTabBarProps) {
  const optionsOf = (route?: TabRoute) => (route && descriptors[route.key]?.options) ?? {};
  const nameOf = (route: TabRoute) => labelOf(optionsOf(route)) ?? route.name;
  const metrics = withRoomFor(routes.map(nameOf), usePillMetrics(), useWindowDimensions().width);
  const styles = createPillStyles(metrics, useIsDark());
  const geometry = indicatorGeometry(metrics, routes.length);

  const isHidden = useIsHidden(optionsOf(routes[index]));
  const fade = useAnimatedStyle(() => ({
    opacity: withTiming(isHidden ? 0 : 1, FADE),
    transform: [{ scale: withTiming(isHidden ? 0.85 : 1, FADE) }],
  }));

  const indicator = useIndicator(geometry, index, (tab) => {
    const route = routes[tab];
    if (!route) return;
    void impactAsync(ImpactFeedbackStyle.Light);
    navigation.navigate(route.name, route.params);
  });

  function handlePress(route: TabRoute) {
    const { defaultPrevented } = navigation.emit({ type: 'tabPress', target: route.key, canPreventDefault: true });
    if (route !== routes[index] && !defaultPrevented) navigation.navigate(route.name, route.params);
  }

  return (
    <View aria-hidden={isHidden} style={[styles.wrapper, isHidden && styles.hidden]}>
      <Animated.View testID="tab-bar" style={[styles.pill, fade]}>
        <View style={styles.hairline} />
        <Animated.View testID="tab-indicator" style={[styles.indicator, indicator.motion]} />
        <GestureDetector gesture={indicator.drag}>
          <View role="tablist" {...ARROW_FOCUS.row} style={styles.row}>
            {routes.map((route, tab) => (
              <TabItem
                key={route.key}
                ph-label="navigation.tab_bar.destination_tab"
                {...analyticsContext({ tab: route.name, list_position: tab })}
                icon={TAB_ICONS[route.name as keyof MainTabParams]}
                iconSize={metrics.tabIconSize}
                label={nameOf(route)}
                isFocused={tab === index}
                disabled={isHidden}
                contentOffsetX={geometry.contentOffsetOf(tab)}
                styles={styles}
                onPress={() => handlePress(route)}
                onLongPress={() => navigation.emit({ type: 'tabLongPress', target: route.key })}
              />
            ))}
          </View>
        </GestureDetector>
      </Animated.View>
    </View>
  );
}

function labelOf({ tabBarLabel, title }: BottomTabNavigationOptions) {
  return typeof tabBarLabel === 'string' ? tabBarLabel : title;
}

/** A tab hides the bar by giving it the display "none". */
function useIsHidden({ tabBarStyle, tabBarHideOnKeyboard = false }: BottomTabNavigationOptions) {
  const { isShown } = useKeyboard();
  return StyleSheet.flatten(tabBarStyle as ViewStyle)?.display === 'none' || (tabBarHideOnKeyboard && isShown);
}
