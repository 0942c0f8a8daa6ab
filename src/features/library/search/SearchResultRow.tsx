import { useState } from 'react';
import { StyleSheet, Text, View, type LayoutChangeEvent } from 'react-native';
import Animated, { useReducedMotion } from 'react-native-reanimated';
import { analyticsContext } from '@/contract/analyticsContext';
import type { StudySet } from '@/contract/models/studySet';
import { useTranslate } from '@/core/localisation/useTranslate';
import {
  STUDY_METHOD_ICONS,
  STUDY_METHOD_LABELS,
  studyMethodTint,
  type ShownStudyMethod,
} from '@/features/library/model/studyMethods';
import { METHOD_BUTTON_SIZE, METHOD_GAP, rowMethods, visibleMethodCount } from '@/features/library/search/rowMethods';
import { Pressable } from '@/ui/controls/Pressable';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { textAlignStart } from '@/ui/layout/direction';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

const PRESSED = { transform: [{ scale: 0.97 }], transitionProperty: 'transform', transitionDuration: 100 } as const;
const RELEASED = { transform: [{ scale: 1 }], transitionProperty: 'transform', transitionDuration: 150 } as const;

type Props = {
  studySet: StudySet;
  position: number;
  isRecent: boolean;
  /** Without a method when the row itself was pressed. */
  onOpen: (method?: ShownStudyMethod) => void;
};

export function SearchResultRow({ studySet, position, isRecent, onOpen }: Props) {
  const styles = useStyles();
  const colors = useThemeColors();
  const canShrink = !useReducedMotion();
  const [isPressed, setIsPressed] = useState(false);
  const [row, measureRow] = useWidth();
  const [name, measureName] = useWidth();
  const [badge, measureBadge] = useWidth();
  const methods = rowMethods(studySet);
  const shownCount = visibleMethodCount(methods.length, { row, name, badge });

  return (
    <Animated.View testID="search-result" style={isPressed && canShrink ? PRESSED : RELEASED}>
      {/* The row's own button lies beneath its content, so that the method buttons are not inside it. */}
      <Pressable
        ph-label="search.result_row.open_button"
        {...analyticsContext({ study_set_id: studySet._id, list_position: position, recent: isRecent })}
        aria-label={studySet.name}
        android_ripple={{ color: `${colors.dark}15` }}
        onPress={() => onOpen()}
        onPressIn={() => setIsPressed(true)}
        onPressOut={() => setIsPressed(false)}
        style={[StyleSheet.absoluteFill, styles.target]}
      />
      <View onLayout={measureRow} style={styles.row}>
        <View aria-hidden style={styles.nameBox}>
          <Text numberOfLines={1} style={styles.name}>
            {studySet.name}
          </Text>
        </View>
        {methods.slice(0, shownCount).map((method) => (
          <MethodButton key={method} method={method} onPress={() => onOpen(method)} />
        ))}
        {shownCount < methods.length && <MoreBadge count={methods.length - shownCount} />}

        {methods.length > 0 && (
          <View aria-hidden style={styles.rulers}>
            <Text numberOfLines={1} onLayout={measureName} style={styles.name}>
              {studySet.name}
            </Text>
            <MoreBadge count={methods.length} onLayout={measureBadge} />
          </View>
        )}
      </View>
    </Animated.View>
  );
}

function MethodButton({ method, onPress }: { method: ShownStudyMethod; onPress: () => void }) {
  const styles = useStyles();
  const colors = useThemeColors();
  const translate = useTranslate();

  return (
    <Pressable
      ph-label="search.result_row.study_method_button"
      {...analyticsContext({ method })}
      aria-label={translate(STUDY_METHOD_LABELS[method])}
      onPress={onPress}
      style={({ pressed }) => [styles.method, pressed && styles.pressedMethod]}
    >
      <View style={[styles.methodFace, { backgroundColor: studyMethodTint(method, colors) }]}>
        <KestovaIcon name={STUDY_METHOD_ICONS[method]} size={ICON_SIZE.control} />
      </View>
    </Pressable>
  );
}

function MoreBadge({ count, onLayout }: { count: number; onLayout?: (event: LayoutChangeEvent) => void }) {
  const styles = useStyles();
  const translate = useTranslate();

  return (
    <View onLayout={onLayout} style={styles.badge}>
      <Text numberOfLines={1} style={styles.badgeLabel}>
        {translate('+{count} more', { count })}
      </Text>
    </View>
  );
}

/** In a browser a covered screen measures nothing; the last width holds until it shows again. */
function useWidth() {
  const [width, setWidth] = useState(0);
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => setWidth((last) => layout.width || last);
  return [width, measure] as const;
}

const useStyles = themedStyles((colors) => ({
  target: { borderRadius: RADIUS.md, outlineOffset: -2 },
  row: {
    minHeight: 60,
    marginHorizontal: SPACE.lg,
    flexDirection: 'row',
    alignItems: 'center',
    gap: METHOD_GAP,
    pointerEvents: 'box-none',
  },
  nameBox: { flex: 1, pointerEvents: 'none' },
  name: { fontSize: FONT_SIZE.control, fontWeight: '600', textAlign: textAlignStart, color: colors.fg },
  // Each button's touch area reaches halfway to its neighbours.
  method: {
    minHeight: MIN_TOUCH_SIZE,
    justifyContent: 'center',
    marginHorizontal: -METHOD_GAP / 2,
    paddingHorizontal: METHOD_GAP / 2,
    borderRadius: RADIUS.md,
    outlineOffset: -2,
  },
  pressedMethod: { opacity: 0.7 },
  methodFace: {
    width: METHOD_BUTTON_SIZE,
    height: METHOD_BUTTON_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RADIUS.sm,
  },
  badge: {
    minHeight: METHOD_BUTTON_SIZE,
    justifyContent: 'center',
    paddingHorizontal: SPACE.sm,
    borderRadius: RADIUS.sm,
    backgroundColor: colors.isDark ? colors.surfaceCard : colors.surfaceSunken,
    pointerEvents: 'none',
  },
  badgeLabel: { fontSize: FONT_SIZE.caption, fontWeight: '600', color: colors.fgMuted },
  rulers: { position: 'absolute', start: 0, end: 0, alignItems: 'flex-start', opacity: 0, pointerEvents: 'none' },
}));
