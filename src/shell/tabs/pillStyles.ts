import { StyleSheet } from 'react-native';
import type { PillMetrics } from '@/ui/layout/pillMetrics';
import { floatingFill } from '@/ui/theme/floating';

export type PillStyles = ReturnType<typeof createPillStyles>;

export function createPillStyles(metrics: PillMetrics, isDark: boolean) {
  const { pillWidth: width, pillHeight: height, tabItemInnerHeight } = metrics;
  const borderRadius = height / 2;

  return StyleSheet.create({
    wrapper: {
      position: 'absolute',
      start: 0,
      end: 0,
      bottom: 0,
      alignItems: 'center',
      paddingBottom: metrics.pillBottom,
      pointerEvents: 'box-none',
    },
    hidden: { pointerEvents: 'none' },
    pill: {
      width,
      height,
      borderRadius,
      ...floatingFill(isDark),
      // It shrinks towards the middle of itself and the space below it.
      transformOrigin: [width / 2, (height + metrics.pillBottom) / 2, 0],
    },
    hairline: {
      ...StyleSheet.absoluteFill,
      borderRadius,
      borderWidth: 0.5,
      borderColor: 'rgba(255, 255, 255, 0.08)',
    },
    indicator: {
      position: 'absolute',
      start: 0,
      top: (height - tabItemInnerHeight) / 2,
      width: metrics.tabIndicatorWidth,
      height: tabItemInnerHeight,
      borderRadius,
      backgroundColor: 'rgba(255, 255, 255, 0.15)',
    },
    row: { flex: 1, flexDirection: 'row' },
    tab: { flex: 1, justifyContent: 'center', borderRadius },
    tabContent: { height: tabItemInnerHeight, alignItems: 'center', justifyContent: 'center', gap: 2 },
    dimmedIcon: { opacity: 0.55 },
    label: {
      maxWidth: metrics.tabIndicatorWidth - 2,
      fontSize: metrics.tabLabelFontSize,
      fontWeight: '600',
      letterSpacing: 0.1,
      color: '#FFFFFF',
    },
    wrappingLabel: { lineHeight: metrics.tabLabelFontSize * 1.2, textAlign: 'center' },
    // As dim as small text can be on the pill and still be read.
    dimmedLabel: { color: `rgba(255, 255, 255, ${isDark ? 0.6 : 0.75})` },
  });
}
